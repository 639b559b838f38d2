import { trackButtonTap } from "#/analytics/tracking";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

export const MyTripTabType = enumeration("MyTripTabType", "upcoming", "past");
export type MyTripTabType = ValueOf<typeof MyTripTabType>;

/** A tap on My Trips, or on the tab itself. */
export function trackTripTap(name: string | undefined, tab: MyTripTabType): void {
  const label = `${tab} trips`;
  trackButtonTap(name ?? label, "/my_trips", { subSection: label });
}
