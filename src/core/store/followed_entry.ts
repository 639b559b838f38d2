import { createAtom } from "mobx";
import type { LocalEntry } from "./local_entry";

/** An entry whose readers follow it: a view that shows it is drawn anew after each change. */
export function followedEntry<Value>(entry: LocalEntry<Value>): LocalEntry<Value> {
  const changes = createAtom(entry.name);
  const telling = (change: () => Promise<boolean>) => {
    const stored = change();
    changes.reportChanged();
    return stored;
  };
  return {
    ...entry,
    read() {
      changes.reportObserved();
      return entry.read();
    },
    write: (value) => telling(() => entry.write(value)),
    remove: () => telling(entry.remove),
  };
}
