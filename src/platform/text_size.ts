import type { PluginListenerHandle } from "@capacitor/core";
import { port } from "./port";

interface Size {
  /** How large people want letters to be: 1.5 for half as large again as usual. */
  readonly scale: number;
}

interface TextSize {
  read(): Promise<Size>;
  addListener(event: "textSizeChange", listener: (size: Size) => void): Promise<PluginListenerHandle>;
}

/** A browser enlarges its pages by itself. */
const textSize = port<TextSize>("TextSize", () => ({
  read: async () => ({ scale: 1 }),
  addListener: async () => ({ remove: async () => {} }),
}));

/** Tells how large people want letters to be, and each time that they change it. */
export async function followTextSize(tell: (scale: number) => void): Promise<void> {
  void textSize.addListener("textSizeChange", ({ scale }) => tell(scale));
  tell((await textSize.read()).scale);
}
