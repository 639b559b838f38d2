import { observer } from "mobx-react-lite";
import { BookingExtraServicesLandingCtrl } from "#/booking/extras/landing/booking_extra_services_landing_ctrl";
import { formatTripAmount } from "#/booking/model/trip_cost";
import { BookingPriceBar } from "#/booking/shared/price/booking_price_bar";
import { ExtrasPriceBarTexts } from "#/booking/shared/price/price_bar_sets";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { useCtrl } from "#/toolkit/entry_context";

/** The bar with what is to be paid: everything, or with time to think only the fee for now. */
export const ExtrasPriceBar = observer(function ExtrasPriceBar() {
  const landing = useCtrl(BookingExtraServicesLandingCtrl);
  const { cost, booking, isOpen } = landing;
  const { timeToThink, totalBeforeDiscount } = cost ?? {};
  return (
    <BookingPriceBar
      texts={ExtrasPriceBarTexts}
      session={sessionLocaleOf(booking)}
      priceText={landing.isTotalKnown ? formatTripAmount(cost, cost?.toPayNow) : undefined}
      isToPayNow={timeToThink !== undefined}
      {...(timeToThink
        ? timeToThink.expiry && {
            timeToThink: { balance: formatTripAmount(cost), date: timeToThink.expiry },
          }
        : {
            discountCode: cost?.discountCode,
            subtitle:
              totalBeforeDiscount === undefined ? undefined : formatTripAmount(cost, totalBeforeDiscount),
            subtitleIsStruck: true,
          })}
      action={{
        label: ExtrasPriceBarTexts.priceBarConfirmText(),
        onPress: isOpen ? () => landing.continueFromLanding() : undefined,
      }}
      isBusy={landing.work.current !== undefined}
    />
  );
});
