import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";
import { startAddress } from "./start_address";

interface AppLinks {
  getLaunchUrl(): Promise<{ url?: string }>;
  addListener(
    event: "appUrlOpen",
    listener: (opened: { url: string }) => void,
  ): Promise<PluginListenerHandle>;
}

/** A browser opens a link by starting the app anew. */
export class BrowserAppLinks extends WebPlugin implements AppLinks {
  async getLaunchUrl(): Promise<{ url?: string }> {
    return { url: startAddress() };
  }
}

const appLinks = port<AppLinks>("AppLinks", () => new BrowserAppLinks());

/** The link that started the app, if one did. */
export const readLaunchLink = async (): Promise<string | undefined> => (await appLinks.getLaunchUrl()).url;

/** Calls `listener` for each link that is opened while the app runs. */
export function onAppLink(listener: (link: string) => void): void {
  void appLinks.addListener("appUrlOpen", ({ url }) => listener(url));
}
