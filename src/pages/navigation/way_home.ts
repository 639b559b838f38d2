import { appNavigator } from "#/toolkit/navigator";

/**
 * Closes the pages above the home page, then goes on, for what comes from outside and shows a tab. Whoever is booking is asked
 * first.
 */
export function leadHomeFromOutside(goOn: () => void): void {
  const goBack = () => {
    appNavigator.closeUntil("/home");
    goOn();
  };
  if (appNavigator.backToHome) void appNavigator.backToHome(goBack).catch(reportError);
  else goBack();
}
