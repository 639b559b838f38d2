import { appendAdobeUrlVariables } from "#/analytics/url_variables";
import { isListed } from "#/web/view/bridge/who_may_call";
import { isInternalDomain } from "./external_domain";
import { rewriteWebUrlForLocale } from "./locale_parameters";
import { readWebConfig } from "./web_config";

/**
 * Adds to an address what its site should know: the app's country and language, the app and the visitor. By these, sites can tell
 * people again for years, so only those that the airline works with get them.
 */
export function prepareWebUrl(address: string): string {
  const config = readWebConfig();
  const local = rewriteWebUrlForLocale(address, config);
  const isKnown = isListed(address) || isInternalDomain(address, config.domains?.internal ?? []);
  return isKnown ? appendAdobeUrlVariables(local) : local;
}
