import { cabins } from "#/booking/model/cabins";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { codeOfTripType, TripType } from "#/booking/model/trip_types";
import type { PortalSearchForm } from "#/booking/web_booking/portal_bookings";
import { isSignedIn } from "#/member/session/signed_in";
import type { BookFlightCtrl } from "./book_flight_ctrl";

/** What kind of booking a search begins. The first that fits counts. */
export function bookingFlowCodeForSearch(form: BookFlightCtrl, tripType: TripType): string {
  if (tripType === TripType.multiCity) return "multicity";
  if (!isSignedIn()) return "app";
  if (form.payWithPoints) return "redemption";
  return form.alwaysOnDiscount.isOn ? "qvt app" : "app";
}

/** A one-way journey, or one there and back, as the booking engine takes it. */
export const entryRequestOf = (form: BookFlightCtrl, tripType: TripType): BookingEntryRequest => ({
  search: {
    travelers: passengersOf(form).map((passengerTypeCode) => ({ passengerTypeCode })),
    commercialFareFamilies: [cabins[form.paxAndCabin.cabinClass].fareFamily],
    promotionCode: form.promoCode.trim() || undefined,
    itineraries: itinerariesOf(form, tripType).map(({ origin, destination, date }) => ({
      originLocationCode: origin,
      destinationLocationCode: destination,
      departureDate: date,
    })),
    flightType: codeOfTripType(tripType),
    extraProperties: { isFlexibleDate: false },
  },
  flowInfo: { flowCode: bookingFlowCodeForSearch(form, tripType) },
});

/** Any search, as the web booking takes it. */
export const webSearchOf = (form: BookFlightCtrl, tripType: TripType): PortalSearchForm => ({
  tripType,
  itineraries: itinerariesOf(form, tripType),
  passengers: passengersOf(form),
  cabin: form.paxAndCabin.cabinClass,
  // Journeys to several cities have no field for it.
  promotionCode: tripType === TripType.multiCity ? undefined : form.promoCode.trim() || undefined,
  paysWithPoints: form.payWithPoints,
  hasAlwaysOnDiscount: form.alwaysOnDiscount.isEligible && form.alwaysOnDiscount.isOn,
});

const passengersOf = ({ paxAndCabin }: BookFlightCtrl): string[] =>
  Object.entries(paxAndCabin.passenger).flatMap(([type, count]) => Array.from({ length: count }, () => type));

function itinerariesOf(form: BookFlightCtrl, tripType: TripType) {
  const there = form.legsOf(tripType).map(({ ondInput, timeInputs }) => ({
    origin: ondInput.depart?.tag,
    destination: ondInput.arrival?.tag,
    date: timeInputs.dateFrom,
  }));
  if (tripType !== TripType.roundTrip) return there;
  const { route, dates } = form;
  return [...there, { origin: route.arrival?.tag, destination: route.depart?.tag, date: dates.dateUntil }];
}
