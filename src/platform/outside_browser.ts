import { port } from "./port";

interface Browser {
  open(options: { url: string; toolbarColor?: string | undefined }): Promise<void>;
}

interface AppLauncher {
  openUrl(options: { url: string }): Promise<{ completed: boolean }>;
}

const browser = port<Browser>("Browser", () => ({
  async open({ url }) {
    // A window that is asked for without an opener can't be told from a blocked one. So it gets its page once it is on its own.
    const tab = window.open("", "_blank");
    if (!tab) throw new Error("The browser has blocked the window");
    tab.opener = null;
    tab.location.replace(url);
  },
}));

const appLauncher = port<AppLauncher>("AppLauncher", () => ({
  openUrl: async () => ({ completed: false }),
}));

/** Opens a page in a tab over the app. Rejects when the phone has no browser for that, or doesn't let it open. */
export const openBrowserTab = (url: string, toolbarColor?: string): Promise<void> =>
  browser.open({ url, toolbarColor });

/** Hands an address to whatever other app opens it. Answers whether there is one. */
export async function launchUrl(url: string): Promise<boolean> {
  return (await appLauncher.openUrl({ url })).completed;
}
