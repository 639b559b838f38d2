import { beforeEach, vi } from "vitest";
import { cdp, page } from "vitest/browser";
import { updateBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { orderPayments } from "#/booking/engine/order_payments";
import { checkInPayments } from "#/checkin/extras/payment/check_in_payments";
import { restoreAccessControl } from "#/core/config/access_control";
import { memberTokens } from "#/core/http/member_tokens";
import { loadLocalSettings, removeLocalKeys } from "#/core/store/local_settings";
import { memoryCacheRemove } from "#/core/store/memory_cache";
import { deleteSecureBoxes, hasSecureBoxes } from "#/core/store/secure_store";
import { pointPayments } from "#/loyalty/points/calls/point_payments";
import { logout } from "#/member/session/logout";
import { SessionManager } from "#/member/session/session_manager";
import { writePreference } from "#/platform/preferences";
import { setMinuteClock } from "#/toolkit/minute_clock";
import { appNavigator } from "#/toolkit/navigator";
import { finishQuietWork } from "#/toolkit/quiet_work";
import { appScope } from "#/toolkit/scope";
import { forgetToasts } from "#/toolkit/toaster";
import { setLocale } from "#/toolkit/translations";
import { flightStatuses } from "#/trips/store/flight_statuses";
import { updateTrips } from "#/trips/store/trips_store";
import { endTabPause } from "#/web/links/custom_tabs";
import { desk } from "#standin/core/desk_client";

// Each test begins on a new phone, in an app that has just started, and with an airline that knows nobody yet.

await loadSettings();
beforeEach(async () => {
  await layBack();
  endPages();
  appScope.close();
  forgetToasts();
  endTabPause();
  finishQuietWork();
  if (memberTokens.auth || Object.keys(SessionManager.profile).length) await logout();
  await desk.reset();
  // What the app was still asking about those payments has no answer any more.
  for (const payments of [orderPayments, pointPayments, checkInPayments]) await payments.forgetAll();
  flightStatuses.clear();
  if (await hasSecureBoxes("")) await emptySecureStore();
  memoryCacheRemove("");
  await removeLocalKeys("");
  await loadSettings();
});

/** Lays the phone back as it was: a test may have turned it, enlarged its type, or changed its clock or language. */
async function layBack(): Promise<void> {
  vi.useRealTimers();
  setMinuteClock();
  document.documentElement.style.fontSize = "";
  setLocale("en_GB");
  if (innerWidth !== 390 || innerHeight !== 844) await page.viewport(390, 844);
  // Behind a tab of the browser, a page hardly draws anything.
  await cdp().send("Page.bringToFront");
}

/** Ends all pages, or they would hear of the next sign-in, ask the airline for more, and store it. */
function endPages(): void {
  const { stack } = appNavigator;
  stack.keep([]);
  for (const entry of stack.drawn) stack.arrived(entry);
  stack.closeGone();
}

/** Empties the secure store. What follows trips and passes hears of it. */
async function emptySecureStore(): Promise<void> {
  await updateTrips((trips) => trips.clear());
  await updateBoardingPasses(() => []);
  await deleteSecureBoxes("");
}

/** Loads the settings of somebody who has been here before: at the first visit, questions and a tour lie over the home page. */
async function loadSettings(): Promise<void> {
  for (const key of ["forground_location_permission_popup", "location_permission_popup", "onboarding_status"])
    await writePreference(key, "flag:true");
  await loadLocalSettings();
  restoreAccessControl();
}
