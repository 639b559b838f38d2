import type * as v from "valibot";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import {
  hasLocalKey,
  readLocalFlag,
  readLocalString,
  removeLocalKey,
  writeLocalBool,
  writeLocalString,
} from "./local_settings";
import { canRead, type Owner, rightToStore, storedName } from "./owner";
import { fromStoredText, toStoredText } from "./stored_text";

/** Something that the phone keeps in the clear and that is read without waiting: a choice, a flag, a list. */
export interface LocalEntry<Value> {
  readonly name: string;
  readonly schema: v.GenericSchema<unknown, Value>;
  /** The stored value. One that can't be read is reported and removed, and counts as never stored. */
  read(): Value | undefined;
  /** Stores a value, which can be read at once, until the app ends. Answers whether the phone has stored it, too. */
  write(value: Value): Promise<boolean>;
  remove(): Promise<boolean>;
  isStored(): boolean;
}

/**
 * Declares an entry of the settings, beside the code that uses it:
 *
 *     export const interests = localEntry("member", "interest", MemberInterests);
 */
export function localEntry<Value>(
  owner: Owner,
  key: string,
  schema: v.GenericSchema<unknown, Value>,
): LocalEntry<Value> {
  const name = storedName(owner, key);
  return {
    name,
    schema,
    read() {
      if (!canRead(owner)) return undefined;
      const flag = readLocalFlag(name);
      const text = flag === undefined ? readLocalString(name) : String(flag);
      if (text === undefined) return undefined;
      try {
        return fromStoredText(schema, text);
      } catch (error) {
        reportErrorWithApiHeaders(error, [`The stored "${name}" can't be read`]);
        void removeLocalKey(name);
        return undefined;
      }
    },
    async write(value) {
      if (!rightToStore(owner)()) {
        logDebug(`"${name}" isn't stored: its member has left`);
        return false;
      }
      return typeof value === "boolean"
        ? writeLocalBool(name, value)
        : writeLocalString(name, toStoredText(schema, value));
    },
    remove: async () => !canRead(owner) || removeLocalKey(name),
    isStored: () => canRead(owner) && hasLocalKey(name),
  };
}
