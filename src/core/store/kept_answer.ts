import { shareRun } from "#/core/http/shared_run";
import { logDebug } from "#/core/report/app_log";
import type { LocalEntry } from "./local_entry";
import { memoryEntry } from "./memory_entry";

/**
 * For lists of the airline that rarely change. Asks once in a run, and keeps the answer in memory and in the settings. After
 * a failure or an answer without any content the stored one has to do, and the next caller asks again.
 *
 *     const readOptions = keptAnswer(localEntry("phone", "travel_pref_categories", Options), fetchOptions);
 */
export function keptAnswer<Value>(
  entry: LocalEntry<Value>,
  fetchAnswer: () => Promise<Value>,
): () => Promise<Value> {
  const known = memoryEntry<Value>("phone", entry.name);
  const ask = shareRun(async () => {
    try {
      const answer = await fetchAnswer();
      if (holdsNothing(answer)) return entry.read() ?? answer;
      known.write(answer);
      await entry.write(answer);
      return answer;
    } catch (error) {
      logDebug(`get ${entry.name} failed`, error);
      const stored = entry.read();
      if (stored === undefined) throw error;
      return stored;
    }
  });
  return async () => known.read() ?? ask();
}

/** Such as { categories: [] }. */
const holdsNothing = (value: unknown): boolean =>
  typeof value === "object" ? Object.values(value ?? {}).every(holdsNothing) : value === undefined;
