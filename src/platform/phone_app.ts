import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";

interface PhoneApp {
  addListener(event: "backButton", listener: () => void): Promise<PluginListenerHandle>;
  addListener(
    event: "appStateChange",
    listener: (state: { isActive: boolean }) => void,
  ): Promise<PluginListenerHandle>;
  minimizeApp(): Promise<void>;
}

const SPARE = "spare";

/**
 * A browser's back button only walks through the history. One spare entry above the app's own catches each
 * press, and going forward again makes it ready for the next. A new entry instead would not do: Chromium's
 * back button passes over entries that a page adds without a tap in between.
 */
class BrowserApp extends WebPlugin implements PhoneApp {
  constructor() {
    super();
    window.addEventListener("popstate", ({ state }) => {
      if (state === SPARE) return;
      window.history.forward();
      this.notifyListeners("backButton", {});
    });
    document.addEventListener("visibilitychange", () =>
      this.notifyListeners("appStateChange", { isActive: document.visibilityState === "visible" }),
    );
    if (window.history.state !== SPARE) window.history.pushState(SPARE, "");
  }

  async minimizeApp(): Promise<void> {
    window.history.go(-2);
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

/** Leaves the app: on the phone it goes to the background, in a browser the page before it returns. */
export function leaveApp(): void {
  void phoneApp.minimizeApp();
}
