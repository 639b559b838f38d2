import { addressParameter, decodeParameter, editParameters } from "#/analytics/address_parameters";
import { appVersionText } from "#/analytics/app_version_text";
import { readUrlVariables } from "#/analytics/edge/edge_identity";
import { rewriteWebUrlForLocale } from "./locale_parameters";
import { readWebConfig } from "./web_config";

/** Adds to an address what its site should know: the app's country and language, the app and the visitor. */
export const prepareWebUrl = (address: string): string =>
  appendAdobeUrlVariables(rewriteWebUrlForLocale(address, readWebConfig()));

/** Lets the web site go on counting the same visit. */
export function appendAdobeUrlVariables(address: string): string {
  const [name = "", value = ""] = readUrlVariables().split("=");
  const added = [
    ["adobe_app_id", appVersionText()],
    [name, decodeParameter(value)],
  ] as const;
  const present = added.filter(([, text]) => text).map(([key, text]) => addressParameter(key, text));
  return editParameters(address, (parameters) => [
    ...parameters.filter((parameter) => !present.some((other) => other.name === parameter.name)),
    ...present,
  ]);
}
