import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";

/** What the service that counts the airline's marketing links tells of the way into the app, by its own names. */
export type LinkSession = Readonly<Record<string, unknown>>;

/** The service that counts the airline's marketing links. Its account belongs to the phone's package. */
interface DeepLinks {
  /** Tells of each way into the app: also of the one that has started it, as soon as somebody listens. */
  addListener(event: "session", listener: (session: LinkSession) => void): Promise<PluginListenerHandle>;
  addListener(
    event: "failure",
    listener: (failure: { message: string }) => void,
  ): Promise<PluginListenerHandle>;
}

/** The links of a browser, where nobody counts any: they come from tests. */
class BrowserLinks extends WebPlugin implements DeepLinks {
  follow(session: LinkSession): void {
    this.notifyListeners("session", session, true);
  }
}

const inBrowser = new BrowserLinks();
const deepLinks = port<DeepLinks>("DeepLinks", () => inBrowser);

export async function onLinkSession(
  listener: (session: LinkSession) => void,
  onFailure: (message: string) => void,
): Promise<void> {
  await deepLinks.addListener("failure", ({ message }) => onFailure(message));
  await deepLinks.addListener("session", listener);
}

/** For tests: people come by a marketing link, or by another way that the service tells of. */
export const followBrowserLink = (session: LinkSession): void => inBrowser.follow(session);
