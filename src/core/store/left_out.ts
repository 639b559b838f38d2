import * as v from "valibot";
import { isAbsent } from "#/core/records";
import { localEntry } from "./local_entry";

/**
 * How long answers have to leave something out until it counts as gone, in milliseconds: people can remove it on another phone,
 * too, or in the web.
 */
const MEMORY_HOLDS = 86_400_000;

/** The times since when answers leave out what the phone knows, by the names of the fields. */
const leftOutSince = (record: string) =>
  localEntry("member", `left_out/${record}`, v.record(v.string(), v.number()));

/**
 * A member's record as people have it: what an answer leaves out stays as it is known, for a day. `record` names it, and `noteEmptied`
 * goes before each change of it.
 */
export function withRemembered<Entry extends object>(
  record: string,
  answer: Entry,
  known: Partial<Entry> = {},
): Entry {
  const noted = leftOutSince(record);
  const before = noted.read() ?? {};
  const now = Date.now();
  const missing = Object.entries(known).flatMap(([name, value]) =>
    isAbsent(value) || !isAbsent(answer[name as keyof Entry])
      ? []
      : [{ name, value, since: before[name] ?? now }],
  );
  if (missing.length) void noted.write(Object.fromEntries(missing.map(({ name, since }) => [name, since])));
  else if (noted.isStored()) void noted.remove();
  const kept = missing.filter(({ since }) => now - since < MEMORY_HOLDS);
  return { ...answer, ...Object.fromEntries(kept.map(({ name, value }) => [name, value])) };
}

/**
 * Notes what people empty in a record: it is gone as soon as an answer leaves it out, also when the answer to their change gets
 * lost.
 */
export async function noteEmptied(record: string, names: readonly string[]): Promise<void> {
  const noted = leftOutSince(record);
  if (names.length)
    await noted.write({ ...noted.read(), ...Object.fromEntries(names.map((name) => [name, 0])) });
}

/** The fields that people have emptied in a record that goes out in place of the `known` one. */
export const emptiedIn = (sent: object, known: object): string[] =>
  Object.entries(sent).flatMap(([name, value]) =>
    value === "" && (known as Record<string, unknown>)[name] ? [name] : [],
  );
