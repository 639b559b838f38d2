import { port } from "./port";

interface Clipboard {
  write(options: { string: string }): Promise<void>;
}

/** Where people paste from. The phone's web view keeps pages away from it, even after a tap. */
const clipboard = port<Clipboard>("Clipboard", () => ({
  write: ({ string }) => navigator.clipboard.writeText(string),
}));

/** Copies a text. Rejects when the phone or the browser refuses. */
export const copyText = (text: string): Promise<void> => clipboard.write({ string: text });
