import { observable, observableRef } from "mobx";
import * as v from "valibot";
import { localEntry } from "#/core/store/local_entry";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { MainConfig } from "./main_config";
import { scheduleMaintenanceWindow } from "./maintenance";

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

const storedMainConfig = localEntry("phone", "app_main_config", MainConfig);
const storedUpdates = localEntry("phone", "app_main_config_last_update", Times);
const storedVersions = localEntry("phone", "app_main_config_last_versions", Versions);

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
  setMainConfig(storedMainConfig.read());
  AppConfigProvider.lastUpdate = storedUpdates.read() ?? {};
  AppConfigProvider.lastVersions = storedVersions.read() ?? {};
  AppConfigProvider.state = AppConfigProviderState.initialised;
}

function setMainConfig(config: MainConfig | undefined): void {
  AppConfigProvider.currentMainConfig = config;
  scheduleMaintenanceWindow(config?.maintenance);
}

/** Makes a main configuration the current one and keeps it. */
export async function applyMainConfig(config: MainConfig): Promise<void> {
  setMainConfig(config);
  await storedMainConfig.write(config);
}

export async function saveConfigLastUpdate(id: string, time: Date): Promise<void> {
  AppConfigProvider.lastUpdate = { ...AppConfigProvider.lastUpdate, [id]: time.toISOString() };
  await storedUpdates.write(AppConfigProvider.lastUpdate);
}

export async function saveConfigLastVersion(id: string, version: string): Promise<void> {
  AppConfigProvider.lastVersions = { ...AppConfigProvider.lastVersions, [id]: version };
  await storedVersions.write(AppConfigProvider.lastVersions);
}
