import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { appNavigator } from "#/toolkit/navigator";

/** Tells whether people are still on the page and the tab that they are on now. */
export function placeOfPeople(): () => boolean {
  const page = appNavigator.stack.pages.at(-1);
  const currentTab = () => navigationInFront()?.tabs.currentIndex;
  const tab = currentTab();
  return () => page?.isInFront === true && currentTab() === tab;
}
