import type { BookingEntryRequest, FlightSearchCriteria } from "#/booking/model/entry_request";
import type { PortalSearchForm } from "#/booking/web_booking/portal_bookings";
import { isSignedIn } from "#/member/session/signed_in";
import { cabins } from "#/travel/lists/cabins";
import { codeOfTripType, TripType } from "#/travel/lists/trip_types";
import type { PaxAndCabin, SearchLeg } from "#/travel/searches/flight_search";
import type { BookFlightCtrl } from "./book_flight_ctrl";

/** The code for the kind of booking that a search begins. The first that fits counts. */
export function bookingFlowCodeForSearch(form: BookFlightCtrl, tripType: TripType): string {
  if (tripType === TripType.multiCity) return "multicity";
  if (!isSignedIn()) return "app";
  if (form.payWithPoints) return "redemption";
  return form.alwaysOnDiscount.isOn ? "qvt app" : "app";
}

/** A one-way journey, or one there and back, as the booking engine takes it. */
export const entryRequestOf = (form: BookFlightCtrl, tripType: TripType): BookingEntryRequest => ({
  search: {
    ...searchCriteriaOf(tripType, form.legsOf(tripType), {
      paxAndCabin: form.travelling(tripType),
      promoCode: form.promoCode,
    }),
    extraProperties: { isFlexibleDate: false },
  },
  flowInfo: { flowCode: bookingFlowCodeForSearch(form, tripType) },
});

/** The part of a search that people can also change while they book. */
export const searchCriteriaOf = (
  tripType: TripType,
  legs: readonly SearchLeg[],
  { paxAndCabin, promoCode }: { readonly paxAndCabin: PaxAndCabin; readonly promoCode: string },
): FlightSearchCriteria => ({
  travelers: passengersOf(paxAndCabin).map((passengerTypeCode) => ({ passengerTypeCode })),
  commercialFareFamilies: [cabins[paxAndCabin.cabinClass].fareFamily],
  promotionCode: promoCode.trim() || undefined,
  itineraries: itinerariesOf(tripType, legs).map(({ origin, destination, date }) => ({
    originLocationCode: origin,
    destinationLocationCode: destination,
    departureDate: date,
  })),
  flightType: codeOfTripType(tripType),
});

/** A search of any kind, as the web booking takes it. */
export const webSearchOf = (form: BookFlightCtrl, tripType: TripType): PortalSearchForm => ({
  tripType,
  itineraries: itinerariesOf(tripType, form.legsOf(tripType)),
  passengers: passengersOf(form.travelling(tripType)),
  cabin: form.paxAndCabin.cabinClass,
  // The form of journeys to several cities has no field for a promotion code.
  promotionCode: tripType === TripType.multiCity ? undefined : form.promoCode.trim() || undefined,
  paysWithPoints: form.payWithPoints,
  hasAlwaysOnDiscount: form.alwaysOnDiscount.isEligible && form.alwaysOnDiscount.isOn,
});

const passengersOf = ({ passenger }: PaxAndCabin): string[] =>
  Object.entries(passenger).flatMap(([type, count]) => Array.from({ length: count }, () => type));

function itinerariesOf(tripType: TripType, legs: readonly SearchLeg[]) {
  const there = legs.map(({ ondInput, timeInputs }) => ({
    origin: ondInput.depart?.tag,
    destination: ondInput.arrival?.tag,
    date: timeInputs.dateFrom,
  }));
  if (tripType !== TripType.roundTrip) return there;
  const back = legs.map(({ ondInput, timeInputs }) => ({
    origin: ondInput.arrival?.tag,
    destination: ondInput.depart?.tag,
    date: timeInputs.dateUntil,
  }));
  return [...there, ...back];
}
