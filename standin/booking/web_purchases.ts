import type { BookingTraveler } from "#/booking/model/traveler";
import type { PassengerType } from "#/travel/lists/passenger_types";
import type { Call } from "../core/call";
import type { Member } from "../member/members";
import { wayNames } from "../timetable/airport_names";
import { type BookedTraveller, bookings } from "../trips/bookings";
import { ticketNumber } from "../trips/ticket_number";
import { bookedFlights, type Offer } from "./fares";
import { newReference } from "./order_service";
import { orders, payFor } from "./orders";

interface Purchase {
  readonly offers: readonly Offer[];
  readonly travelers: readonly BookingTraveler[];
  readonly member: Member | undefined;
  /** The points paid: 0 for those who pay with money. */
  readonly points: number;
}

/** Books and takes the money or the points at once. Answers the reference. */
export function buyOnSite(call: Call, { offers, travelers, member, points }: Purchase): string {
  const all = call.memory(bookings);
  const id = newReference([...all.keys()]);
  const now = Date.now();
  all.set(id, {
    reference: id,
    bookedAt: now,
    ...(member && { member: member.id }),
    travellers: travelers.map((traveler, place) => travellerOf(id, traveler, place, travelers)),
    bounds: offers.map(bookedFlights),
  });
  if (points) {
    const flights = offers[0]?.journey.flights ?? [];
    const title = wayNames(flights[0]?.departure.airport, flights.at(-1)?.arrival.airport);
    member?.movements.unshift({
      title: [`Points used: ${title[0]}`, `Points utilisés : ${title[1]}`],
      type: "pelora",
      points: -points,
      at: now,
    });
    return id;
  }
  const order = {
    id,
    lastName: travelers[0]?.name?.lastName ?? "",
    travelers,
    offers,
    contacts: undefined,
    bookingOptions: undefined,
    heldUntil: now,
    services: [],
    seats: [],
    insurances: [],
    payments: [],
    confirmations: 0,
    reads: 0,
  };
  payFor(order, {});
  // The site issues the tickets itself.
  call.memory(orders).set(id, { ...order, confirmations: 1 });
  return id;
}

function travellerOf(
  reference: string,
  { name, passengerTypeCode, accompanyingTravelerId }: BookingTraveler,
  place: number,
  all: readonly BookingTraveler[],
): BookedTraveller {
  return {
    firstName: name?.firstName ?? "",
    lastName: name?.lastName ?? "",
    type: passengerTypeCode as PassengerType,
    ticket: ticketNumber(reference, place),
    ...(accompanyingTravelerId && { adult: all.findIndex(({ id }) => id === accompanyingTravelerId) }),
  };
}
