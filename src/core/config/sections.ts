import { fetchAlwaysOnCampaign, keptAlwaysOnCampaign } from "#/core/http/always_on_campaign";
import { createServiceClient } from "#/core/http/api_services";
import { BaseService } from "#/core/http/base_service";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { readChosenCountry, storedCountry } from "#/core/store/chosen_country";
import type { LocalEntry } from "#/core/store/local_entry";
import { currentLocale } from "#/toolkit/translations";
import { saveAccessControl, storedAccessControl } from "./access_control";
import { loadSslCerts } from "./certificates";
import { ConfigAddresses } from "./config_addresses";
import { type CountryList, storedCountries } from "./countries";
import { storedFormData } from "./form_data";
import { installTranslations } from "./languages";
import { LegacyEncryption, storedEncryption } from "./legacy_encryption";
import { findRefreshItemIndex, refreshNow, refreshWhenDue } from "./refresh_rules";
import { storedColors, storedTexts, storedTypography } from "./stored_values";
import { configUpdateHooks } from "./update_hooks";

/** What all sections of one run share. */
export interface UpdateRun {
  /** Whether everything is fetched, whatever is stored. */
  readonly forceAll: boolean;
  readonly time: Date;
  /** Told when the section's new content has come, before the phone has stored it. */
  readonly onHeld?: () => void;
}

/** Brings one section of the configuration up to date, and answers whether it is. */
export type SectionLoader = (run: UpdateRun) => Promise<boolean>;

interface StoredSection<Content> {
  readonly id: string;
  readonly entry: LocalEntry<Content>;
  readonly address: string;
  readonly apply?: (content: Content) => void;
}

const storedSection =
  <Content>(section: StoredSection<Content>): SectionLoader =>
  ({ forceAll, time, onHeld }) => {
    const isMissing = section.entry.read() === undefined;
    return refreshWhenDue(section.id, forceAll || isMissing, () => fetchSection(section, onHeld), time);
  };

/** Fetches a section and has it hold at once. Answers whether the phone has stored it. */
async function fetchSection<Content>(
  { id, entry, address, apply }: StoredSection<Content>,
  onHeld?: () => void,
): Promise<boolean> {
  logDebug(`Updater loading ${entry.name}`);
  const start = Date.now();
  const locale = currentLocale();
  const isOutdated = () => localisedSections.includes(id) && locale !== currentLocale();
  const { body } = await createServiceClient("mobile").call(address, { decoder: entry.schema });
  // After a change of language, the answer to a later call is on its way, or there already.
  if (isOutdated() && entry.isStored()) return false;
  apply?.(body);
  onHeld?.();
  // Storing takes a slow phone a while. What else has come is read first.
  await new Promise((next) => setTimeout(next));
  const isStored = await entry.write(body);
  logDebug(`Updater updated ${entry.name} in ${Date.now() - start} ms`);
  return isStored;
}

const countries = {
  id: "country",
  entry: storedCountries,
  address: ConfigAddresses.countries,
  apply: renameChosenCountry,
};
const formData = { id: "form_data", entry: storedFormData, address: ConfigAddresses.formData };

/** The chosen country has its name in the language of the list. */
function renameChosenCountry({ Countries = [] }: CountryList): void {
  const { Code } = readChosenCountry();
  const country = Countries.find((each) => Code && each.Code === Code && each.Name);
  if (country) void storedCountry.write(country);
}

/**
 * The sections whose names are in the language that the app had when they were fetched. So are those of the countries of a
 * booking.
 */
export const localisedSections: readonly string[] = [
  countries.id,
  formData.id,
  "access_control",
  "dsp_static_data",
];

export const reloadCountries = () => refreshNow(countries.id, () => fetchSection(countries));
export const loadFormDataConfig = () => refreshNow(formData.id, () => fetchSection(formData));
export const reloadAccessControl = () => refreshNow("access_control", fetchAccessControl);

/** The sections without which the app isn't complete: a strict run fails with them. */
export const mandatorySections: readonly SectionLoader[] = [
  storedSection({
    id: "system_design",
    entry: storedColors,
    address: ConfigAddresses.systemDesign,
    apply: (colors) => configUpdateHooks.applySystemDesign(colors),
  }),
  storedSection({
    id: "typography",
    entry: storedTypography,
    address: ConfigAddresses.typography,
    apply: (typography) => configUpdateHooks.applyTypography(typography),
  }),
  storedSection({
    id: "translation",
    entry: storedTexts,
    address: ConfigAddresses.translations,
    apply: installTranslations,
  }),
  updateAccessControl,
  storedSection(countries),
  storedSection(formData),
];

function updateAccessControl({ forceAll, time }: UpdateRun): Promise<boolean> {
  const isMissing = !storedAccessControl.isStored();
  return refreshWhenDue("access_control", forceAll || isMissing, fetchAccessControl, time);
}

/** After a failure, an older copy has to do, and the section stays due. */
async function fetchAccessControl(): Promise<boolean> {
  const hasCopy = storedAccessControl.isStored();
  const locale = currentLocale();
  logDebug("Updater loading access_control");
  try {
    const { body } = await createServiceClient("mobile").call(ConfigAddresses.accessControl, {
      decoder: storedAccessControl.schema,
    });
    // After a change of language, the answer to a later call is on its way.
    const isOutdated = hasCopy && locale !== currentLocale();
    return !isOutdated && (await saveAccessControl(body));
  } catch (error) {
    logDebug("Updater error loading access_control", error);
    if (!hasCopy) throw error;
    logDebug("Updater load previously stored access_control");
    return false;
  }
}

/** The sections that the app does without. */
export const otherSections: readonly ((run: UpdateRun) => Promise<void>)[] = [
  optionalSection("1a_enc", updateLegacyEncryption),
  optionalSection("always_on_country", async () => {
    keptAlwaysOnCampaign.write(await fetchAlwaysOnCampaign(createServiceClient("mobile")));
  }),
  optionalSection("ssl_certs", updateSslCertificates),
];

function optionalSection(name: string, load: (run: UpdateRun) => Promise<unknown>) {
  return async (run: UpdateRun): Promise<void> => {
    try {
      await load(run);
    } catch (error) {
      logDebug(`Updater failed update non-mandatory ${name}`, error);
    }
  };
}

/** What the airline's older booking pages want with their addresses. */
async function updateLegacyEncryption({ forceAll, time }: UpdateRun): Promise<void> {
  const isMissing = !(await storedEncryption.isStored());
  const refresh = async () => {
    const { body } = await new BaseService().call(ConfigAddresses.legacyEncryption, {
      method: "post",
      changes: undefined,
      query: { SITE: settings.legacySiteCode, LANGUAGE: "GB" },
      body: {},
      decoder: LegacyEncryption,
    });
    await storedEncryption.write(body);
    return true;
  };
  await refreshWhenDue("1a_enc", forceAll || isMissing, refresh, time);
}

/** Fetches the pinned certificates: in every run, as long as the main configuration knows them. */
async function updateSslCertificates({ time }: UpdateRun): Promise<void> {
  if (findRefreshItemIndex("ssl_certs") < 0) {
    logDebug("Updater ssl_certs information is not in");
    return;
  }
  const refresh = async () => {
    await loadSslCerts();
    return true;
  };
  await refreshNow("ssl_certs", refresh, time);
}
