import * as v from "valibot";
import { secureEntry } from "#/core/store/secure_entry";

/** What the airline's older booking pages want with their addresses: "NAME=value" pairs, joined by "&". */
export const LegacyEncryption = v.object({ result: v.string() });

export const storedEncryption = secureEntry("phone", "1a", "enc_encryption", LegacyEncryption);

/** The pairs that the last update of the configuration has brought. */
export const readEncryptionPairs = async (): Promise<Record<string, string>> =>
  readPairs((await storedEncryption.read())?.result ?? "");

/** "ENC=a=b&ENCT=2": a value may hold "=", too. */
const readPairs = (text: string): Record<string, string> =>
  Object.fromEntries([...text.matchAll(/([^&=]+)=([^&]*)/g)].map(([, name, value]) => [name, value]));
