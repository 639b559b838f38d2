import { appNavigator } from "#/toolkit/navigator";

/** Asks people first who would lose something, such as their booking. Filled by the router of links. */
export const beforeHome: { confirm?: (goHome: () => void) => Promise<void> } = {};

/** For what comes from outside and shows a tab: closes the pages above the home page, then goes on. */
export function leadHomeFromOutside(goOn: () => void): void {
  const goHome = () => {
    appNavigator.closeUntil("/home");
    goOn();
  };
  if (beforeHome.confirm) void beforeHome.confirm(goHome).catch(reportError);
  else goHome();
}
