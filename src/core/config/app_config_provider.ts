import { observable, observableRef } from "mobx";
import * as v from "valibot";
import { parseRecord } from "#/core/http/decoding";
import { writeLocalString } from "#/core/store/local_settings";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { MainConfig } from "./main_config";
import { scheduleMaintenanceWindow } from "./maintenance";
import { readStoredSection } from "./stored_section";

export const AppConfigProviderState = enumeration(
  "AppConfigProviderState",
  "idle",
  "initialising",
  "initialised",
);
export type AppConfigProviderState = ValueOf<typeof AppConfigProviderState>;

const Versions = v.record(v.string(), v.string());
const Times = v.record(v.string(), v.pipe(v.string(), v.isoTimestamp()));
type Stamps = Readonly<Record<string, string>>;

/** The configuration in force, and what is known of its sections: when each was fetched, and at which version. */
class Provider {
  @observable accessor state: AppConfigProviderState = AppConfigProviderState.idle;
  @observableRef accessor currentMainConfig: MainConfig | undefined;
  lastUpdate: Stamps = {};
  lastVersions: Stamps = {};
}

export const AppConfigProvider = new Provider();

/** Goes on with what earlier runs of the app have stored. What can't be read counts as missing and is fetched anew. */
export function prepareConfigState(): void {
  AppConfigProvider.state = AppConfigProviderState.initialising;
  setMainConfig(readStoredSection("app_main_config", MainConfig));
  AppConfigProvider.lastUpdate = readStoredSection("app_main_config_last_update", Times) ?? {};
  AppConfigProvider.lastVersions = readStoredSection("app_main_config_last_versions", Versions) ?? {};
  AppConfigProvider.state = AppConfigProviderState.initialised;
}

function setMainConfig(config: MainConfig | undefined): void {
  AppConfigProvider.currentMainConfig = config;
  scheduleMaintenanceWindow(config?.maintenance);
}

/** Makes a main configuration the current one and keeps it as it was received. */
export async function applyMainConfig(answer: object): Promise<void> {
  setMainConfig(parseRecord(MainConfig, answer));
  await writeLocalString("app_main_config", JSON.stringify(answer));
}

export async function saveConfigLastUpdate(id: string, time: Date): Promise<void> {
  AppConfigProvider.lastUpdate = { ...AppConfigProvider.lastUpdate, [id]: time.toISOString() };
  await writeLocalString("app_main_config_last_update", JSON.stringify(AppConfigProvider.lastUpdate));
}

/** Notes a section's version as seen; without one, it counts as never seen. */
export async function saveConfigLastVersion(id: string, version: string | undefined): Promise<void> {
  const { [id]: _, ...others } = AppConfigProvider.lastVersions;
  AppConfigProvider.lastVersions = version === undefined ? others : { ...others, [id]: version };
  await writeLocalString("app_main_config_last_versions", JSON.stringify(AppConfigProvider.lastVersions));
}
