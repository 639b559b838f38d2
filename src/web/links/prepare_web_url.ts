import { appendAdobeUrlVariables } from "#/analytics/url_variables";
import { rewriteWebUrlForLocale } from "./locale_parameters";
import { readWebConfig } from "./web_config";

/** Adds to an address what its site should know: the app's country and language, the app and the visitor. */
export const prepareWebUrl = (address: string): string =>
  appendAdobeUrlVariables(rewriteWebUrlForLocale(address, readWebConfig()));
