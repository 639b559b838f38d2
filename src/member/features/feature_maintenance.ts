import * as v from "valibot";
import { accessControl } from "#/core/config/access_control";
import { AppVersionCondition } from "#/core/config/display_rules";
import { parseRecord } from "#/core/http/decoding";
import { isObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import { isAppBuildInRange, isAppVersionInRange } from "./app_ranges";

const MaintenanceEntry = v.object({
  displayVersion: v.object({ from: AppVersionCondition, to: AppVersionCondition }),
});

/** Whether a feature is being worked on, for this version of the app. An entry that can't be read blocks nothing. */
export function isFeatureUnderMaintenance(featureId: string): boolean {
  const { maintenance } = accessControl();
  if (!isObject(maintenance) || !Object.hasOwn(maintenance, featureId)) return false;
  try {
    const { from, to } = parseRecord(MaintenanceEntry, maintenance[featureId]).displayVersion;
    return (
      isAppBuildInRange(from.androidBuild, to.androidBuild) ||
      isAppVersionInRange(from.androidVersion, to.androidVersion)
    );
  } catch (error) {
    logDebug(`The maintenance of ${featureId} can't be read`, error);
    return false;
  }
}

/** Whether a feature that is about to open is being worked on. If so, people are told. */
export function checkFeatureMaintenance(featureId: string): boolean {
  if (!isFeatureUnderMaintenance(featureId)) return false;
  void showLoyaltyMaintenanceDialog(translate("pelora_maintenance_dialog_body_feature_unavailable"));
  return true;
}

export const showLoyaltyMaintenanceDialog = (body: string): Promise<unknown> =>
  ask({
    title: translate("pelora_maintenance_dialog_header"),
    message: body,
    yes: translate("pelora_maintenance_dialog_cta"),
  });
