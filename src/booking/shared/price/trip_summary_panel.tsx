import { observer } from "mobx-react-lite";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { AirBound } from "#/booking/model/air_bound";
import { cardFeeOf, findDictionaryFlight } from "#/booking/model/order_facts";
import type { DetailedPrice } from "#/booking/model/prices";
import { formatTripAmount, pricesByPassengerType, type TripCost, tripCost } from "#/booking/model/trip_cost";
import { LinkRow } from "#/booking/shared/cards/link_row";
import texts from "#/booking/shared/extras/extras_built_in_texts";
import { boundRoute } from "#/booking/shared/flights/bound_route";
import { buildFlightDetailsData, type FlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { openTripDetails } from "#/booking/shared/flights/open_trip_details";
import { formatAirportTime, formatSessionDate } from "#/booking/shared/flights/session_dates";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { signedDays } from "#/core/dates/day_marker";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import type { PassengerType } from "#/travel/lists/passenger_types";
import { DiscountBadge } from "./price_badge";
import { TripSummaryPriceBarTexts } from "./price_bar_sets";
import { PriceLine } from "./price_line";
import styles from "./trip_summary_panel.module.css";

addBuiltInTexts(texts);

interface Props {
  booking: BookingStateDataProvider;
  /** The route of the page that shows the panel, for the airline's reports. */
  route: string;
  /** The cost as the page has it, if that isn't in the currency in which people pay. */
  cost?: TripCost | undefined;
}

/** Where people fly, and what that costs: what the price panel of a booking page opens to. */
export const TripSummaryPanel = observer(function TripSummaryPanel({
  booking,
  route,
  cost = tripCost(booking),
}: Props) {
  const trip = buildFlightDetailsData(booking);
  const session = sessionLocaleOf(booking);
  const { search } = booking.entryRequest;
  // On a journey to several cities, no way is the one back.
  const hasSeveralCities = boundRoute(search, 0) !== undefined;
  const [outbound, ...others] = trip.bounds;
  const inbound = others.at(-1);
  const openPriceDetails = () => {
    trackButtonTap("Total Price Section", route, { siteSection: BOOKING_SITE_SECTION });
    openSideSheet(0);
  };
  return (
    <div className={styles.panel}>
      <TimeToThinkNotice cost={cost} session={session} />
      {cost?.discountCode && (
        <PriceLine isStrong label={text("promo_code")}>
          <DiscountBadge code={cost.discountCode} />
        </PriceLine>
      )}
      <section>
        <LinkRow onTap={() => openTripDetails(trip, translate("booking_flight_trip_detail_title"))}>
          {text("trip_details")}
        </LinkRow>
        {hasSeveralCities ? (
          trip.bounds.map((bound, place) => (
            <BoundLines key={bound.flights?.[0]?.id ?? place} bound={bound} trip={trip} session={session} />
          ))
        ) : (
          <>
            {outbound && <BoundLines label={text("depart")} bound={outbound} trip={trip} session={session} />}
            {inbound && <BoundLines label={text("return")} bound={inbound} trip={trip} session={session} />}
          </>
        )}
      </section>
      <section>
        <LinkRow onTap={openPriceDetails}>{text("price_details")}</LinkRow>
        {[...pricesByPassengerType(booking)].map(([type, price]) => (
          <TypePrice key={type} type={type} price={price} cost={cost} />
        ))}
        {cost && <OtherPrices cost={cost} />}
      </section>
      <section>
        <LinkRow onTap={() => openSideSheet(1)}>{text("baggage_policy")}</LinkRow>
        <LinkRow onTap={() => openSideSheet(2)}>{text("review_conditions")}</LinkRow>
      </section>
      <p className={styles.total}>
        <span>
          {cost?.timeToThink
            ? translate("booking_bottom_sheet_price_to_pay_now")
            : text("review_total_price")}
        </span>
        <span className={styles.amounts}>
          {cost?.totalBeforeDiscount !== undefined && (
            <s>{formatTripAmount(cost, cost.totalBeforeDiscount)}</s>
          )}
          <strong>{formatTripAmount(cost, cost?.toPayNow)}</strong>
        </span>
      </p>
    </div>
  );
});

interface TypePriceProps {
  type: PassengerType;
  price: DetailedPrice;
  cost: TripCost | undefined;
}

/** The price for one passenger of a type, however they pay. */
const TypePrice = observer(function TypePrice({ type, price, cost }: TypePriceProps) {
  const { base, total, totalTaxes = 0, totalFees = 0, totalSurcharges = 0 } = price;
  const cardFee = cardFeeOf(price);
  const format = (amount: number | undefined) =>
    amount === undefined ? "-" : formatTripAmount(cost, amount);
  return (
    <div className={styles.price}>
      <PriceLine isStrong label={text(`price_${type}`)}>
        {format(total && total - cardFee)}
      </PriceLine>
      <PriceLine label={text("price_fare")}>{format(base)}</PriceLine>
      <PriceLine label={text("price_taxes_fees")}>
        {format(totalTaxes + totalFees + totalSurcharges - cardFee)}
      </PriceLine>
    </div>
  );
});

/** All else that is in the total. An insurance is chosen apart from the other extras, so it is named. */
const OtherPrices = observer(function OtherPrices({ cost }: { cost: TripCost }) {
  const { extras, insurance, flights } = cost;
  const cardFee = cardFeeOf(flights);
  return (
    <>
      {extras > 0 && (
        <div className={styles.price}>
          <PriceLine isStrong label={translate("booking_trip_summary_extra_services")}>
            {formatTripAmount(cost, extras)}
          </PriceLine>
          {insurance > 0 && (
            <PriceLine label={translate("global.ancillary-title.category-INSURANCE")}>
              {formatTripAmount(cost, insurance)}
            </PriceLine>
          )}
          {insurance > 0 && extras > insurance && (
            <PriceLine label={translate("booking_extras_without_insurance")}>
              {formatTripAmount(cost, extras - insurance)}
            </PriceLine>
          )}
        </div>
      )}
      {cardFee > 0 && (
        <div className={styles.price}>
          <PriceLine isStrong label={translate("refx-payment-card-fee-pres.label")}>
            {formatTripAmount(cost, cardFee)}
          </PriceLine>
        </div>
      )}
    </>
  );
});

const text = (name: string): string => translate(`booking_pax_info_expanded_trip_summary_${name}`);

/** Opens the details at one of their tabs: the price, the baggage or the conditions. */
const openSideSheet = (initialTabViewIndex: number): void =>
  void appNavigator.open("/booking_trip_summary_side_sheet_page", { initialTabViewIndex });

interface NoticeProps {
  cost: TripCost | undefined;
  session: BookingSessionLocale;
}

const TimeToThinkNotice = observer(function TimeToThinkNotice({ cost, session }: NoticeProps) {
  const { expiry } = cost?.timeToThink ?? {};
  return expiry && TripSummaryPriceBarTexts.timeToThinkNotice(formatTripAmount(cost), expiry, session);
});

interface BoundProps {
  /** The name of the direction. Without it, the route says which one it is. */
  label?: string;
  bound: AirBound;
  trip: FlightDetailsData;
  session: BookingSessionLocale;
}

const BoundLines = observer(function BoundLines({ label, bound, trip, session }: BoundProps) {
  const { flights = [], originLocationCode = "", destinationLocationCode = "" } = bound;
  const last = flights.at(-1);
  const departure = findDictionaryFlight(trip, flights[0]?.id ?? "")?.departure?.dateTime;
  const arrival = findDictionaryFlight(trip, last?.id ?? "")?.arrival?.dateTime;
  const days = signedDays(last?.arrivalDaysDifference);
  const route = `${originLocationCode} - ${destinationLocationCode}`;
  const times = [departure, arrival].filter(Boolean).map(formatAirportTime).join(" - ");
  return (
    <div className={styles.bound}>
      <PriceLine isStrong label={label ?? route}>
        {label && route}
      </PriceLine>
      <p className={styles.times}>
        <span>{formatSessionDate(departure, session, "booking_date_format", "E, d MMM yyyy")}</span>
        <span>{days ? `${times} (${days})` : times}</span>
      </p>
    </div>
  );
});
