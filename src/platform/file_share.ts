import { port } from "./port";
import { saveByBrowser } from "./saved_by_browser";

interface Share {
  share(options: { title: string; files: readonly string[] }): Promise<unknown>;
}

const share = port<Share>("Share", () => ({
  async share({ title, files: [address = ""] }) {
    saveByBrowser(address, title);
    // On a phone, the sheet takes the second of two quick taps.
    await new Promise((done) => setTimeout(done, 500));
  },
}));

/** What the phone calls it when people close the sheet without choosing anything. */
const DISMISSED = "Share canceled";

/** Opens the phone's share sheet with a file. A browser saves it under its name. */
export async function shareFile(address: string, name: string): Promise<void> {
  try {
    await share.share({ title: name, files: [address] });
  } catch (error) {
    if (!(error instanceof Error && error.message === DISMISSED)) throw error;
  }
}
