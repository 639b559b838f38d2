import { KeptEntries } from "./kept_entries";
import { port } from "./port";

/** What is watched of the app's use, and how closely. Rates are percentages, times are milliseconds. */
export interface MonitoringOptions {
  readonly environment: string;
  readonly firstPartyHosts: readonly string[];
  readonly sampleRate: number;
  readonly telemetryRate: number;
  readonly longTaskFrom: number;
  readonly initialResourceFrom: number;
  readonly trackFrustrations: boolean;
  readonly trackAnonymousUsers: boolean;
}

export interface MonitoringEntry {
  readonly kind: "error" | "view" | "log" | "action";
  readonly text: string;
  readonly details?: Readonly<Record<string, unknown>>;
}

/** The remote monitoring of development builds. Its account belongs to the phone's package. */
interface Monitoring {
  initialise(options: MonitoringOptions): Promise<void>;
  refuseTracking(): Promise<void>;
  setVisitAttribute(entry: { key: string; value: string }): Promise<void>;
  add(entry: MonitoringEntry): Promise<void>;
}

/** The entries that a browser keeps instead of sending them. */
export const keptMonitoringEntries = new KeptEntries<MonitoringEntry>();

export const monitoring = port<Monitoring>("Monitoring", () => ({
  initialise: async () => {},
  refuseTracking: async () => {},
  setVisitAttribute: async () => {},
  add: async (entry) => keptMonitoringEntries.add(entry),
}));
