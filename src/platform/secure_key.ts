import { inDatabase } from "./box_store_database";
import { port } from "./port";

/** The two keys of the store. Scripts can use them, but nobody can read them. */
export interface StoreKeys {
  /** The key that encrypts the values: AES-GCM, 256 bits. */
  readonly values: CryptoKey;
  /** The key that turns the names of the values into something that tells nobody anything: HMAC. */
  readonly names: CryptoKey;
}

interface SecureKeys {
  /**
   * Makes the keys when there are none, or none that anybody can read any more. The phone answers with their bytes, in base64, and
   * keeps these encrypted by its key store; a browser keeps the keys themselves.
   */
  provide(): Promise<{ values?: string; names?: string }>;
}

const ENTRY = "store_key";

/** The half that provides the keys. Of several tabs that make some at once, the first one's stay. */
const secureKeys = port<SecureKeys>("SecureKeys", () => ({
  async provide() {
    if (await readStoreKeys()) return {};
    const [values, names] = await Promise.all([
      crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]),
      crypto.subtle.generateKey({ name: "HMAC", hash: "SHA-256" }, false, ["sign"]),
    ]);
    await inDatabase("keys", "readwrite", (keys) => {
      const earlier = keys.count(ENTRY);
      earlier.onsuccess = () => earlier.result || keys.add({ values, names } satisfies StoreKeys, ENTRY);
      return earlier;
    });
    return {};
  },
}));

let ofPhone: StoreKeys | undefined;

export async function readStoreKeys(): Promise<StoreKeys | undefined> {
  return ofPhone ?? inDatabase("keys", "readonly", (keys) => keys.get(ENTRY));
}

/** Provides the store's keys, which has to come first in each run. */
export async function provideStoreKeys(): Promise<void> {
  const { values, names } = await secureKeys.provide();
  if (!values || !names) return;
  ofPhone = {
    values: await importKey(values, "AES-GCM", ["encrypt", "decrypt"]),
    names: await importKey(names, { name: "HMAC", hash: "SHA-256" }, ["sign"]),
  };
}

function importKey(text: string, use: "AES-GCM" | HmacImportParams, usages: KeyUsage[]): Promise<CryptoKey> {
  const bytes = Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
  return crypto.subtle.importKey("raw", bytes, use, false, usages);
}
