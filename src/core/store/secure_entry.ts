import type * as v from "valibot";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { canRead, type Owner, rightToStore, storedName } from "./owner";
import {
  deleteSecureValue,
  openEncryptedBox,
  readSecureValue,
  readSecureValueToChange,
  readStoreEncryptionKey,
  secureStoreContainsKey,
  writeSecureValue,
} from "./secure_store";
import { fromStoredText, toStoredText } from "./stored_text";
import { decryptStoredValue } from "./stored_value";

/** An entry for what is personal or secret, which the phone keeps encrypted. */
export interface SecureEntry<Value> {
  /** The stored value, or nothing when there is none or it can't be read. Never rejects. */
  read(): Promise<Value | undefined>;
  /**
   * The stored value for those who write a changed one back. Rejects when the store itself fails, since the value is still
   * there then.
   */
  readToChange(): Promise<Value | undefined>;
  /** Stores a value. Rejects when the phone can't store it. */
  write(value: Value): Promise<void>;
  remove(): Promise<void>;
  isStored(): Promise<boolean>;
}

/**
 * Declares an entry of the secure store, beside the code that uses it:
 *
 *     export const travelPreferences = secureEntry("member", "travel_pref", "main", TravelPreferences);
 */
export function secureEntry<Value>(
  owner: Owner,
  box: string,
  key: string,
  schema: v.GenericSchema<unknown, Value>,
): SecureEntry<Value> {
  const name = storedName(owner, box);
  const readText = (text: string | undefined) =>
    text === undefined || !canRead(owner) ? undefined : readStored(schema, text, name);
  return {
    read: async () => readText(await readSecureValue(name, key)),
    readToChange: async () => readText(await readSecureValueToChange(name, key)),
    write: async (value) => {
      const isWanted = rightToStore(owner);
      if (isWanted()) await writeSecureValue(name, key, toStoredText(schema, value), isWanted);
    },
    remove: async () => {
      if (canRead(owner)) await deleteSecureValue(name, key);
    },
    isStored: async () => canRead(owner) && secureStoreContainsKey(name, key),
  };
}

/** Entries of one kind, whose keys come with them. */
export interface SecureBox<Value> {
  entry(key: string): SecureEntry<Value>;
  /** All values that can be read, in no particular order. Rejects when the store itself fails. */
  readAll(): Promise<Value[]>;
}

/**
 * Declares a box of entries:
 *
 *     const bookings = secureBox("phone", "incomplete_pnr_info", IncompleteBooking);
 */
export function secureBox<Value>(
  owner: Owner,
  box: string,
  schema: v.GenericSchema<unknown, Value>,
): SecureBox<Value> {
  const name = storedName(owner, box);
  return {
    entry: (key) => secureEntry(owner, box, key, schema),
    async readAll() {
      if (!canRead(owner)) return [];
      const stored = await (await openEncryptedBox(name)).readAll();
      const key = await readStoreEncryptionKey();
      const values = await Promise.all(
        stored.map(async (value) => {
          const text = await decryptStoredValue(key, value).catch((error) => reportUnreadable(name, error));
          return text === undefined ? undefined : readStored(schema, text, name);
        }),
      );
      return values.filter((value) => value !== undefined);
    },
  };
}

export function readStored<Value>(
  schema: v.GenericSchema<unknown, Value>,
  text: string,
  box: string,
): Value | undefined {
  try {
    return fromStoredText(schema, text);
  } catch (error) {
    return reportUnreadable(box, error);
  }
}

/** Keys can hold a booking reference and a name, so only the box is named. */
function reportUnreadable(box: string, error: unknown): undefined {
  reportErrorWithApiHeaders(error, [`A secret in "${box}" can't be read`]);
}
