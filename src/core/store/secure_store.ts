import { logDebug } from "#/core/report/app_log";
import { Box, deleteBoxes, hasBoxes } from "#/platform/box_store";
import { provideStoreKeys, readStoreKeys, type StoreKeys } from "#/platform/secure_key";
import { DamagedValueError } from "./encrypted_text";
import { decryptStoredValue, encryptStoredValue } from "./stored_value";

const boxes = new Map<string, Box>();

let ready: Promise<void> | undefined;

/** Opens the store, and makes its key at the first start. After a failure the next call tries again. */
function initSecureStore(): Promise<void> {
  ready ??= provideStoreKeys().catch((error) => {
    ready = undefined;
    throw error;
  });
  return ready;
}

/** A box for those who need all of its values. They come encrypted: see `decryptStoredValue`. */
export async function openEncryptedBox(name: string): Promise<Box> {
  await initSecureStore();
  const box = boxes.get(name) ?? new Box(name, (await requireKeys()).names);
  boxes.set(name, box);
  return box;
}

export async function readStoreEncryptionKey(): Promise<CryptoKey> {
  await initSecureStore();
  return (await requireKeys()).values;
}

/** What is stored under a key, or nothing when there is none or it can't be read. Never rejects. */
export async function readSecureValue(box: string, key: string): Promise<string | undefined> {
  try {
    return await readSecureValueToChange(box, key);
  } catch (error) {
    logUnreadable(box, key, error);
    return undefined;
  }
}

/**
 * A stored value for those who write a changed one back. Rejects when the store itself fails, since the value is still there
 * then; one that is damaged counts as missing.
 */
export function readSecureValueToChange(box: string, key: string): Promise<string | undefined> {
  return inTurn(box, key, "shared", async () => {
    const stored = await (await openEncryptedBox(box)).read(key);
    if (stored === undefined) return undefined;
    const encryptionKey = await readStoreEncryptionKey();
    try {
      return await decryptStoredValue(encryptionKey, stored);
    } catch (error) {
      if (!(error instanceof DamagedValueError)) throw error;
      logUnreadable(box, key, error);
      return undefined;
    }
  });
}

const logUnreadable = (box: string, key: string, error: unknown): void =>
  logDebug(`Decryption failed for ${keyForLog(key)} in ${box}:`, error);

/** Stores a value, unless `isWanted` no longer wants it once it has been encrypted. */
export function writeSecureValue(
  box: string,
  key: string,
  text: string,
  isWanted: () => boolean = () => true,
): Promise<void> {
  return inTurn(box, key, "exclusive", async () => {
    const opened = await openEncryptedBox(box);
    const stored = await encryptStoredValue(await readStoreEncryptionKey(), text);
    if (isWanted()) await opened.write(key, stored);
    // The box may have been deleted just before the value came to lie in it.
    if (!isWanted()) await opened.delete(key);
  });
}

export function deleteSecureValue(box: string, key: string): Promise<void> {
  return inTurn(box, key, "exclusive", async () => (await openEncryptedBox(box)).delete(key));
}

/** Deletes all boxes whose names begin alike, in one step and without waiting for values on their way. */
export const deleteSecureBoxes = deleteBoxes;

/** Whether there is anything in boxes whose names begin alike. */
export const hasSecureBoxes = hasBoxes;

export function secureStoreContainsKey(box: string, key: string): Promise<boolean> {
  return inTurn(box, key, "shared", async () => (await openEncryptedBox(box)).has(key));
}

/**
 * Lets changes of the same key come one after another: a large value still being encrypted must not come back after it has been
 * deleted. A small one of another key, such as a renewed token, doesn't wait for it.
 */
const inTurn = <Result>(
  box: string,
  key: string,
  mode: LockMode,
  step: () => Promise<Result>,
): Promise<Result> => navigator.locks.request(`${box}/${key}`, { mode }, step);

async function requireKeys(): Promise<StoreKeys> {
  const keys = await readStoreKeys();
  if (!keys) throw new Error("Encryption key not found");
  return keys;
}

/** A key as a log may have it. Those joined from several parts hold a booking reference and a name. */
const keyForLog = (key: string): string => (key.includes("__") ? "a booking" : key);
