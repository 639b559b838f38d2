import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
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

class BrowserNetwork extends WebPlugin implements Network {
  constructor() {
    super();
    const tell = async () => this.notifyListeners("networkStatusChange", await this.getStatus());
    window.addEventListener("online", tell);
    window.addEventListener("offline", tell);
  }

  async getStatus(): Promise<Status> {
    return { connected: navigator.onLine };
  }
}

const network = port<Network>("Network", () => new BrowserNetwork());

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
