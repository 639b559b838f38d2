import { port } from "./port";
import { saveByBrowser } from "./saved_by_browser";

interface ShareOptions {
  title?: string | undefined;
  text?: string;
  files?: readonly string[];
}

interface Share {
  share(options: ShareOptions): Promise<{ activityType?: string }>;
}

const COPIED = "copied";

const share = port<Share>("Share", () => ({
  async share({ title = "", text, files: [address = ""] = [] }) {
    if (text !== undefined) return shareByBrowser(title, text);
    saveByBrowser(address, title);
    // On a phone, the sheet takes the second of two quick taps.
    await new Promise((done) => setTimeout(done, 500));
    return {};
  },
}));

/** Shares a text by a browser. Most at a desk have no share sheet: there, people can paste the text. */
async function shareByBrowser(title: string, text: string): Promise<{ activityType?: string }> {
  if (typeof navigator.share === "function") {
    await navigator.share({ title, text });
    return {};
  }
  await (navigator as Navigator).clipboard.writeText(text);
  return { activityType: COPIED };
}

/** The phone's message when people close the sheet without choosing anything. */
const DISMISSED = "Share canceled";

/** Opens the phone's share sheet with a file. A browser saves it under its name. */
export async function shareFile(address: string, name: string): Promise<void> {
  await openShareSheet({ title: name, files: [address] });
}

/**
 * Opens the phone's share sheet with a text; e-mails take the subject. A browser without a share sheet copies the text, and the
 * answer says so, since people see nothing of it.
 */
export async function shareText(text: string, subject?: string): Promise<{ isCopied: boolean }> {
  const { activityType } = await openShareSheet({ title: subject, text });
  return { isCopied: activityType === COPIED };
}

async function openShareSheet(options: ShareOptions): Promise<{ activityType?: string }> {
  try {
    return await share.share(options);
  } catch (error) {
    const isDismissed =
      error instanceof Error && (error.message === DISMISSED || error.name === "AbortError");
    if (!isDismissed) throw error;
    return {};
  }
}
