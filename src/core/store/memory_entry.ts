import { currentLocale } from "#/toolkit/translations";
import { contentCountry } from "./chosen_country";
import { memoryCacheGet, memoryCachePut, memoryCacheRemove } from "./memory_cache";
import { canRead, type Owner, rightToStore, storedName } from "./owner";

/** An entry that may be gone with the next start. */
export interface MemoryEntry<Value> {
  read(): Value | undefined;
  write(value: Value): void;
  remove(): void;
}

/**
 * Declares an entry of the memory cache, beside the code that uses it:
 *
 *     const interestOrder = memoryEntry<readonly string[]>("member", "interest_order");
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

/**
 * The key for an answer in the app's language, or about the chosen country. Take it before you ask: an answer that comes after
 * people have changed either isn't shown to them, and is there when they change back.
 */
export const localisedKey = (key: string): string => `${key} ${currentLocale()} ${contentCountry()}`;
