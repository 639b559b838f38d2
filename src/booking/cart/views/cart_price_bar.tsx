import { observer } from "mobx-react-lite";
import { CartCtrl } from "#/booking/cart/cart_ctrl";
import type { NextStep } from "#/booking/cart/rules/what_is_missing";
import { formatTripAmount } from "#/booking/model/trip_cost";
import { missingSeatText } from "#/booking/shared/extras/missing_seat_text";
import { BookingPriceBar } from "#/booking/shared/price/booking_price_bar";
import { CartPriceBarTexts } from "#/booking/shared/price/price_bar_sets";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { missingFlightTexts } from "./missing_flight";

/** The price of the whole trip, and the way on to what is missing. */
export const CartPriceBar = observer(function CartPriceBar() {
  const cart = useCtrl(CartCtrl);
  const { booking, cost, work } = cart;
  const isOnHold = cost?.timeToThink !== undefined;
  const { action, otherAction } = waysOn(cart, cart.next);
  return (
    <BookingPriceBar
      texts={CartPriceBarTexts}
      header={
        cart.next.step === "extras" && (
          <NoticeBox type={NoticeType.info} message={missingSeatText(booking.orderDetails?.data) ?? ""} />
        )
      }
      session={sessionLocaleOf(booking)}
      isToPayNow={isOnHold}
      priceText={cart.totalText}
      subtitle={
        cost?.totalBeforeDiscount === undefined || isOnHold
          ? undefined
          : formatTripAmount(cost, cost.totalBeforeDiscount)
      }
      subtitleIsStruck
      discountCode={cost?.discountCode}
      timeToThink={isOnHold ? { balance: formatTripAmount(cost), date: cost.timeToThink.expiry } : undefined}
      action={action}
      otherAction={otherAction}
      hasButtonsBelow
      isBusy={work.current === "to extras" || work.current === "to payment"}
    />
  );
});

function waysOn(cart: CartCtrl, next: NextStep) {
  const pay = {
    label: translate("booking_cart_button_review_and_pay"),
    onPress: () => cart.reviewAndPay(),
  };
  const extras = { label: translate("booking_cart_button_to_extras"), onPress: () => cart.goToExtras() };
  switch (next.step) {
    case "flight":
      return {
        action: {
          label: missingFlightTexts(cart.booking.entryRequest.search, next.itineraryIndex).button,
          onPress: () => cart.selectFlight(next.itineraryIndex),
        },
      };
    case "passengers":
      return {
        action: {
          label: translate("booking_cart_button_fill_passenger_details"),
          onPress: () => cart.fillPassengerDetails(),
        },
      };
    case "extras or payment":
      return { action: extras, otherAction: pay };
    case "extras":
      return { action: extras };
    case "payment":
      return { action: pay };
  }
}
