import { appNavigator } from "#/toolkit/navigator";
import type { PageEntry } from "#/toolkit/stack_entry";
import { MainNavigationCtrl } from "./main_navigation_ctrl";

/** The home page that links lead back to. Should there ever be several, what comes from elsewhere concerns the one on top. */
export const homeInFront = (): PageEntry | undefined =>
  appNavigator.stack.pages.findLast(({ name }) => name === "/home");

export const navigationInFront = (): MainNavigationCtrl | undefined =>
  homeInFront()?.scope.find(MainNavigationCtrl);

export function selectTabInFront(index: number): void {
  navigationInFront()?.tabs.select(index);
}
