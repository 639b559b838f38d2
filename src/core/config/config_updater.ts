import * as v from "valibot";
import { createServiceClient } from "#/core/http/api_services";
import { hasInternetConnection } from "#/core/http/connectivity";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { AppConfigProvider, applyMainConfig } from "./app_config_provider";
import { ConfigAddresses } from "./config_addresses";
import { ensureSupportedLanguage } from "./locale_choice";
import { MainConfig } from "./main_config";
import { refreshWhenDue } from "./refresh_rules";
import { mandatorySections, otherSections, type UpdateRun } from "./sections";
import { loadStoredStylingAndTexts } from "./stored_values";
import { refreshMemberTokenIfExpiring } from "./token_expiry";

/** When everything was fetched anew for the last time. Without this entry, the app has never been complete. */
const lastForcedUpdate = localEntry("phone", "appContentLastUpdateForced", v.string());

interface Options {
  readonly isStrict: boolean;
  /** Told when all has come that the app can't do without. Storing goes on meanwhile. */
  readonly onHeld?: () => void;
}

/**
 * Brings the configuration up to date: first what is stored, then the main configuration, then all sections at the same
 * time. A strict run rejects when a section fails that the app can't do without; otherwise the old copy stays in force.
 */
export async function updateConfig(options: Options): Promise<void> {
  try {
    await update(options);
  } catch (error) {
    logDebug("Updater loading", error);
    throw error;
  }
}

async function update(options: Options): Promise<void> {
  const start = Date.now();
  loadStoredStylingAndTexts();
  await ensureSupportedLanguage();
  const wasComplete = lastForcedUpdate.isStored();
  const isOnline = await hasInternetConnection({
    checkAirplaneMode: false,
    onError: (error) => reportErrorWithApiHeaders(error, ["[connect_utils] check connectivity status"]),
  });
  if (wasComplete && !isOnline) return;
  await refreshMemberTokenIfExpiring();
  await reloadMainConfig();
  const time = new Date();
  let isAllNew = false;
  const refreshAll = async () => {
    isAllNew = true;
    const isComplete = await refreshSections({ forceAll: true, time }, options);
    return isComplete && lastForcedUpdate.write(new Date().toISOString());
  };
  await refreshWhenDue("all", !wasComplete, refreshAll, time);
  if (!isAllNew) await refreshSections({ forceAll: false, time }, options);
  logDebug(`Updater content loaded ${Math.round((Date.now() - start) / 1000)} sec`);
}

/** Fetches the document that steers the app, and has it hold at once. An empty answer changes nothing. */
export async function reloadMainConfig(): Promise<void> {
  const client = createServiceClient("mobile");
  const { body } = await client.call<MainConfig>(ConfigAddresses.main, {
    decoder: MainConfig,
    emptyResult: AppConfigProvider.currentMainConfig ?? {},
  });
  await applyMainConfig(body);
}

/** Brings all sections up to date, and answers whether those are that the app can't do without. */
async function refreshSections(run: UpdateRun, { isStrict, onHeld }: Options): Promise<boolean> {
  const missing = new Set(mandatorySections);
  const mandatory = mandatorySections.map(async (load) => {
    const hold = () => {
      if (missing.delete(load) && !missing.size) onHeld?.();
    };
    const isStored = await load({ ...run, onHeld: hold });
    hold();
    return isStored;
  });
  // The other sections may come later: nobody has to wait for what the app does without.
  for (const load of otherSections) void load(run);
  const results = await Promise.allSettled(mandatory);
  const failures = results.filter((result) => result.status === "rejected");
  if (isStrict && failures[0]) throw failures[0].reason;
  for (const { reason } of failures) logDebug("Updater skip on error while running", reason);
  return results.every((result) => result.status === "fulfilled" && result.value);
}
