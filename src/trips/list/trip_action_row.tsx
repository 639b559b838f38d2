import { memo, type ReactElement } from "react";
import { type Press, usePress } from "#/design/base/buttons/use_press";
import { translate } from "#/toolkit/translations";
import { holdOf, type TripState } from "#/trips/rules/trip_now";
import styles from "./trip_action_row.module.css";
import { checkInForTrip, openManageBooking } from "./trip_actions";
import type { TripEntry } from "./trip_lists";

/** What people can do with a coming trip: in the card, or in the band below it. */
export function drawTripActions(
  entry: TripEntry,
  state: TripState | undefined,
  { inBand = false } = {},
): ReactElement {
  const [, trip] = entry;
  return (
    <div className={styles.row} data-in-band={inBand}>
      <TripActionButton
        label={translate(holdOf(trip) ? "my_trip_pay_now" : "my_trips_manage_booking_title")}
        onTap={() => openManageBooking(entry)}
      />
      {state?.isCheckInOpen && !state.isEverybodyIn && (
        <TripActionButton
          label={translate(inBand ? "check_in_title" : "my_trips_manage_check_in")}
          onTap={() => checkInForTrip(entry, inBand ? "Check in for trip" : "Manage Check In")}
        />
      )}
    </div>
  );
}

export const TripActionButton = memo(function TripActionButton(button: { label: string; onTap: Press }) {
  const { busy, press } = usePress(button.onTap);
  return (
    <button type="button" className={styles.action} aria-disabled={busy || undefined} onClick={press}>
      {button.label}
    </button>
  );
});
