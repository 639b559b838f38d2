import { observer } from "mobx-react-lite";
import { formatTripAmount } from "#/booking/model/trip_cost";
import { BookingPriceBar } from "#/booking/shared/price/booking_price_bar";
import { TripSummaryPriceBarTexts } from "#/booking/shared/price/price_bar_sets";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { BookingTripSummaryCtrl } from "#/booking/tripsummary/booking_trip_summary_ctrl";
import { useCtrl } from "#/toolkit/entry_context";

/** The bar with what is to be paid now, and the way to it. */
export const TripSummaryPriceBar = observer(function TripSummaryPriceBar() {
  const summary = useCtrl(BookingTripSummaryCtrl);
  const { cost, booking, choices } = summary;
  const { timeToThink, totalBeforeDiscount } = cost ?? {};
  return (
    <BookingPriceBar
      texts={TripSummaryPriceBarTexts}
      session={sessionLocaleOf(booking)}
      priceText={formatTripAmount(cost, cost?.toPayNow)}
      isToPayNow={timeToThink !== undefined}
      {...(timeToThink
        ? { timeToThink: { balance: formatTripAmount(cost), date: timeToThink.expiry } }
        : {
            discountCode: cost?.discountCode,
            subtitle:
              totalBeforeDiscount === undefined ? undefined : formatTripAmount(cost, totalBeforeDiscount),
            subtitleIsStruck: true,
          })}
      action={{
        label: TripSummaryPriceBarTexts.priceBarConfirmText(),
        onPress: choices.areComplete ? () => summary.continueToPayment() : undefined,
      }}
      isBusy={summary.work.current === "to payment"}
    />
  );
});
