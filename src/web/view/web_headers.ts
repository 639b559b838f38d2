import { readAddress } from "#/core/addresses";
import { AppInfo } from "#/core/app_info";
import type { HeaderMap } from "#/platform/web_view_contract";
import { isListed } from "./bridge/who_may_call";

/** What the airline's sites and those that work for it are told of the app. */
const defaultWebHeaders = (): HeaderMap => ({
  "App-Trace-Id": AppInfo.installationId,
  "App-Version": `${AppInfo.version} (${AppInfo.buildNumber})`,
  Platform: AppInfo.platformText,
  CHANNEL: "RODEV",
});

/** An address's origin. Empty for an address without one, such as "data:". */
export const originOf = (address: string): string => readAddress(address)?.origin.replace(/^null$/, "") ?? "";

/** The headers of one web view's requests. Its opener's own, such as "Authorization", go only to the site that it opened. */
export const webHeaders =
  (openedAddress: string, openerHeaders: HeaderMap) =>
  (address: string): HeaderMap => ({
    ...(isListed(address) && defaultWebHeaders()),
    ...(originOf(address) === originOf(openedAddress) && openerHeaders),
  });
