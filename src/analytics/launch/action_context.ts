import { fetchEdgeEcid } from "#/analytics/edge/edge_identity";
import { memberContext } from "#/analytics/member_context";
import { AppInfo } from "#/core/app_info";
import { savedCountryCode } from "#/core/config/languages";
import { splitLocale } from "#/core/locale_names";
import { logDebug } from "#/core/report/app_log";
import { readDevice } from "#/platform/device";
import { currentLocale } from "#/toolkit/translations";

export type ActionContext = Readonly<Record<string, string | null | undefined>>;

/** What people have looked for last. Flight search and links write it. */
export const searchContext: {
  rsOrigin?: string;
  rsDestination?: string;
  /** The last link that opened the app, encoded. */
  rsDeeplink?: string;
} = {};

let deviceInfo: Promise<ActionContext> | undefined;

/** Asks the phone what it is: once, and actions do without it when it doesn't say. */
export function collectDeviceInfo(): Promise<ActionContext> {
  deviceInfo ??= readDevice().then(describeDevice, (error) => {
    logDebug("The phone doesn't say what it is", error);
    return {};
  });
  return deviceInfo;
}

const describeDevice = (device: Awaited<ReturnType<typeof readDevice>>): ActionContext => ({
  deviceImei: device.identifier,
  deviceName: device.name,
  deviceModel: device.model,
  deviceBrand: device.brand,
  deviceManufacturer: device.manufacturer,
  osName: "huawei",
  osVersion: device.osVersion,
  osLanguage: navigator.language,
  ecid: fetchEdgeEcid(),
});

/** What every action tells of the visit. */
export function visitContext(country = savedCountryCode()): ActionContext {
  return {
    language: splitLocale(currentLocale()).language,
    country,
    userKey: fetchEdgeEcid(),
    ...memberContext.read(),
    ...searchContext,
    appTraceId: AppInfo.installationId,
  };
}
