import * as v from "valibot";
import { storedCountries } from "#/core/config/countries";
import { storedFormData } from "#/core/config/form_data";
import { DamagedValueError, decryptText, encryptText } from "./encrypted_text";
import { type LocalEntry, localEntry } from "./local_entry";
import { readStored, type SecureEntry } from "./secure_entry";
import { readStoreEncryptionKey } from "./secure_store";
import { storeChoice } from "./store_choice";
import { toStoredText } from "./stored_text";

/**
 * A small secret that has to outlive the app however full the phone is, such as what people are just paying for. It lies encrypted
 * among the settings, and lists that can be fetched again make room for it.
 */
export function lastingEntry<Value>(
  key: string,
  schema: v.GenericSchema<unknown, Value>,
): SecureEntry<Value> {
  const setting = localEntry("phone", key, v.string());
  async function readToChange(): Promise<Value | undefined> {
    const encrypted = setting.read();
    if (encrypted === undefined) return undefined;
    const text = await decryptText(await readStoreEncryptionKey(), encrypted).catch((error) => {
      if (error instanceof DamagedValueError) return undefined;
      throw error;
    });
    return text === undefined ? undefined : readStored(schema, text, key);
  }
  return {
    readToChange,
    read: () => readToChange().catch(() => undefined),
    async write(value) {
      const encrypted = await encryptText(await readStoreEncryptionKey(), toStoredText(schema, value));
      const store = () => storeChoice(setting, encrypted);
      if (!(await store()) && !(await inPlaceOfLists(store))) throw new Error("The phone is full");
    },
    remove: async () => void (await setting.remove()),
    isStored: async () => setting.isStored(),
  };
}

/**
 * Stores something in the place of lists that can be fetched again. The phone takes what comes in its order, so the lists get
 * only the room that is left. Until the app ends, they are there all the same.
 */
function inPlaceOfLists(store: () => Promise<boolean>): Promise<boolean> {
  const giveBack = [setAside(storedFormData), setAside(storedCountries)];
  const isStored = store();
  for (const restore of giveBack) restore();
  return isStored;
}

/** Removes a list from the phone, and answers how to put it back. The next start fetches what it misses. */
function setAside<Value>(list: LocalEntry<Value>): () => void {
  const value = list.read();
  void list.remove();
  return () => value !== undefined && void list.write(value);
}
