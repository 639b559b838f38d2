import type * as v from "valibot";
import { memberTokens } from "#/core/http/member_tokens";
import { localEntry } from "#/core/store/local_entry";

/**
 * Something by key that belongs to whoever uses the phone. What lies there as somebody signs in becomes the member's, and goes
 * at the logout.
 */
export function inboxEntry<Value>(key: string, schema: v.GenericSchema<unknown, Record<string, Value>>) {
  const ofPhone = localEntry("phone", key, schema);
  const ofMember = localEntry("member", key, schema);
  return {
    read: (): Readonly<Record<string, Value>> => ({ ...ofPhone.read(), ...ofMember.read() }),
    /** Stores the values. Answers whether the phone could. */
    async write(values: Record<string, Value>): Promise<boolean> {
      if (!memberTokens.auth) return ofPhone.write(values);
      const isStored = await ofMember.write(values);
      if (isStored && ofPhone.isStored()) await ofPhone.remove();
      return isStored;
    },
  };
}
