import { observable } from "mobx";
import * as v from "valibot";
import { isObject, JsonObject } from "#/core/records";
import { localEntry } from "#/core/store/local_entry";

/** An answer without any section would be one about something else. */
export const storedAccessControl = localEntry(
  "phone",
  "mix",
  v.pipe(
    JsonObject,
    v.check((sections) => Object.values(sections).some(isObject)),
  ),
);

const content = observable.box<JsonObject>({}, { deep: false });

/** What the airline switches on and off for whom, by section. Views that read it follow each new copy. */
export const accessControl = (): JsonObject => content.get();

/** Goes on with the stored copy. What can't be read counts as missing. */
export function restoreAccessControl(): void {
  content.set(storedAccessControl.read() ?? {});
}

/** Keeps the access control that the airline has sent, and answers whether the phone has stored it. */
export function saveAccessControl(answer: JsonObject): Promise<boolean> {
  content.set(answer);
  return storedAccessControl.write(answer);
}
