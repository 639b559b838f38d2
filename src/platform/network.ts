import type { PluginListenerHandle } from "@capacitor/core";
import { port } from "./port";

interface Status {
  readonly connected: boolean;
}

interface Network {
  getStatus(): Promise<Status>;
  addListener(
    event: "networkStatusChange",
    listener: (status: Status) => void,
  ): Promise<PluginListenerHandle>;
}

const readStatus = (): Status => ({ connected: navigator.onLine });

const network = port<Network>("Network", () => ({
  getStatus: async () => readStatus(),
  async addListener(_, listener) {
    const ended = new AbortController();
    for (const event of ["online", "offline"])
      window.addEventListener(event, () => listener(readStatus()), { signal: ended.signal });
    return { remove: async () => ended.abort() };
  },
}));

interface AirplaneMode {
  checkAirplaneMode(): Promise<{ value: string }>;
}

const airplaneMode = port<AirplaneMode>("AirplaneModeChecker", () => ({
  checkAirplaneMode: async () => ({ value: "OFF" }),
}));

/** Whether any network interface is up. Says nothing about the internet behind it. */
export const isNetworkUp = async (): Promise<boolean> => (await network.getStatus()).connected;

/** Tells when the network has come (true) or gone. Returns how to stop. */
export function onNetworkChange(listener: (isUp: boolean) => void): () => void {
  const handle = network.addListener("networkStatusChange", ({ connected }) => listener(connected));
  return () => void handle.then(({ remove }) => remove());
}

export const isAirplaneModeOn = async (): Promise<boolean> =>
  (await airplaneMode.checkAirplaneMode()).value === "ON";
