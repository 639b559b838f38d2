import { sendRequest } from "./airline_http";
import { port } from "./port";

/**
 * A word in a request's body that stands for the time at which somebody has crossed the fence. The phone fills it in, in ISO
 * 8601.
 */
export const CROSSING_TIME = "{crossing_time}";

export interface FenceRequest {
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string;
}

/** A circle around a place. What is to be sent as people come and go is made ready beforehand: no script runs then. */
export interface Geofence {
  readonly id: string;
  /** Latitude and longitude are in degrees. */
  readonly latitude: number;
  readonly longitude: number;
  /** The distance from the middle to the edge, in metres. */
  readonly radius: number;
  readonly onEnter?: FenceRequest | undefined;
  readonly onExit?: FenceRequest | undefined;
}

export type Crossing = "enter" | "exit";

/** One way over the fences of a group. */
interface CrossedFence {
  readonly group: string;
  readonly id: string;
  readonly crossing: Crossing;
}

/**
 * The phone watches the fences and posts their requests, whether the app runs or not. It keeps them over restarts, and where no
 * other app can read them: their headers may hold a token.
 */
interface Geofences {
  /**
   * Puts fences in the place of those that the group had. One that is there already gets its new requests, but isn't entered
   * anew; in a new one people may already be, which counts as entering.
   */
  replace(options: { group: string; fences: readonly Geofence[] }): Promise<void>;
  read(options: { group: string }): Promise<{ fences: readonly Geofence[] }>;
  /** Tells when which group was entered or left and what came of it, the latest last. Neither places nor ids are in there. */
  readLog(): Promise<{ lines: readonly string[] }>;
  /** Does what happens when people cross a fence. Only testers use it. */
  simulate(crossed: CrossedFence): Promise<void>;
}

const LONGEST_LOG = 50;

/** A browser watches nobody. Arrivals come from the gallery, the page for testers, and tests. */
const geofences = port<Geofences>("Geofences", () => {
  const read = (name: string) => JSON.parse(localStorage.getItem(`geofences.${name}`) ?? "[]");
  const write = (name: string, list: readonly unknown[]) =>
    localStorage.setItem(`geofences.${name}`, JSON.stringify(list));
  return {
    replace: async ({ group, fences }) => write(`of.${group}`, fences),
    read: async ({ group }) => ({ fences: read(`of.${group}`) }),
    readLog: async () => ({ lines: read("log") }),
    async simulate({ group, id, crossing }) {
      const fence = read(`of.${group}`).find((one: Geofence) => one.id === id);
      const request = crossing === "enter" ? fence?.onEnter : fence?.onExit;
      const time = new Date().toISOString();
      const outcome = request ? await send(request, time) : "nothing to send";
      write("log", [...read("log"), `${time} ${group} ${crossing}: ${outcome}`].slice(-LONGEST_LOG));
    },
  };
});

async function send({ url, headers, body }: FenceRequest, time: string): Promise<string> {
  const request = { url, headers, method: "POST", body: body.replaceAll(CROSSING_TIME, time) };
  try {
    return String((await sendRequest(request, AbortSignal.timeout(30_000))).status);
  } catch {
    return "not sent";
  }
}

export const replaceGeofences = (group: string, fences: readonly Geofence[]): Promise<void> =>
  geofences.replace({ group, fences });

export const readGeofences = async (group: string): Promise<readonly Geofence[]> =>
  (await geofences.read({ group })).fences;

export const readGeofenceLog = async (): Promise<readonly string[]> => (await geofences.readLog()).lines;

export const simulateCrossing = (group: string, id: string, crossing: Crossing): Promise<void> =>
  geofences.simulate({ group, id, crossing });
