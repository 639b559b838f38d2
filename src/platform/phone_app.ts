import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";
import { startAddress } from "./start_address";

interface PhoneApp {
  addListener(event: "backButton", listener: () => void): Promise<PluginListenerHandle>;
  addListener(
    event: "appStateChange",
    listener: (state: { isActive: boolean }) => void,
  ): Promise<PluginListenerHandle>;
  addListener(
    event: "appUrlOpen",
    listener: (opened: { url: string }) => void,
  ): Promise<PluginListenerHandle>;
  /** The link that started the app, if one did. A browser opens every link so. */
  getLaunchUrl(): Promise<{ url?: string | undefined } | undefined>;
  minimizeApp(): Promise<void>;
  getInfo(): Promise<PackageInfo>;
}

export interface PackageInfo {
  readonly name: string;
  readonly version: string;
  readonly build: string;
}

const SPARES = 3;

/**
 * The back button of a browser, which only walks through the history. A few spare entries above the app's own catch it: each
 * press goes down one of them, and the way up again makes ready for the next. There are several, because people press faster
 * than a slow browser walks. New entries instead would not do: Chromium's back button passes over those that a page adds
 * without a tap in between.
 */
class BrowserApp extends WebPlugin implements PhoneApp {
  #place = SPARES;

  constructor() {
    super();
    const { history } = window;
    if (history.state === null) {
      history.replaceState(0, "");
      for (let place = 1; place <= SPARES; place++) history.pushState(place, "");
    }
    window.addEventListener("popstate", ({ state }) => {
      // Whoever writes "#gallery" behind the address of the open app adds an entry above the spare ones.
      const place = state ?? SPARES + 1;
      const isPress = place < this.#place;
      this.#place = place;
      if (place < SPARES) history.go(SPARES - place);
      if (isPress) this.notifyListeners("backButton", {});
    });
    document.addEventListener("visibilitychange", () =>
      this.notifyListeners("appStateChange", { isActive: document.visibilityState === "visible" }),
    );
  }

  async getLaunchUrl() {
    return { url: startAddress() };
  }

  async minimizeApp(): Promise<void> {
    window.history.go(-1 - SPARES);
  }

  async getInfo(): Promise<PackageInfo> {
    return { name: document.title, version: import.meta.env.APP_VERSION, build: "1" };
  }
}

const phoneApp = port<PhoneApp>("App", () => new BrowserApp());

/** Calls `listener` for each press of the phone's back key or the browser's back button. */
export function onBackKey(listener: () => void): void {
  void phoneApp.addListener("backButton", listener);
}

/** Tells when the app comes to the foreground (true) or goes to the background. Returns how to stop. */
export function onForegroundChange(listener: (inForeground: boolean) => void): () => void {
  const handle = phoneApp.addListener("appStateChange", ({ isActive }) => listener(isActive));
  return () => void handle.then(({ remove }) => remove());
}

/** The link that has started the app, if one did. */
export const readLaunchLink = async (): Promise<string | undefined> => (await phoneApp.getLaunchUrl())?.url;

/** Calls `listener` for each link that is opened while the app runs. */
export async function onAppLink(listener: (link: string) => void): Promise<void> {
  // The phone keeps an event for the link that has started the app, too.
  let launchLink = await readLaunchLink();
  await phoneApp.addListener("appUrlOpen", ({ url }) => {
    if (url !== launchLink) listener(url);
    launchLink = undefined;
  });
}

/** Leaves the app: on the phone it goes to the background, in a browser the page before it returns. */
export function leaveApp(): void {
  void phoneApp.minimizeApp();
}

export const readPackageInfo = (): Promise<PackageInfo> => phoneApp.getInfo();
