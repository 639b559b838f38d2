import { autorun, computed, observable, observableRef } from "mobx";
import * as v from "valibot";
import { trackButtonTap } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { calendarSchedule } from "#/core/store/calendar_schedule";
import { readChosenCountry } from "#/core/store/chosen_country";
import { localEntry } from "#/core/store/local_entry";
import { storeChoice } from "#/core/store/store_choice";
import { ask } from "#/design/base/panels/ask";
import settingsTexts from "#/design/base/texts/phone_settings_built_in_texts";
import {
  buildQuickMenuModules,
  type QuickMenuModule,
  type QuickMenuShortcut,
} from "#/member/features/menu_modules";
import { trackLogoutSuccess } from "#/member/session/auth_events";
import { logout } from "#/member/session/logout";
import { hasSession } from "#/member/session/signed_in";
import { changeMenuCountry, changeMenuLanguage } from "#/pages/locale/menu_locale";
import { openMenuEntry, routeOfLink, sideMenuLink } from "#/pages/menu/open_menu_entry";
import { readDevice } from "#/platform/device";
import { hasPermission, openPermissionSettings } from "#/platform/device_permissions";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, currentLocale, translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { firstMenuLabels, markMenuLabelsSeen, menuItemLabels } from "./menu_labels";
import { refusedInMenu } from "./refused_permissions";
import { logoutModule, settingsModule } from "./settings_modules";

addBuiltInTexts(settingsTexts);

const notificationToggle = localEntry("phone", "notification_toggle", v.boolean());

/** The groups that everybody like the current user has. */
const offeredModules = computed(() => [...buildQuickMenuModules("menuGroups", "side"), settingsModule()]);

// The groups are read ahead, and again after each change, while the phone has nothing else to do: people wait for the menu.
autorun(() => offeredModules.get().map(({ modules }) => firstMenuLabels(modules, new Date())), {
  scheduler: (run) => requestIdleCallback(run),
});

/** A setting that is on or off. */
interface MenuSwitch {
  readonly isOn: boolean;
  /** Whether the phone has the last word on the setting. */
  readonly isStrict?: boolean;
  readonly onChanged: (isOn: boolean) => unknown;
}

/** One visit to the side menu. */
export class SideMenuCtrl extends BaseCtrl {
  /** The key of the module that is open. */
  @observable accessor openModule = "";
  @observableRef accessor chosenCountry = readChosenCountry();
  @observable accessor #reloads = 0;
  @observable accessor isSigningOut = false;
  /** The version of the phone's system. Empty where the phone keeps it to itself. */
  @observable accessor systemVersion = "";
  /** The time by which labels are due or not. */
  readonly now = new Date();
  @observable accessor #calendarSwitch = calendarSchedule.read() ?? false;
  @observable accessor #locationSwitch = false;
  @observable accessor #notificationSwitch = false;
  /** The setting that people have gone to change on the phone. */
  #pendingSettings: "location" | "notification" | undefined;
  /** Whether language or country have changed, so that all pages have to begin anew. */
  #settingsChanged = false;
  readonly #reading = this.latestRun();

  /** Reads the switches, after the menu has come: they aren't in sight at first, and asking a phone takes its time. */
  override onReady(): void {
    this.own(
      afterPicture(() => {
        void this.#readPermissions();
        void this.#readSystemVersion();
      }),
    );
    this.own(onForegroundChange((inForeground) => inForeground && void this.#onReturn()));
  }

  override onBack(): boolean {
    if (this.#settingsChanged) void appNavigator.replaceAll("/home");
    return this.#settingsChanged;
  }

  /** Whether the countries are on their way in another language. */
  get countriesLoading(): boolean {
    return this.#reloads > 0;
  }

  @computed get menuModules(): readonly QuickMenuModule[] {
    // While somebody signs out, the row that says so stays.
    const canSignOut = hasSession() || this.isSigningOut;
    return canSignOut ? [...offeredModules.get(), logoutModule()] : offeredModules.get();
  }

  @computed get socialModules(): readonly QuickMenuModule[] {
    return buildQuickMenuModules("menuSocialGroups", "side");
  }

  /** The setting that an entry's row switches, if any. */
  switchOf(entry: QuickMenuShortcut): MenuSwitch | undefined {
    if (sideMenuLink(entry) !== undefined) return undefined;
    switch (entry.tag) {
      case "/calendar":
        return { isOn: this.#calendarSwitch, onChanged: (isOn) => this.#switchCalendar(isOn) };
      case "/location":
        return {
          isOn: this.#locationSwitch,
          isStrict: true,
          onChanged: () => this.#askForLocationSettings(),
        };
      case "/setting_notification":
        return {
          isOn: this.#notificationSwitch,
          isStrict: true,
          onChanged: () => this.#askForNotificationSettings(),
        };
      default:
        return undefined;
    }
  }

  /** What a tap on an entry does. Nothing for entries that lead nowhere. */
  actionOf(entry: QuickMenuShortcut): (() => unknown) | undefined {
    if (entry.navigate === "") return undefined;
    const link = sideMenuLink(entry);
    if (link === undefined) return entry.tag === "/logout" ? () => this.logout() : undefined;
    return () => this.#open(entry, link);
  }

  async #open(entry: QuickMenuShortcut, link: string): Promise<void> {
    const { id = "", title = "" } = entry;
    if (menuItemLabels(id, this.now).length) void markMenuLabelsSeen(id);
    const route = routeOfLink(link);
    if (route === "/country_setting") await this.#pickCountry(title);
    else if (route === "/language_setting") await this.#pickLanguage(title);
    else await openMenuEntry(entry, "side", this.#settingsChanged);
  }

  async #pickCountry(title: string): Promise<void> {
    trackButtonTap("Language Change Button", "/country_setting");
    const country = await appNavigator.open("/country_setting", { title, is_language: false });
    if (!country) return;
    this.#settingsChanged = true;
    await changeMenuCountry(country).catch((error) => this.#tellFailure(error));
    this.chosenCountry = readChosenCountry();
  }

  async #pickLanguage(title: string): Promise<void> {
    trackButtonTap("Language Change Button", "/language_setting");
    const locale = await appNavigator.open("/language_setting", { title, is_language: true });
    if (!locale) return;
    if (locale !== currentLocale()) this.#settingsChanged = true;
    void this.#changeLanguage(locale);
  }

  /** Changes the language. People can go on in it, whatever becomes of the countries. */
  async #changeLanguage(locale: string): Promise<void> {
    this.#reloads++;
    try {
      await changeMenuLanguage(locale);
    } catch (error) {
      this.#tellFailure(error);
    } finally {
      this.chosenCountry = readChosenCountry();
      this.#reloads--;
    }
  }

  #tellFailure(error: unknown): void {
    reportFailure(error);
    this.showToaster({ message: describeFailure(error).line, type: ToastType.error });
  }

  async logout(): Promise<void> {
    if (this.isSigningOut) return;
    this.isSigningOut = true;
    trackButtonTap("Logout Button", "/menu", { section: "menu" });
    await logout();
    trackLogoutSuccess("/menu", { source_page: "side_menu" });
    this.leadOn(() => appNavigator.replaceAll("/home"), { orLater: true });
  }

  async #switchCalendar(isOn: boolean): Promise<void> {
    this.#calendarSwitch = isOn;
    trackButtonTap(`Calender Button ${isOn}`, "/menu", { section: "menu" });
    if (await storeChoice(calendarSchedule, isOn)) return;
    this.#calendarSwitch = !isOn;
    this.showToaster({ message: translate("error_general"), type: ToastType.error });
  }

  async #askForLocationSettings(): Promise<void> {
    const isWanted = await ask({
      message: translate("permission_request_device_settings_desc"),
      yes: translate("alert_positive"),
      no: translate("alert_negative"),
    });
    if (isWanted) await this.#goToSettings("location");
  }

  async #askForNotificationSettings(): Promise<void> {
    const isWanted = await ask({
      message: translate("alert_prompt_open_notification_setting"),
      yes: translate("alert_ok"),
    });
    if (!isWanted) return;
    // The phone ends an app that loses a permission. So the refusal is noted before, and taken back on return if need be.
    if (this.#notificationSwitch) await refusedInMenu.notification.write(true);
    await this.#goToSettings("notification");
  }

  async #goToSettings(kind: "location" | "notification"): Promise<void> {
    this.#pendingSettings = kind;
    if (await openPermissionSettings(kind === "notification" ? "notifications" : "location")) return;
    this.#pendingSettings = undefined;
    this.showToaster({ message: translate("side_menu_settings_elsewhere"), type: ToastType.neutral });
    await this.#readPermissions();
  }

  async #onReturn(): Promise<void> {
    const before = this.#locationSwitch;
    await this.#readPermissions();
    if (this.#locationSwitch !== before)
      trackButtonTap(`Location Button ${this.#locationSwitch}`, "/menu", { section: "menu" });
  }

  async #readPermissions(): Promise<void> {
    const signal = this.#reading.start();
    const [inUse, always, notifications] = await Promise.all([
      hasPermission("location"),
      hasPermission("background_location"),
      hasPermission("notifications"),
    ]);
    if (signal.aborted) return;
    const location = inUse || always;
    this.#locationSwitch = location;
    this.#notificationSwitch = notifications;
    const pending = this.#pendingSettings;
    this.#pendingSettings = undefined;
    await Promise.all([
      noteRefusal("location", location, pending === "location"),
      noteRefusal("notification", notifications, pending === "notification"),
      notificationToggle.write(notifications),
    ]);
  }

  async #readSystemVersion(): Promise<void> {
    this.systemVersion = (await readDevice()).osVersion;
  }
}

/** Notes what people have refused. What they allow is no longer refused, wherever they have allowed it. */
async function noteRefusal(
  kind: keyof typeof refusedInMenu,
  isAllowed: boolean,
  wasInSettings: boolean,
): Promise<void> {
  const refusal = refusedInMenu[kind];
  if (!isAllowed && wasInSettings) await refusal.write(true);
  else if (isAllowed && refusal.isStored()) await refusal.remove();
}
