import { type AddressParameter, addressParameter, editParameters } from "#/analytics/address_parameters";
import { readAddress } from "#/core/addresses";
import { savedCountryCode } from "#/core/config/languages";
import { tagOfLocale } from "#/core/locale_names";
import { currentLocale } from "#/toolkit/translations";
import { includesHost, type WebConfig } from "./web_config";

/** The web site's names for the app's country and language. It has its own for the Chinese ones. */
function webLocale(): { readonly country: string; readonly language: string } {
  const { language, script } = new Intl.Locale(tagOfLocale(currentLocale()));
  const country = savedCountryCode().toLowerCase();
  return {
    country: country === "hant" ? "hk" : country,
    language: script === "Hant" ? "zh_hk" : language === "zh" ? "zh_CN" : language,
  };
}

/** Has the airline's web pages open in the country and language of the app. Other addresses stay as they are. */
export function rewriteWebUrlForLocale(address: string, { append }: WebConfig, locale = webLocale()): string {
  const host = readAddress(address)?.hostname ?? "";
  if (!append?.enableLanguageRedirection || !includesHost(append.domainWithSubdomain, host)) return address;
  return editParameters(address, (parameters) => {
    const first = ["country", "language"] as const;
    return [
      ...first.flatMap((name) => givenOr(parameters, name, locale[name])),
      ...parameters.filter(({ name }) => !first.some((other) => other === name)),
    ];
  });
}

/** The parameter of a name as the address has it, else with the app's value. */
function givenOr(parameters: readonly AddressParameter[], name: string, value?: string): AddressParameter[] {
  const given = parameters.filter((parameter) => parameter.name === name);
  if (given.length || !value) return given;
  return [addressParameter(name, value)];
}
