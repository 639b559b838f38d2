import analyticsStep from "#/analytics/analytics_step";
import { storedAccessControl } from "#/core/config/access_control";
import { updateConfig } from "#/core/config/config_updater";
import { linkRouter } from "#/core/link_target";
import { loadPackageInfoAndInstallId } from "#/core/package_info";
import { startMemberSession } from "#/member/session/session_start";
import { localeRoutes } from "#/pages/locale/locale_routes";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { emptyPages, startAt } from "#/toolkit/testing";
import { desk } from "#standin/core/desk_client";
import { menuRoutes } from "./menu_routes";
import { routeOfLink } from "./open_menu_entry";
import { shortcutOrder } from "./shortcuts/home_shortcuts";
import { seenLabels } from "./side/menu_labels";

const others = ["/login", "/boarding_pass", "/webview", "/zqvoucher", "/zqvoucher_new"];
const all = [...navigationRoutes, ...menuRoutes, ...localeRoutes, ...emptyPages(...others)];

/** The app after its start, with these switches at the airline. For tests. */
export async function beginAnew(switches: Parameters<typeof desk.switch>[0] = {}): Promise<void> {
  await desk.switch(switches);
  await loadPackageInfoAndInstallId();
  await analyticsStep.run();
  await startMemberSession();
  await Promise.all([storedAccessControl, shortcutOrder, seenLabels].map((entry) => entry.remove()));
  await updateConfig({ isStrict: true });
}

/** Opens the home page with its menus. The pages behind most entries are empty ones. For tests. */
export async function goHome(): Promise<void> {
  linkRouter.open = async (link, { tabRoutes = [], onTabRoute } = {}) => {
    const tab = tabRoutes.indexOf(routeOfLink(link));
    if (tab >= 0) onTabRoute?.(tab, {});
    else await appNavigator.open(routeOfLink(link) as RouteName);
  };
  await startAt("/home", all);
}
