import { AppInfo } from "#/core/app_info";
import { tagOfLocale } from "#/core/locale_names";
import { currentLocale } from "#/toolkit/translations";

/**
 * The parameters by which analytics knows this visitor. They are asked for once, at the start; airline services and web pages
 * get them along.
 */
export const webIdentityParams: { adobe_mc?: string; location_hint?: string } = {};

export interface ApiHeaderOptions {
  readonly subscriptionKey?: string;
  /** The language to ask in, if not the app's own. */
  readonly language?: string;
  readonly withDeviceId?: boolean;
  readonly targetEnv?: string | undefined;
  /** The whole value of the header, for example "Bearer " and a token. */
  readonly authorization?: string;
}

/** The headers that every call to the airline carries. */
export function buildApiHeaders(options: ApiHeaderOptions = {}): Record<string, string> {
  const { subscriptionKey, language, withDeviceId, targetEnv, authorization } = options;
  return {
    ...(webIdentityParams.adobe_mc && { adobe_mc: webIdentityParams.adobe_mc }),
    ...(webIdentityParams.location_hint && { location_hint: webIdentityParams.location_hint }),
    ...(subscriptionKey && { "Ocp-Apim-Subscription-Key": subscriptionKey }),
    "App-Version": `${AppInfo.version} (${AppInfo.buildNumber})`,
    "App-Trace-Id": AppInfo.installationId,
    Platform: AppInfo.platformText,
    "Accept-Language": language ?? tagOfLocale(currentLocale()),
    "Api-Version": "v1",
    ...(authorization !== undefined && { Authorization: authorization }),
    ...(withDeviceId && { "Device-Id": AppInfo.installationId }),
    ...(targetEnv !== undefined && { "Target-Env": targetEnv }),
  };
}
