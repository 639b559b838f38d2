import { observer } from "mobx-react-lite";
import { CartCtrl } from "#/booking/cart/cart_ctrl";
import { pageBanners } from "#/booking/config/banners";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { PlaceholderContentRow } from "#/booking/shared/banners/placeholder_content_row";
import type { PlaceholderPosition } from "#/booking/shared/banners/placeholder_content_view";
import { openTripDetails } from "#/booking/shared/flights/open_trip_details";
import { cityNameFor, visitedCities } from "#/booking/shared/flights/place_names";
import { formatHeaderDates } from "#/booking/shared/flights/session_dates";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./cart_content.module.css";
import { CartFlights } from "./cart_flights";
import { CartPassengers } from "./cart_passengers";
import { CartServices } from "./cart_services";
import { missingFlightTexts } from "./missing_flight";

/** All that people have booked so far: flights, passengers and extras. */
export const CartContent = observer(function CartContent() {
  const cart = useCtrl(CartCtrl);
  const { booking, next } = cart;
  const { failure } = cart.work;
  const isFirstPicture = useFirstPicture(cart);
  const notice = useScrollToError(failure);
  return (
    <div className={styles.content}>
      {failure && (
        <div ref={notice}>
          <NoticeBox
            type={NoticeType.error}
            title={failure.title}
            message={failure.description}
            code={failure.correlationId}
          />
        </div>
      )}
      <Banners position="top" />
      {next.step === "flight" && (
        <NoticeBox
          type={NoticeType.info}
          message={missingFlightTexts(booking.entryRequest.search, next.itineraryIndex).notice}
        />
      )}
      <TripHeading />
      <TripLine />
      <CartFlights isFirstPicture={isFirstPicture} />
      {!isFirstPicture && (
        <>
          <CartPassengers />
          <CartServices />
          <Banners position="bottom" />
        </>
      )}
    </div>
  );
});

const TripHeading = observer(function TripHeading() {
  const cart = useCtrl(CartCtrl);
  const { summary, booking, config, cost } = cart;
  const names = { airports: booking.entryAirports.airportsByCode, dictionaries: summary.dictionaries };
  const cityOf = (code: string) => cityNameFor(names, code) || code;
  const cities = visitedCities(booking.entryRequest.search.itineraries ?? [], names);
  return (
    <div className={styles.heading}>
      <h2>
        {translate("booking_trip_summary_title", {
          start: cityOf(summary.originCode),
          end: cities.length > 1 ? cities.join(", ") : cityOf(summary.destinationCode),
        })}
      </h2>
      {config?.shareItineraryFeature?.isEnabled && cost && (
        <TapArea onTap={() => cart.share()}>
          {translate("booking_share")}
          <AppSvgIcon name="share" size={20} color="primary1.base" />
        </TapArea>
      )}
    </div>
  );
});

/** When people travel. It opens to all about their flights. */
const TripLine = observer(function TripLine() {
  const { summary, booking } = useCtrl(CartCtrl);
  const chosen = summary.bounds.filter((direction) => direction.bound !== undefined);
  const days = chosen.map(({ bound, trip }) =>
    readCalendarDay(findDictionaryFlight(trip, bound.flights?.[0]?.id ?? "")?.departure?.dateTime),
  );
  const [first] = chosen;
  if (!first) return null;
  const dates = { departureDate: days[0], returnDate: days.length > 1 ? days.at(-1) : undefined };
  return (
    <button
      type="button"
      className={styles.trip}
      onClick={() => openTripDetails(first.trip, translate("booking_flight_trip_detail_title"))}
    >
      <span>{formatHeaderDates(dates, sessionLocaleOf(booking))}</span>
      <span className={styles.link}>
        {translate("booking_trip_detail")}
        <AppSvgIcon name="angle-right" size={20} color="primary1.base" />
      </span>
    </button>
  );
});

const Banners = observer(function Banners({ position }: { position: PlaceholderPosition }) {
  const { config } = useCtrl(CartCtrl);
  const banners = pageBanners(config?.placeholderContent, position);
  return (
    <div className={styles.banners}>
      <PlaceholderContentRow banners={banners} position={position} onTap={() => {}} />
    </div>
  );
});
