import type * as v from "valibot";
import { fetchAlwaysOnCampaign } from "#/core/http/always_on_campaign";
import { createServiceClient } from "#/core/http/api_services";
import { BaseService } from "#/core/http/base_service";
import { JsonObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { hasLocalKey, writeLocalString } from "#/core/store/local_settings";
import { memoryCachePut } from "#/core/store/memory_cache";
import { secureStoreContainsKey, writeSecureValue } from "#/core/store/secure_store";
import { saveAccessControl } from "./access_control";
import { saveConfigLastUpdate } from "./app_config_provider";
import { loadSslCerts } from "./certificates";
import { ConfigAddresses } from "./config_addresses";
import { CountryList } from "./countries";
import { FormDataConfig } from "./form_data";
import { installTranslations } from "./languages";
import { findRefreshItemIndex, isConfigRefreshDue, refreshWhenDue } from "./refresh_rules";
import { readStoredSection } from "./stored_section";
import { configUpdateHooks } from "./update_hooks";

/** What all sections of one run share. */
export interface UpdateRun {
  /** Everything is fetched, whatever is stored. */
  readonly forceAll: boolean;
  readonly time: Date;
}

/** Brings one section of the configuration up to date. */
export type SectionLoader = (run: UpdateRun) => Promise<void>;

interface StoredSection<Schema extends v.GenericSchema> {
  readonly id: string;
  /** Where the section lies in the settings store. */
  readonly key: string;
  readonly address: string;
  readonly schema: Schema;
  readonly apply?: (content: v.InferOutput<Schema>) => void;
}

function storedSection<Schema extends v.GenericSchema>(section: StoredSection<Schema>): SectionLoader {
  const { id, key, schema } = section;
  return async ({ forceAll, time }) => {
    const isMissing = readStoredSection(key, schema) === undefined;
    await refreshWhenDue(id, forceAll || isMissing, () => reloadSection(section, time));
  };
}

/** Fetches a section and keeps it. An empty answer changes nothing; then it answers false. */
async function reloadSection<Schema extends v.GenericSchema>(
  { id, key, address, schema, apply }: StoredSection<Schema>,
  time = new Date(),
): Promise<boolean> {
  logDebug(`Updater loading ${key}`);
  const client = createServiceClient("mobile");
  const { body } = await client.call<v.InferOutput<Schema> | undefined>(address, {
    decoder: schema as v.GenericSchema<unknown, v.InferOutput<Schema>>,
    emptyResult: undefined,
  });
  if (body === undefined) return false;
  apply?.(body);
  await writeLocalString(key, JSON.stringify(body));
  await saveConfigLastUpdate(id, time);
  logDebug(`Updater updated ${key} in ${Date.now() - time.getTime()} ms`);
  return true;
}

const countries = {
  id: "country",
  key: "countries",
  address: ConfigAddresses.countries,
  schema: CountryList,
};

const formData = {
  id: "form_data",
  key: "form_data",
  address: ConfigAddresses.formData,
  schema: FormDataConfig,
};

/** After a change of language, whose names the lists are in. */
export const reloadCountries = (): Promise<boolean> => reloadSection(countries);
export const loadFormDataConfig = (): Promise<boolean> => reloadSection(formData);

/** Without these the app isn't complete: a strict run fails with them. */
export const mandatorySections: readonly SectionLoader[] = [
  storedSection({
    id: "system_design",
    key: "system_design",
    address: ConfigAddresses.systemDesign,
    schema: JsonObject,
    apply: (colors) => configUpdateHooks.applySystemDesign(colors),
  }),
  storedSection({
    id: "typography",
    key: "typography",
    address: ConfigAddresses.typography,
    schema: JsonObject,
    apply: (typography) => configUpdateHooks.applyTypography(typography),
  }),
  storedSection({
    id: "translation",
    key: "translation",
    address: ConfigAddresses.translations,
    schema: JsonObject,
    apply: installTranslations,
  }),
  updateAccessControl,
  storedSection(countries),
  storedSection(formData),
];

/** It counts as refreshed even when nothing came, as long as an older copy is there. */
async function updateAccessControl({ forceAll, time }: UpdateRun): Promise<void> {
  await refreshWhenDue("access_control", forceAll || !hasLocalKey("mix"), async () => {
    logDebug("Updater loading access_control");
    try {
      const client = createServiceClient("mobile");
      const call = { decoder: JsonObject, emptyResult: undefined };
      const { body } = await client.call<JsonObject | undefined>(ConfigAddresses.accessControl, call);
      if (body) await saveAccessControl(body);
    } catch (error) {
      logDebug("Updater error loading access_control", error);
      if (!hasLocalKey("mix")) throw error;
      logDebug("Updater load previously stored access_control");
    }
    await saveConfigLastUpdate("access_control", time);
  });
}

/** The app does without these. */
export const otherSections: readonly SectionLoader[] = [
  optionalSection("1a_enc", updateLegacyEncryption),
  optionalSection("always_on_country", async () => {
    memoryCachePut("always_on_campaign", await fetchAlwaysOnCampaign(createServiceClient("mobile")));
  }),
  optionalSection("ssl_certs", updateSslCertificates),
];

function optionalSection(name: string, load: SectionLoader): SectionLoader {
  return async (run) => {
    try {
      await load(run);
    } catch (error) {
      logDebug(`Updater failed update non-mandatory ${name}`, error);
    }
  };
}

/** What the airline's older booking pages want with their addresses. */
async function updateLegacyEncryption({ forceAll, time }: UpdateRun): Promise<void> {
  const isMissing = !(await secureStoreContainsKey("1a", "enc_encryption"));
  await refreshWhenDue("1a_enc", forceAll || isMissing, async () => {
    const { body } = await new BaseService().call(ConfigAddresses.legacyEncryption, {
      method: "post",
      query: { SITE: settings.legacySiteCode, LANGUAGE: "GB" },
      body: {},
      decoder: JsonObject,
    });
    await writeSecureValue("1a", "enc_encryption", JSON.stringify(body));
    await saveConfigLastUpdate("1a_enc", time);
  });
}

/** Fetched in every run, as long as the main configuration knows them. */
async function updateSslCertificates({ time }: UpdateRun): Promise<void> {
  if (findRefreshItemIndex("ssl_certs") < 0) {
    logDebug("Updater ssl_certs information is not in");
    return;
  }
  isConfigRefreshDue("ssl_certs");
  await loadSslCerts();
  await saveConfigLastUpdate("ssl_certs", time);
}
