import { resolveResourcePath } from "#/core/assets/resource_kit";
import { settings } from "#/core/settings";
import type { QuickMenuModule, QuickMenuShortcut } from "#/member/features/menu_modules";
import { translate } from "#/toolkit/translations";

/** The settings, which the menu has for everybody. */
export const settingsModule = (): QuickMenuModule => ({
  key: "settings",
  title: translate("side_menu_settings"),
  groupId: "setting",
  modules: [
    page("/language_setting", "side_menu_language", "sm_language_settings.svg"),
    page("/country_setting", "side_menu_country", "sm_country_settings.svg"),
    action("/calendar", "side_menu_calendar", "sm_calendar_settings.svg"),
    action("/location", "side_menu_location", "sm_location_settings.svg"),
    action("/setting_notification", "side_menu_notification", "sm_notifications_settings.svg"),
  ],
});

/** The way out of the account, for whoever is signed in. Without a title, the group's rows are always in sight. */
export const logoutModule = (): QuickMenuModule => ({
  key: "unspecified",
  title: "",
  groupId: "logout",
  modules: [{ title: translate("side_menu_logout"), tag: "/logout" }],
});

const action = (tag: string, title: string, icon: string): QuickMenuShortcut => ({
  title: translate(title),
  icon: resolveResourcePath(icon),
  tag,
});

const page = (route: string, title: string, icon: string): QuickMenuShortcut => ({
  ...action(route, title, icon),
  navigate: settings.webSite + route,
});
