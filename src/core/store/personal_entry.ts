import type * as v from "valibot";
import { type LocalEntry, localEntry } from "./local_entry";
import { canRead } from "./owner";

/**
 * An entry that guests keep, too, such as what they have searched for. Members find it when they sign in; what they make of it
 * is theirs, and goes with them.
 */
export function personalEntry<Value>(
  key: string,
  schema: v.GenericSchema<unknown, Value>,
): LocalEntry<Value> {
  const ofMember = localEntry("member", key, schema);
  const ofPhone = localEntry("phone", key, schema);
  const own = () => (canRead("member") ? ofMember : ofPhone);
  return {
    name: key,
    schema,
    read: () => ofMember.read() ?? ofPhone.read(),
    write: (value) => own().write(value),
    remove: () => own().remove(),
    isStored: () => ofMember.isStored() || ofPhone.isStored(),
  };
}
