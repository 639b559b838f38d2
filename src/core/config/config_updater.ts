import { createServiceClient } from "#/core/http/api_services";
import { hasInternetConnection } from "#/core/http/connectivity";
import { JsonObject } from "#/core/records";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { readLocalString, writeLocalString } from "#/core/store/local_settings";
import { applyMainConfig, saveConfigLastUpdate } from "./app_config_provider";
import { ConfigAddresses } from "./config_addresses";
import { ensureSupportedLanguage } from "./languages";
import { refreshWhenDue } from "./refresh_rules";
import { mandatorySections, otherSections, type UpdateRun } from "./sections";
import { loadStoredStylingAndTexts } from "./stored_values";
import { refreshMemberTokenIfExpiring } from "./token_expiry";

/** When everything was fetched anew for the last time. Without it, the app has never been complete. */
const FORCED_STAMP = "appContentLastUpdateForced";

/**
 * Brings the configuration up to date: first what is stored, then the main configuration, then all sections at the same
 * time. A strict run rejects when a section fails that the app can't do without; otherwise the old copy stays in force.
 */
export async function updateConfig({ isStrict }: { isStrict: boolean }): Promise<void> {
  try {
    await update(isStrict);
  } catch (error) {
    logDebug("Updater loading", error);
    throw error;
  }
}

async function update(isStrict: boolean): Promise<void> {
  const start = Date.now();
  loadStoredStylingAndTexts();
  await ensureSupportedLanguage();
  const wasComplete = Boolean(readLocalString(FORCED_STAMP));
  const isOnline = await hasInternetConnection({
    checkAirplaneMode: false,
    onError: (error) => reportErrorWithApiHeaders(error, ["[connect_utils] check connectivity status"]),
  });
  if (wasComplete && !isOnline) return;
  await refreshMemberTokenIfExpiring();
  await reloadMainConfig();
  const time = new Date();
  let isAllNew = false;
  await refreshWhenDue("all", !wasComplete, () => {
    isAllNew = true;
    return refreshAll({ forceAll: true, time }, isStrict);
  });
  if (!isAllNew) await refreshSections({ forceAll: false, time }, isStrict);
  logDebug(`Updater content loaded ${Math.round((Date.now() - start) / 1000)} sec`);
}

/** Fetches the document that steers the app, and has it hold at once. */
export async function reloadMainConfig(): Promise<void> {
  const client = createServiceClient("mobile");
  const answer = await client.call<JsonObject>(ConfigAddresses.main, {
    decoder: JsonObject,
    emptyResult: {},
  });
  await applyMainConfig(answer.body);
}

/** Fetches every section. Counts as done only when all came that the app can't do without. */
async function refreshAll(run: UpdateRun, isStrict: boolean): Promise<boolean> {
  const isComplete = await refreshSections(run, isStrict);
  if (isComplete) {
    await writeLocalString(FORCED_STAMP, new Date().toISOString());
    await saveConfigLastUpdate("all", run.time);
  }
  return isComplete;
}

/** Answers whether all came that the app can't do without. */
async function refreshSections(run: UpdateRun, isStrict: boolean): Promise<boolean> {
  const mandatory = mandatorySections.map((load) => load(run));
  const others = otherSections.map((load) => load(run));
  const results = await Promise.allSettled([...mandatory, ...others]);
  const failures = results.filter((result) => result.status === "rejected");
  if (isStrict && failures[0]) throw failures[0].reason;
  for (const { reason } of failures) logDebug("Updater skip on error while running", reason);
  return failures.length === 0;
}
