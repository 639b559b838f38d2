import { observer } from "mobx-react-lite";
import { CartCtrl } from "#/booking/cart/cart_ctrl";
import type { SearchItinerary } from "#/booking/model/entry_request";
import { BookingBoundCard } from "#/booking/shared/cards/booking_bound_card";
import { boundHeading, describeBound } from "#/booking/shared/flights/bound_texts";
import { openTripDetails } from "#/booking/shared/flights/open_trip_details";
import { cityNameFor } from "#/booking/shared/flights/place_names";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./cart_flights.module.css";
import { CartSection } from "./cart_section";

/** How many flights a screen shows. */
const FIRST_FLIGHTS = 3;

/** Each direction of the trip, with or without its flight. */
export const CartFlights = observer(function CartFlights({ isFirstPicture }: { isFirstPicture: boolean }) {
  const cart = useCtrl(CartCtrl);
  const { summary, booking } = cart;
  return (
    <CartSection title={translate("booking_your_flights")}>
      {summary.bounds.slice(0, isFirstPicture ? FIRST_FLIGHTS : undefined).map((direction, place) =>
        direction.bound ? (
          <BookingBoundCard
            key={direction.bound.airBoundId ?? place}
            texts={describeBound(direction.bound, place, direction.trip.dictionaries, booking)}
            onDetails={() => openTripDetails(direction.trip)}
            onEdit={summary.isOrdered ? undefined : () => cart.editFlight(place)}
          />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: a direction is its place
          <UnselectedBoundCard key={place} place={place} wanted={direction.wanted} />
        ),
      )}
    </CartSection>
  );
});

interface Props {
  place: number;
  wanted: SearchItinerary;
}

/** The card of a direction for which people still need a flight. */
const UnselectedBoundCard = observer(function UnselectedBoundCard({ place, wanted }: Props) {
  const { booking, summary } = useCtrl(CartCtrl);
  const names = { airports: booking.entryAirports.airportsByCode, dictionaries: summary.dictionaries };
  const cityOf = (code = "") => cityNameFor(names, code) || code;
  return (
    <div className={styles.missing}>
      <h3>{boundHeading(booking, place)}</h3>
      <p>
        {cityOf(wanted.originLocationCode)}
        <AppSvgIcon name="arrow-right" size={15} color="primary1.base" />
        {cityOf(wanted.destinationLocationCode)}
      </p>
    </div>
  );
});
