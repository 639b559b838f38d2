import { addQuery } from "#/core/addresses";
import { tagOfLocale } from "#/core/locale_names";
import { settings } from "#/core/settings";
import { CHECK_IN_TAB, tabs } from "#/pages/navigation/tab_page";
import { appNavigator } from "#/toolkit/navigator";
import { currentLocale, translate } from "#/toolkit/translations";

/** A hosted page of the gateway, which leads on. */
const WEB_CHECK_IN = `${settings.memberSite}/refx/vavo/redirection`;

/** `identifier` is a booking reference or the number of an e-ticket. */
const buildWebCheckInUrl = (identifier: string, lastName: string): string =>
  addQuery(WEB_CHECK_IN, {
    lang: tagOfLocale(currentLocale()),
    identifier,
    lastName: lastName.trim(),
    embedded: true,
  });

/** The airline's own check-in pages, for bookings and people that the app can't check in itself. */
export function openWebCheckIn(identifier: string, lastName: string): void {
  void appNavigator.open("/webview", {
    title: translate("check_in_title"),
    url: buildWebCheckInUrl(identifier, lastName),
    confirmClose: true,
    injectJSOnLoadStop: true,
    skipFirstHistory: true,
    enableLegacyBridge: true,
    "aep-content": tabs[CHECK_IN_TAB].section,
  });
}
