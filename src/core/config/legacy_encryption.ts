import * as v from "valibot";
import { secureEntry } from "#/core/store/secure_entry";

/** What the airline's older booking pages want with their addresses: "NAME=value" pairs, joined by "&". */
export const LegacyEncryption = v.object({ result: v.string() });

export const storedEncryption = secureEntry("phone", "1a", "enc_encryption", LegacyEncryption);
