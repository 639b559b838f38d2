import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { globalActions } from "#/core/global_actions";
import { reportFailure } from "#/core/http/api_error";
import { ask } from "#/design/base/panels/ask";
import { DeleteMenu } from "#/design/base/panels/delete_menu";
import { SessionManager } from "#/member/session/session_manager";
import { copyText } from "#/platform/clipboard";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { passesOfTrip } from "#/trips/rules/passes_by_trip";
import { holdOf } from "#/trips/rules/trip_now";
import { deleteStoredTrip } from "#/trips/store/delete_trip";
import { latestTripsChange, TripsChange } from "#/trips/store/trips_change";
import { wantsToPay } from "./paid_already";
import type { TripEntry } from "./trip_lists";
import { type MyTripTabType, trackTripTap } from "./trip_tracking";

const nameOn = ([, trip]: TripEntry): string => trip.lastName ?? SessionManager.profile.lastName ?? "";

/** Opens the page on which people change their booking, and pay for it, too. It tells everybody when they are back. */
export async function openManageBooking(trip: TripEntry): Promise<void> {
  trackTripTap("Manage Booking", "upcoming");
  if (holdOf(trip[1]) && !(await wantsToPay(trip))) return;
  void appNavigator.open("/manage_booking", { pnrOrEticket: trip[0], lastName: nameOn(trip) });
}

export async function checkInForTrip(
  trip: TripEntry,
  name: "Manage Check In" | "Check in for trip",
): Promise<void> {
  trackTripTap(name, "upcoming");
  await globalActions["upgrade:callOffers"]?.(trip[0], nameOn(trip), undefined, true);
}

export function openBoardingPasses([reference, trip]: TripEntry, passes: readonly BoardingPassGroup[]): void {
  trackTripTap("Boarding Pass for trip", "upcoming");
  const refxBoardingPassData = passesOfTrip(passes, reference, trip);
  void appNavigator.open("/boarding_pass_details_page", { refxBoardingPassData });
}

export async function copyReference([reference]: TripEntry, tab: MyTripTabType): Promise<void> {
  trackTripTap("Copy trip PNR", tab);
  try {
    await copyText(reference);
    showToaster({ message: translate("copied_desc"), type: ToastType.success });
  } catch {
    showToaster({ message: translate("error_general"), type: ToastType.error });
  }
}

/** Asks what else to do with a trip. So far, it can only be deleted. */
export async function openMoreActions(trip: TripEntry, tab: MyTripTabType): Promise<void> {
  trackTripTap("More action for trip", tab);
  const wantsDeletion = await showSheet<true>(
    (close) => <DeleteMenu label={ownText`delete ${trip[0]}`} onDelete={() => close(true)} />,
    { label: ownText`More` },
  );
  if (!wantsDeletion) return;
  const isSure = await ask({
    title: translate("alert_confirmation"),
    message: translate("delete_general"),
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
  });
  if (isSure) await deleteTrip(trip, tab);
}

async function deleteTrip(trip: TripEntry, tab: MyTripTabType): Promise<void> {
  trackTripTap("Delete trip", tab);
  try {
    await deleteStoredTrip(trip[0], nameOn(trip));
    latestTripsChange.set(new TripsChange("/my_trips"));
  } catch (failure) {
    reportFailure(failure);
    showToaster({ message: translate("error_general"), type: ToastType.error });
  }
}
