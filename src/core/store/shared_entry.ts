import { callAll } from "#/toolkit/call_all";
import type { SecureEntry } from "./secure_entry";

/** An entry that several features change. Reading waits for the changes that have begun. */
interface SharedEntry<Value> extends Pick<SecureEntry<Value>, "read" | "readToChange"> {
  /**
   * Changes the value, one change after another: `change` gets the value as it is then, and waits for nothing. When it throws,
   * everything stays as it was.
   */
  update(change: (before: Value | undefined) => Value): Promise<void>;
  /** Has `listener` called each time that something else is stored than before. The function returned ends that. */
  onStored(listener: () => void): () => void;
}

export function sharedEntry<Value>(
  entry: SecureEntry<Value>,
  isEmpty: (value: Value) => boolean,
): SharedEntry<Value> {
  let lastChange: Promise<void> = Promise.resolve();
  const listeners = new Set<() => void>();
  return {
    read: () => lastChange.then(() => entry.read()),
    readToChange: () => lastChange.then(() => entry.readToChange()),
    update(change) {
      const made = lastChange.then(async () => {
        const before = await entry.readToChange();
        const after = change(before);
        if (JSON.stringify(after) === JSON.stringify(before)) return;
        // An empty value is removed: a full phone can't store less either, but it can always delete.
        await (isEmpty(after) ? entry.remove() : entry.write(after));
        callAll(listeners, (listener) => listener());
      });
      lastChange = made.catch(() => {});
      return made;
    },
    onStored(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
