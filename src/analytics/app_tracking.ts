import { AnalyticsLinkType, trackBackButton, trackError, trackLinkClick } from "./tracking";

/** Reports that people have left a web page in the app by a link or a button. */
export function trackAppLink(
  route: string,
  label: string,
  { leavesApp = false, withBackButton = false } = {},
): void {
  if (withBackButton) trackBackButton(route);
  trackLinkClick(route, label, leavesApp ? AnalyticsLinkType.outsideApp : AnalyticsLinkType.withinApp);
}

/** Reports an error, either shown to people or one that only a service has noticed. */
export function trackAppError(
  route: string,
  { message = "", code, isShown = false }: { message?: string; code?: string; isShown?: boolean },
): void {
  trackError(route, message, isShown ? "UI Error" : "Api Tag", { errorCode: code });
}
