import type { PageModule } from "#/toolkit/routes";

/**
 * A page that lives behind one of the tabs, in a file ending in `_tab.ts`. Its module is like that of a route's page; its
 * controllers live as long as the main navigation.
 */
export interface TabPage {
  readonly route: TabRoute;
  readonly load: () => Promise<PageModule>;
}

export type TabRoute = (typeof tabs)[number]["route"];

/** The tabs in their order, which others know by numbers. To the airline's web pages, each goes by its section. */
export const tabs = [
  { route: "/home", label: "nav_bar_home", icon: "home", section: "home" },
  { route: "/check_in", label: "nav_bar_checkin", icon: "checkin", section: "check in" },
  { route: "/book_flight", label: "nav_bar_bookflight", icon: undefined, section: "book flight" },
  { route: "/my_trips", label: "nav_bar_my_trips", icon: "my_trips", section: "my trips" },
  { route: "/profile", label: "nav_bar_my_pelora", icon: "pelora", section: "pelora summary" },
] as const;

export const HOME_TAB = 0;
export const CHECK_IN_TAB = 1;
export const BOOK_FLIGHT_TAB = 2;
export const MY_TRIPS_TAB = 3;
export const PROFILE_TAB = 4;
