import { inDatabase } from "./box_store_database";

/** Scripts can use these keys, but nobody can read them. They lie among the web view's private files. */
export interface StoreKeys {
  /** AES-GCM, 256 bits: encrypts the values. */
  readonly values: CryptoKey;
  /** HMAC: turns the names of the values into something that tells nobody anything. */
  readonly names: CryptoKey;
}

const ENTRY = "store_key";

export function readStoreKeys(): Promise<StoreKeys | undefined> {
  return inDatabase("keys", "readonly", (keys) => keys.get(ENTRY));
}

/** Makes the keys when the phone has none yet. Of several tabs that do so at once, the first one's stay. */
export async function provideStoreKeys(): Promise<void> {
  if (await readStoreKeys()) return;
  const [values, names] = await Promise.all([
    crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]),
    crypto.subtle.generateKey({ name: "HMAC", hash: "SHA-256" }, false, ["sign"]),
  ]);
  await inDatabase("keys", "readwrite", (keys) => {
    const earlier = keys.count(ENTRY);
    earlier.onsuccess = () => earlier.result || keys.add({ values, names } satisfies StoreKeys, ENTRY);
    return earlier;
  });
}
