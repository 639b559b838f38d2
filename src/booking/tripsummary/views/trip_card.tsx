import { observer } from "mobx-react-lite";
import type { AirBound } from "#/booking/model/air_bound";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { formatTripAmount } from "#/booking/model/trip_cost";
import { LinkRow } from "#/booking/shared/cards/link_row";
import { fareFamilyName } from "#/booking/shared/flights/fare_family_name";
import { formatSessionDate } from "#/booking/shared/flights/session_dates";
import { DiscountBadge } from "#/booking/shared/price/price_badge";
import { TripSummaryPriceBarTexts } from "#/booking/shared/price/price_bar_sets";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { BookingTripSummaryCtrl } from "#/booking/tripsummary/booking_trip_summary_ctrl";
import { passengerCountText } from "#/booking/tripsummary/rules/trip_facts";
import {
  openBookedFlights,
  openExtraServices,
  openPassengerContact,
  openPriceDetails,
} from "#/booking/tripsummary/trip_summary_ways";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { formatTripDuration, stopsText } from "#/travel/flights/flight_texts";
import styles from "./trip_card.module.css";

/** The card of a trip: what it costs, where it leads, who travels and with which extras. Each part opens to all about it. */
export const TripCard = observer(function TripCard() {
  const summary = useCtrl(BookingTripSummaryCtrl);
  const { data } = summary.booking.orderDetails ?? {};
  return (
    <div className={styles.card}>
      <Price />
      <section>
        <LinkRow onTap={() => openBookedFlights(summary.booking)}>
          <span className={styles.words}>{translate("booking_trip_detail")}</span>
        </LinkRow>
        <ul className={styles.bounds}>
          {data?.airBounds.map((bound, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a bound is its place
            <Bound key={place} bound={bound} />
          ))}
        </ul>
      </section>
      <section>
        <LinkRow onTap={() => openPassengerContact(summary.booking)}>
          <span className={styles.words}>
            {translate("booking_passenger_contact_details")}
            <span className={styles.detail}>{passengerCountText(data ?? {})}</span>
          </span>
        </LinkRow>
      </section>
      <Extras />
    </div>
  );
});

const Price = observer(function Price() {
  const summary = useCtrl(BookingTripSummaryCtrl);
  const { cost, booking } = summary;
  const { timeToThink, discountCode, totalBeforeDiscount } = cost ?? {};
  return (
    <section>
      {timeToThink &&
        TripSummaryPriceBarTexts.timeToThinkNotice(
          formatTripAmount(cost),
          timeToThink.expiry,
          sessionLocaleOf(booking),
        )}
      <p className={styles.line}>
        <span>
          {translate(timeToThink ? "booking_bottom_sheet_price_to_pay_now" : "booking_total_price")}
        </span>
        {!timeToThink && discountCode && <DiscountBadge code={discountCode} />}
      </p>
      {!timeToThink && totalBeforeDiscount !== undefined && (
        <s className={styles.before}>{formatTripAmount(cost, totalBeforeDiscount)}</s>
      )}
      <LinkRow onTap={() => openPriceDetails(booking)}>
        <span className={styles.total}>{formatTripAmount(cost, cost?.toPayNow)}</span>
      </LinkRow>
    </section>
  );
});

/** The line about the extras. The insurance counts, too, but the list of extras has only what the order holds. */
const Extras = observer(function Extras() {
  const summary = useCtrl(BookingTripSummaryCtrl);
  const { booking, cost, extraServiceCategories } = summary;
  const { selectedInsuranceOfferId } = summary.choices;
  if (!extraServiceCategories && !selectedInsuranceOfferId) return null;
  const fee = cost?.timeToThink ? cost.toPayNow : 0;
  const line = (
    <>
      {translate("booking_extra_services")}
      <span className={styles.amount}>{formatTripAmount(cost, (cost?.extras ?? 0) + fee)}</span>
    </>
  );
  return (
    <section>
      {extraServiceCategories ? (
        <LinkRow onTap={() => openExtraServices(booking)}>
          <span className={styles.extras}>{line}</span>
        </LinkRow>
      ) : (
        <p className={styles.extras}>{line}</p>
      )}
    </section>
  );
});

/** The line of a direction: "QVZ to LHR", when, for how long and for which fare. */
const Bound = observer(function Bound({ bound }: { bound: AirBound }) {
  const { booking } = useCtrl(BookingTripSummaryCtrl);
  const { flights = [], originLocationCode, destinationLocationCode, duration = 0 } = bound;
  const [first] = flights;
  const { departure } = findDictionaryFlight(booking.orderDetails ?? {}, first?.id ?? "") ?? {};
  const families = booking.fareAttributes?.fareFamilies;
  const facts = [
    ...(flights.length > 1 ? [stopsText(flights.length - 1)] : []),
    formatTripDuration(duration),
    fareFamilyName(
      first?.fareFamilyCode ?? bound.fareFamilyCode,
      families,
      booking.orderDetails?.dictionaries,
    ),
  ];
  return (
    <li>
      <span className={styles.way}>
        <span>
          <b>{originLocationCode}</b> {translate("booking_to")} <b>{destinationLocationCode}</b>
        </span>
        <span>
          {formatSessionDate(
            departure?.dateTime,
            sessionLocaleOf(booking),
            "booking_date_format_trip_details",
            "E, dd MMM yyyy | HH:mm",
          )}
        </span>
      </span>
      <span className={styles.facts}>{facts.filter(Boolean).join(" . ")}</span>
    </li>
  );
});
