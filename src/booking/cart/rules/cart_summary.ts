import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { AirBound } from "#/booking/model/air_bound";
import type { CartResponse } from "#/booking/model/cart";
import type { CartContacts, ContactPhone } from "#/booking/model/contacts";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { SearchItinerary } from "#/booking/model/entry_request";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { cartBounds } from "#/booking/model/order_facts";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import type { BookingTraveler } from "#/booking/model/traveler";
import { currentOrder } from "#/booking/model/trip_cost";
import {
  buildFlightDetailsDataFromSearchBound,
  type FlightDetailsData,
} from "#/booking/shared/flights/flight_details_data";

/** The things that people have booked so far. What they cost tells `tripCost`. */
export interface CartSummary {
  readonly originCode: string;
  readonly destinationCode: string;
  /** The directions of the trip, in the order of travel. */
  readonly bounds: readonly CartBoundCard[];
  readonly passengers: readonly CartPassengerRow[];
  readonly mainContact: CartContactInfo | undefined;
  readonly emergencyContact: CartContactInfo | undefined;
  readonly dictionaries: BookingDictionaries | undefined;
  /** Whether there is an order: flights and passengers can't be changed any more without losing it. */
  readonly isOrdered: boolean;
}

export type CartBoundCard =
  | {
      readonly bound: AirBound;
      /** All that the answer with this flight told about flights: ids are of use only there. */
      readonly trip: FlightDetailsData;
    }
  /** A direction without a flight. */
  | { readonly bound?: undefined; readonly wanted: SearchItinerary };

export interface CartPassengerRow {
  readonly traveler: BookingTraveler;
  /** The passenger's number among those of the same type, from 1. */
  readonly ordinal: number;
  /** The adult with whom an infant travels. */
  readonly adult: BookingTraveler | undefined;
}

export interface CartContactInfo {
  readonly name?: string | undefined;
  readonly phone: string;
  readonly emails: readonly string[];
}

/** Sums up a booking. The order knows most, then the cart, then the fares chosen so far. */
export function buildCartSummary(booking: BookingStateDataProvider): CartSummary {
  const order = currentOrder(booking);
  if (order) return buildCartSummaryFromOrder(order);
  const { cart } = booking;
  // A cart loses its flights when people choose others for the way out.
  return cart?.data.airOffers?.length ? buildCartSummaryFromCart(cart) : buildPendingCartSummary(booking);
}

function buildCartSummaryFromOrder({ data, dictionaries }: OrderDetailsResponse): CartSummary {
  const bounds = data.airBounds;
  const { emergencyContact } = data.contacts ?? {};
  return {
    ...endsOf(bounds[0]),
    bounds: bounds.map((bound) => ({ bound, trip: { bounds, dictionaries } })),
    passengers: passengersOf(data.travelers),
    mainContact: mainContactOf(data.contacts),
    emergencyContact: emergencyContact && {
      name: emergencyContact.addresseeName,
      phone: phoneText(emergencyContact, ""),
      emails: [],
    },
    dictionaries,
    isOrdered: true,
  };
}

export function buildCartSummaryFromCart({ data, dictionaries }: CartResponse): CartSummary {
  const bounds = cartBounds(data);
  return {
    ...endsOf(bounds[0]),
    bounds: bounds.map((bound) => ({ bound, trip: { bounds, dictionaries } })),
    passengers: passengersOf(data.travelers),
    mainContact: mainContactOf(data.contacts),
    emergencyContact: undefined,
    dictionaries,
    isOrdered: false,
  };
}

/** Sums up a booking before there is a cart, or after it has lost its flights. */
export function buildPendingCartSummary({
  entryRequest,
  selectedAirBounds,
}: Pick<BookingStateDataProvider, "entryRequest" | "selectedAirBounds">): CartSummary {
  const itineraries = entryRequest.search.itineraries ?? [];
  const [{ originLocationCode = "", destinationLocationCode = "" } = {}] = itineraries;
  return {
    originCode: originLocationCode,
    destinationCode: destinationLocationCode,
    bounds: itineraries.map((wanted, index) => {
      const selection = selectedAirBounds.get(index);
      return selection ? selectedBound(selection) : { wanted };
    }),
    passengers: [],
    mainContact: undefined,
    emergencyContact: undefined,
    dictionaries: selectedAirBounds.get(0)?.dictionaries,
    isOrdered: false,
  };
}

function selectedBound({ airBound, details, dictionaries }: SelectedAirBound): CartBoundCard {
  const trip = buildFlightDetailsDataFromSearchBound(details, dictionaries);
  const { airBoundId, fareFamilyCode } = airBound;
  return { bound: { ...trip.bounds[0], airBoundId, fareFamilyCode }, trip };
}

const endsOf = ({ originLocationCode = "", destinationLocationCode = "" }: AirBound = {}) => ({
  originCode: originLocationCode,
  destinationCode: destinationLocationCode,
});

/** The passengers, adults first. */
function passengersOf(travelers: readonly BookingTraveler[] = []): CartPassengerRow[] {
  const typeOf = ({ passengerTypeCode = "" }: BookingTraveler) => passengerTypeCode;
  return travelers
    .map((traveler, place) => ({
      traveler,
      ordinal: travelers.slice(0, place + 1).filter((other) => typeOf(other) === typeOf(traveler)).length,
      adult:
        typeOf(traveler) === "INF"
          ? travelers.find(({ id }) => id && id === traveler.accompanyingTravelerId)
          : undefined,
    }))
    .sort((one, other) => {
      const [first, second] = [typeOf(one.traveler), typeOf(other.traveler)];
      return first < second ? -1 : Number(first > second);
    });
}

/** How the passengers can be reached. Without an e-mail address, nobody can. */
function mainContactOf({ mainContact, alternateContact }: CartContacts = {}): CartContactInfo | undefined {
  const email = mainContact?.email?.address;
  if (!email) return undefined;
  const other = alternateContact?.email?.address;
  return { phone: phoneText(mainContact.phone), emails: other ? [email, other] : [email] };
}

function phoneText(phone: ContactPhone | undefined, separator = " "): string {
  const { countryPhoneExtension: code = "", number = "" } = phone ?? {};
  return number && `+${code}${separator}${number}`;
}
