import { observer } from "mobx-react-lite";
import { currentBookingState } from "#/booking/engine/current_booking";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { BookingPassengersCtrl } from "#/booking/passengers/step/booking_passengers_ctrl";
import type { WayOn } from "#/booking/passengers/step/rules/ways_on";
import { BookingPriceBar } from "#/booking/shared/price/booking_price_bar";
import { TripSummaryPriceBarTexts } from "#/booking/shared/price/price_bar_sets";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./passenger_price_bar.module.css";

/** The bar with the cost of the trip and the ways on. As long as there is none, it says what is missing. */
export const PassengerPriceBar = observer(function PassengerPriceBar() {
  const step = useCtrl(BookingPassengersCtrl);
  const { missing } = step.form;
  const { main, other } = step.ways;
  const cost = tripCost(currentBookingState());
  const actionOf = (way: WayOn) => ({
    label: translate(way.label),
    onPress: missing ? undefined : () => step.continueFromPassengers(way),
  });
  return (
    <BookingPriceBar
      texts={TripSummaryPriceBarTexts}
      header={missing && <p className={styles.missing}>{missing}</p>}
      priceText={formatTripAmount(cost)}
      subtitle={
        cost?.totalBeforeDiscount === undefined ? undefined : formatTripAmount(cost, cost.totalBeforeDiscount)
      }
      subtitleIsStruck
      discountCode={cost?.discountCode}
      action={actionOf(main)}
      otherAction={other && actionOf(other)}
      isBusy={step.chosenWay !== undefined}
    />
  );
});
