import type { PluginListenerHandle } from "@capacitor/core";
import { port } from "./port";

interface Status {
  readonly connected: boolean;
  /** The kind of network, such as "wifi". Only phones tell it. */
  readonly connectionType?: string;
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

/** Whether any network interface is up. That says nothing about the internet behind it. */
export const isNetworkUp = async (): Promise<boolean> => (await network.getStatus()).connected;

/**
 * What of a status counts as news. Phones tell of each change of the signal, too, which leaves this as it was. Browsers only
 * tell of real changes, and this is nothing there.
 */
const stateOf = ({ connected, connectionType }: Status) => connectionType && connectionType + connected;

/** Tells when a network has come (true) or gone. Returns how to stop. */
export const onNetworkChange = (listener: (isUp: boolean) => void): (() => void) =>
  hearNews(network, listener);

export function hearNews(of: Network, listener: (isUp: boolean) => void): () => void {
  let known: string | undefined;
  void of.getStatus().then((status) => {
    known ??= stateOf(status);
  });
  const handle = of.addListener("networkStatusChange", (status) => {
    const before = known;
    known = stateOf(status);
    if (!known || known !== before) listener(status.connected);
  });
  return () => void handle.then(({ remove }) => remove());
}

export const isAirplaneModeOn = async (): Promise<boolean> =>
  (await airplaneMode.checkAirplaneMode()).value === "ON";
