import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { currentBookingState } from "#/booking/engine/current_booking";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { LARGE_TRIP, startBookingWithExtras } from "#/booking/pricedetails/extras_example";
import { startOrderWithSeats, trialTrips } from "#/booking/seatmap/seats_example";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";

/** Last names with which the stand-in airline does something unusual. */
const SPECIAL_NAMES = ["Offmenu", "Unbundled", "Unserved", "Halfway", "Unadded", "Changed"];

const orders: Readonly<Record<string, (signal: AbortSignal) => Promise<unknown>>> = {
  "Nothing yet": (signal) => startOrderWithSeats(undefined, "Marsh", signal),
  "Some of everything": (signal) => startBookingWithExtras(undefined, signal),
  "Business class": (signal) => startOrderWithSeats(trialTrips["Business class"], "Marsh", signal),
  "Nine travellers on four flights": (signal) => startOrderWithSeats(LARGE_TRIP, "Marsh", signal),
  "Nine travellers from Kelvara": (signal) =>
    startOrderWithSeats(trialTrips["Nine travellers"], "Marsh", signal),
  "With a partner's flight": (signal) =>
    startOrderWithSeats(trialTrips["With a partner's flight"], "Marsh", signal),
  ...Object.fromEntries(
    SPECIAL_NAMES.map((name) => [
      name,
      (signal: AbortSignal) => startOrderWithSeats(undefined, name, signal),
    ]),
  ),
};

/** Makes an order at the stand-in airline, for which people can then open the extras and their summary. */
export default observer(function ExtrasGallery() {
  const visit = useRef<AbortController>(undefined);
  const [hasOrder, setHasOrder] = useState(false);
  const [failure, setFailure] = useState("");
  useEffect(() => {
    visit.current = new AbortController();
    return () => visit.current?.abort();
  }, []);
  const openExtras = () => void appNavigator.open("/booking_extra_services_landing_page", {});
  const openSummary = () => {
    const booking = currentBookingState();
    if (!booking.orderDetails) return;
    void appNavigator.open("/extra_service_trip_summary_page", {
      orderDetailResponse: booking.orderDetails,
      fareFreezeExpiryTime: booking.timeToThinkChoice?.expiry,
      fareFreezePayBalance: formatTripAmount(tripCost(booking)),
    });
  };
  const begin = async (make: (signal: AbortSignal) => Promise<unknown>) => {
    setFailure("");
    setHasOrder(false);
    try {
      await make(visit.current?.signal ?? new AbortController().signal);
      // The pages before the extras load these ahead, too: whoever goes on waits for neither.
      await Promise.all([
        appNavigator.fetchAhead("/booking_extra_services_landing_page"),
        loadExtraServiceConfig(currentBookingState()),
      ]);
      setHasOrder(true);
    } catch (error) {
      if (!isAborted(error)) setFailure(describeFailure(error).line);
    }
  };
  return (
    <>
      {failure && <p role="alert">{failure}</p>}
      {hasOrder && (
        <>
          <p>It costs {formatTripAmount(tripCost(currentBookingState()))}.</p>
          <AppSecondaryButton label="Open the extras" onPress={openExtras} />
          <AppSecondaryButton label="Open their summary" onPress={openSummary} />
        </>
      )}
      {Object.entries(orders).map(([name, make]) => (
        <AppSecondaryButton key={name} label={name} onPress={() => begin(make)} />
      ))}
    </>
  );
});
