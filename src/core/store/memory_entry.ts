import { memoryCacheGet, memoryCachePut, memoryCacheRemove } from "./memory_cache";
import { canRead, type Owner, rightToStore, storedName } from "./owner";

/** Something that may be gone with the next start. */
export interface MemoryEntry<Value> {
  read(): Value | undefined;
  write(value: Value): void;
  remove(): void;
}

/**
 * Declares an entry of the memory cache, beside the code that uses it:
 *
 *     const holidays = memoryEntry<HolidayData>("phone", "holidays");
 */
export function memoryEntry<Value>(owner: Owner, key: string): MemoryEntry<Value> {
  const name = storedName(owner, key);
  return {
    read: () => (canRead(owner) ? memoryCacheGet(name) : undefined),
    write: (value) => {
      if (rightToStore(owner)()) memoryCachePut(name, value);
    },
    remove: () => memoryCacheRemove(name),
  };
}
