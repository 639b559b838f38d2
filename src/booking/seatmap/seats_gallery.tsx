import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import { orderPayments } from "#/booking/engine/order_payments";
import type { TrialTrip } from "#/booking/entry/booking_example";
import { startBookingWithExtras } from "#/booking/pricedetails/extras_example";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { startOrderWithSeats, trialTrips } from "./seats_example";

/** Last names with which the stand-in airline does something unusual. */
const SPECIAL_NAMES = ["Upstairs", "Together", "Toolate", "Halfway", "Unheard"];

/** Makes an order at the stand-in airline, and opens the seats for it. */
export default observer(function SeatsGallery() {
  const visit = useRef<AbortController>(undefined);
  const [hasOrder, setHasOrder] = useState(false);
  const [failure, setFailure] = useState("");
  useEffect(() => {
    visit.current = new AbortController();
    return () => visit.current?.abort();
  }, []);
  const openSeats = () => void appNavigator.open("/booking_seat_selection", {});
  const begin = async (trip?: TrialTrip, lastName?: string) => {
    await attempt(async () => {
      const { createdOrder = {} } = await startOrderWithSeats(trip, lastName, visit.current?.signal);
      // An order that the app knows goes back to the airline when people leave it for the gallery.
      await orderPayments.forget(createdOrder);
      setHasOrder(true);
      openSeats();
    });
  };
  const beginWithExtras = () =>
    attempt(async () => {
      await startBookingWithExtras(undefined, visit.current?.signal);
      void appNavigator.open("/booking_trip_summary_side_sheet_page", {});
    });
  const attempt = async (run: () => Promise<void>) => {
    setFailure("");
    try {
      await run();
    } catch (error) {
      if (!isAborted(error)) setFailure(describeFailure(error).line);
    }
  };
  return (
    <>
      {failure && <p role="alert">{failure}</p>}
      {hasOrder && <AppSecondaryButton label="The last order again" onPress={openSeats} />}
      {Object.entries(trialTrips).map(([name, trip]) => (
        <AppSecondaryButton key={name} label={name} onPress={() => begin(trip)} />
      ))}
      <AppSecondaryButton label="The price with all extras" onPress={beginWithExtras} />
      {SPECIAL_NAMES.map((name) => (
        <AppSecondaryButton key={name} label={name} onPress={() => begin(undefined, name)} />
      ))}
    </>
  );
});
