import { port } from "./port";

interface NativeBridge {
  nlog(entry: { msg: string }): Promise<void>;
}

/** The app's own channel to the phone. */
export const nativeBridge = port<NativeBridge>("NativeBridge", () => ({
  nlog: async ({ msg }) => console.debug(msg),
}));
