import * as v from "valibot";
import { AppInfo } from "#/core/app_info";
import { optionalText } from "#/core/records";
import { localEntry } from "#/core/store/local_entry";
import { AppConfigProvider } from "./app_config_provider";
import { isRecent } from "./durations";

/** How often people said "later" to an update, in this version of the app. */
const FlexiUpdateInfo = v.object({
  version: optionalText,
  count: v.nullish(v.number(), 0),
  lastShown: optionalText,
});
type FlexiUpdateInfo = v.InferOutput<typeof FlexiUpdateInfo>;

const storedInfo = localEntry("phone", "flexi_update_info", FlexiUpdateInfo);

/** The count begins anew with each version. */
function readInfo(): FlexiUpdateInfo {
  const info = storedInfo.read();
  return info?.version === AppInfo.version ? info : { version: AppInfo.version, count: 0 };
}

/** Whether people may be asked again to update. */
export function isFlexiUpdateDue(): boolean {
  const rule = AppConfigProvider.currentMainConfig?.flexiUpgrade;
  const info = readInfo();
  void storedInfo.write(info);
  return info.count < (rule?.count ?? 0) && isPauseOver(info.lastShown, rule?.duration ?? "");
}

function isPauseOver(lastShown: string | undefined, duration: string): boolean {
  try {
    return !isRecent(new Date(lastShown ?? Number.NaN), duration);
  } catch {
    return false;
  }
}

export async function recordFlexiUpdatePostponed(): Promise<void> {
  await storedInfo.write({
    version: AppInfo.version,
    count: readInfo().count + 1,
    lastShown: new Date().toISOString(),
  });
}
