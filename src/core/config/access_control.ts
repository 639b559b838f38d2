import { observable } from "mobx";
import { JsonObject } from "#/core/records";
import { writeLocalString } from "#/core/store/local_settings";
import { readStoredSection } from "./stored_section";

const KEY = "mix";

type Content = Readonly<Record<string, unknown>>;

const content = observable.box<Content>({}, { deep: false });

/** What the airline switches on and off for whom, by section. Views that read it follow each new copy. */
export const accessControl = (): Content => content.get();

/** Goes on with the stored copy. What can't be read counts as missing. */
export function restoreAccessControl(): void {
  content.set(readStoredSection(KEY, JsonObject) ?? {});
}

export async function saveAccessControl(answer: Content): Promise<void> {
  await writeLocalString(KEY, JSON.stringify(answer));
  content.set(answer);
}
