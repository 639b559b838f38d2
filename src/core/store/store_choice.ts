import type { LocalEntry } from "./local_entry";

/** Stores what people have chosen. When the phone doesn't take it, the answer is false, and the choice before holds. */
export async function storeChoice<Value>(entry: LocalEntry<Value>, value: Value): Promise<boolean> {
  const before = entry.read();
  if (await entry.write(value)) return true;
  await (before === undefined ? entry.remove() : entry.write(before));
  return false;
}
