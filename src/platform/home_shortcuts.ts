import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";
import { startAddress } from "./start_address";

export interface HomeShortcut {
  readonly type: string;
  readonly title: string;
  readonly icon: string;
}

interface HomeShortcuts {
  setItems(options: { items: readonly HomeShortcut[] }): Promise<void>;
  addListener(
    event: "shortcut",
    listener: (shortcut: { type: string }) => void,
  ): Promise<PluginListenerHandle>;
}

/** A browser takes its shortcuts from the app's manifest, and starts the app anew with each. */
class BrowserShortcuts extends WebPlugin implements HomeShortcuts {
  async setItems(): Promise<void> {
    const type = new URL(startAddress() ?? location.href).pathname;
    if (type.endsWith("_shortcut") && !this.#isTaken) this.notifyListeners("shortcut", { type });
    this.#isTaken = true;
  }

  #isTaken = false;
}

const homeShortcuts = port<HomeShortcuts>("HomeShortcuts", () => new BrowserShortcuts());

/** The entries that the phone shows when people press the app's icon for long. */
export const setHomeShortcuts = (items: readonly HomeShortcut[]): Promise<void> =>
  homeShortcuts.setItems({ items });

/** Calls `listener` with the type of each shortcut taken. Returns how to stop. */
export function onHomeShortcut(listener: (type: string) => void): () => void {
  const handle = homeShortcuts.addListener("shortcut", ({ type }) => listener(type));
  return () => void handle.then(({ remove }) => remove());
}
