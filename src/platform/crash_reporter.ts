import { KeptEntries } from "./kept_entries";
import { port } from "./port";

export interface CrashReport {
  readonly error: string;
  readonly stack: string;
  readonly fatal: boolean;
  readonly context: readonly string[];
}

interface CrashReporter {
  recordCrash(report: CrashReport): Promise<void>;
  setCustomKey(entry: { key: string; value: string }): Promise<void>;
}

/** The reports that a browser keeps instead of sending them. */
export const keptCrashReports = new KeptEntries<CrashReport>();

export const crashReporter = port<CrashReporter>("CrashReporter", () => ({
  recordCrash: async (report) => keptCrashReports.add(report),
  setCustomKey: async () => {},
}));
