import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackBackButton } from "#/analytics/tracking";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { clearClientOfficeId } from "#/checkin/service/office_id";
import { ask } from "#/design/base/panels/ask";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";

const JOURNEYS = "/check_in_journey_selection";

export const askToLeaveCheckIn = (): Promise<boolean | undefined> =>
  ask({
    title: translate("alert_confirmation"),
    message: translate("alert_prompt_close_check_in"),
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
  });

/** Asks people whether they want to leave, and leads them out. The close button of every page of check-in does so. */
export async function confirmLeaveCheckIn(): Promise<void> {
  const route = appNavigator.currentRouteName;
  if (!(await askToLeaveCheckIn())) return trackCheckInAction("Dismiss Dialog", route);
  clearClientOfficeId();
  trackBackButton(route, CHECK_IN_SITE_SECTION);
  if (appNavigator.stack.pages.some(({ name }) => name === JOURNEYS)) appNavigator.closeUntil(JOURNEYS);
  else void appNavigator.replaceAll("/pre_launch");
}
