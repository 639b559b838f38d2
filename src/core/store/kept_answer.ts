import { shareRun } from "#/core/http/shared_run";
import { logDebug } from "#/core/report/app_log";
import type { LocalEntry } from "./local_entry";
import { localisedKey, memoryEntry } from "./memory_entry";

/**
 * Reads a list of the airline that rarely changes. It asks once in a run for each language and country, and keeps the answer in memory
 * and in the settings. After a failure or an answer without any content the stored one has to do, and the next caller asks again.
 *
 *     const readOptions = keptAnswer(localEntry("phone", "travel_pref_categories", Options), fetchOptions);
 */
export function keptAnswer<Value>(
  entry: LocalEntry<Value>,
  fetchAnswer: () => Promise<Value>,
): () => Promise<Value> {
  const readers = new Map<string, () => Promise<Value>>();
  return () => {
    const key = localisedKey(entry.name);
    const read = readers.get(key) ?? answerKeptAs(key, entry, fetchAnswer);
    readers.set(key, read);
    return read();
  };
}

function answerKeptAs<Value>(
  key: string,
  entry: LocalEntry<Value>,
  fetchAnswer: () => Promise<Value>,
): () => Promise<Value> {
  const known = memoryEntry<Value>("phone", key);
  const ask = shareRun(async () => {
    try {
      const answer = await fetchAnswer();
      if (holdsNothing(answer)) return entry.read() ?? answer;
      known.write(answer);
      if (key === localisedKey(entry.name)) await entry.write(answer);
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

/** Whether an answer has no content, such as { categories: [] }. */
const holdsNothing = (value: unknown): boolean =>
  typeof value === "object" ? Object.values(value ?? {}).every(holdsNothing) : value === undefined;
