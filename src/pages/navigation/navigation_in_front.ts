import { navigator } from "../../toolkit/navigator";
import { MainNavigationCtrl } from "./main_navigation_ctrl";

/** Links may put several "/home" pages on the stack. What comes from elsewhere concerns the one on top. */
export function navigationInFront(): MainNavigationCtrl | undefined {
  const page = navigator.stack.pages.findLast(({ name }) => name === "/home");
  return page?.scope.find(MainNavigationCtrl);
}

export function selectTabInFront(index: number): void {
  navigationInFront()?.tabs.select(index);
}
