import { observer } from "mobx-react-lite";
import { BookingExtraServicesLandingCtrl } from "#/booking/extras/landing/booking_extra_services_landing_ctrl";
import { formatBookingAmount } from "#/booking/model/amounts";
import { currencyDecimals } from "#/booking/model/order_facts";
import type { TimeToThinkSelection } from "#/booking/model/payment_choices";
import { formatDeadline } from "#/booking/shared/price/price_bar_sets";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./book_now_pay_later_card.module.css";

/** The card of a hold: for a fee, people can keep their booking and pay for it later. */
export const BookNowPayLaterCard = observer(function BookNowPayLaterCard({
  hold,
}: {
  hold: TimeToThinkSelection;
}) {
  const landing = useCtrl(BookingExtraServicesLandingCtrl);
  const { booking } = landing;
  const { total, currencyCode: currency, expiry } = hold;
  const { orderDetails, servicesCatalogue } = booking;
  const decimals = currencyDecimals(currency, servicesCatalogue?.dictionaries, orderDetails?.dictionaries);
  const label = translate("booking_need_time_to_think");
  return (
    <section className={styles.section}>
      <h2>{translate("booking_book_now_pay_later")}</h2>
      <div className={styles.card}>
        <div className={styles.choice}>
          <span>{label}</span>
          <ToggleSwitch
            label={label}
            initialValue={booking.timeToThinkChoice !== undefined}
            onChanged={(isOn) => landing.setTimeToThink(isOn)}
          />
        </div>
        {expiry && (
          <p>
            {translate("booking_hold_booking_until", {
              date: formatDeadline(expiry, sessionLocaleOf(booking)),
            })}
          </p>
        )}
        {total !== undefined && (
          <p className={styles.price}>+ {formatBookingAmount(total, decimals, { currency })}</p>
        )}
      </div>
    </section>
  );
});
