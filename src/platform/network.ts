import { port } from "./port";

interface Network {
  getStatus(): Promise<{ connected: boolean }>;
}

const network = port<Network>("Network", () => ({
  getStatus: async () => ({ connected: navigator.onLine }),
}));

interface AirplaneMode {
  checkAirplaneMode(): Promise<{ value: string }>;
}

const airplaneMode = port<AirplaneMode>("AirplaneModeChecker", () => ({
  checkAirplaneMode: async () => ({ value: "OFF" }),
}));

/** Whether any network interface is up. Says nothing about the internet behind it. */
export const isNetworkUp = async (): Promise<boolean> => (await network.getStatus()).connected;

export const isAirplaneModeOn = async (): Promise<boolean> =>
  (await airplaneMode.checkAirplaneMode()).value === "ON";
