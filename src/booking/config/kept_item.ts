import type * as v from "valibot";
import { saveConfigLastUpdate } from "#/core/config/app_config_provider";
import { refreshWhenDue } from "#/core/config/refresh_rules";
import { readStoredSection } from "#/core/config/stored_section";
import { readLocalString, writeLocalString } from "#/core/store/local_settings";

/** Something that changes rarely. The phone keeps it as text, so that pages can read it without waiting. */
export interface KeptItem<Schema extends v.GenericSchema> {
  /** Its place in the settings store, and its id in the refresh rules. */
  readonly key: string;
  readonly schema: Schema;
  /** Its content in JSON; nothing when the airline has sent nothing. */
  readonly fetch: (signal?: AbortSignal) => Promise<unknown>;
}

/** What is kept. Nothing when it is missing, or can't be read: then the next refresh fetches it anew. */
export const readKept = <Schema extends v.GenericSchema>({
  key,
  schema,
}: Pick<KeptItem<Schema>, "key" | "schema">): v.InferOutput<Schema> | undefined =>
  readStoredSection(key, schema);

/** An empty answer has been kept, too. */
export const isKept = (item: Pick<KeptItem<v.GenericSchema>, "key" | "schema">): boolean =>
  readKept(item) !== undefined || readLocalString(item.key) === "{}";

/** Fetches the item when it is missing or its refresh is due. */
export async function refreshKept(item: KeptItem<v.GenericSchema>, signal?: AbortSignal): Promise<void> {
  const time = new Date();
  await refreshWhenDue(item.key, !isKept(item), async () => {
    const content = await item.fetch(signal);
    if (content === undefined) return false;
    await keep(item.key, content, time);
    return true;
  });
}

export async function keep(key: string, content: unknown, time: Date): Promise<void> {
  await writeLocalString(key, JSON.stringify(content));
  await saveConfigLastUpdate(key, time);
}
