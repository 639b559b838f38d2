import { onHomeShortcut, setHomeShortcuts } from "#/platform/home_shortcuts";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import type { AppUpkeepCtrl } from "./app_upkeep_ctrl";
import { homeInFront, selectTabInFront } from "./navigation_in_front";
import { BOOK_FLIGHT_TAB, CHECK_IN_TAB, MY_TRIPS_TAB } from "./tab_page";
import { leadHomeFromOutside } from "./way_home";

const shortcuts = [
  { type: "/bookflight_shortcut", title: "shortcut_book_flight", icon: "ic_book_flight" },
  { type: "/checkin_shortcut", title: "shortcut_check_in", icon: "ic_check_in" },
  { type: "/my_trips_shortcut", title: "shortcut_my_trips", icon: "ic_my_trips" },
  { type: "/boardingpass_shortcut", title: "shortcut_boarding_pass", icon: "ic_boarding_pass" },
];

const TABS: Readonly<Record<string, number>> = {
  "/bookflight_shortcut": BOOK_FLIGHT_TAB,
  "/checkin_shortcut": CHECK_IN_TAB,
  "/my_trips_shortcut": MY_TRIPS_TAB,
};

/** The ways into the app from the phone's home screen. */
export class ShortcutsCtrl extends BaseCtrl {
  readonly #upkeep: () => AppUpkeepCtrl;

  constructor(upkeep: () => AppUpkeepCtrl) {
    super();
    this.#upkeep = upkeep;
  }

  override onStart(): void {
    this.own(
      onHomeShortcut((type) => {
        if (homeInFront()?.scope.find(ShortcutsCtrl) === this) this.handleQuickAction(type);
      }),
    );
    const readItems = () =>
      shortcuts.map(({ title, ...shortcut }) => ({ ...shortcut, title: translate(title) }));
    void setHomeShortcuts(readItems());
    this.watch(readItems, (items) => void setHomeShortcuts(items));
  }

  /** Follows a shortcut. A forced update keeps people where they are. */
  handleQuickAction(type: string): void {
    if (this.#upkeep().updatePrompt?.isFlexible === false) return;
    const tab = TABS[type];
    if (tab !== undefined) leadHomeFromOutside(() => selectTabInFront(tab));
    if (type === "/boardingpass_shortcut")
      leadHomeFromOutside(() => {
        void appNavigator.open("/menu");
        void appNavigator.open("/boarding_pass");
      });
  }
}
