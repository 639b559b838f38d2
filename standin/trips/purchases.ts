import type { BookingTraveler } from "#/booking/model/traveler";
import { extras, HOLD } from "../booking/extras";
import { type FareFamily, fareFamilies, type Offer } from "../booking/fares";
import { orders } from "../booking/orders";
import { checkInOf } from "../checkin/check_ins";
import type { Browser } from "../core/browsers";
import type { Flight } from "../timetable/flights";
import { journeyOf } from "../timetable/journeys";
import type { BookedFlight, Booking } from "./bookings";

/** Something that somebody has for a flight beside ticket and seat, bought with the booking or at check-in. */
export interface Purchase {
  readonly id: string;
  /** The kind of purchase as in `extras` of the booking engine, such as "LOUG". */
  readonly type: string;
  readonly travelerId: string;
  /** The ids of one flight, or of all in a direction. */
  readonly flightIds: readonly string[];
  readonly quantity: number;
  readonly name: string;
  /** The weight of baggage. */
  readonly kilograms: number;
}

/** What people have bought for a booking. Whoever tells what they have, sells it, or lets them use it, reads it here. */
export function purchasesOf(browser: Browser, { reference }: Booking): readonly Purchase[] {
  const services = browser.memory(orders).get(reference)?.services ?? [];
  return [
    ...services
      .filter(({ type }) => type !== HOLD.code)
      .map(({ id, type, travelerId, quantity, flightIds, descriptions, parameters }) => ({
        id: id ?? "",
        type: type ?? "",
        travelerId: travelerId ?? "",
        flightIds: flightIds ?? [],
        quantity: quantity ?? 1,
        name: descriptions?.find((description) => description.type === "longText")?.content ?? "",
        kilograms: Number.parseInt(parameters?.find(({ code }) => code === "WVAL")?.value ?? "0", 10),
      })),
    ...checkInOf(browser, reference)
      .extras.filter(({ isPaid, type }) => isPaid && type !== "SEAT")
      .map(({ flightId, ...extra }) => ({
        ...extra,
        flightIds: [flightId],
        name: extras.find(({ code }) => code === extra.type)?.name ?? "",
        kilograms: 0,
      })),
  ];
}

/** Whether people have paid for anything beside their tickets: a seat counts here, too. */
export const hasPaidForExtras = (browser: Browser, booking: Booking): boolean =>
  purchasesOf(browser, booking).length > 0 ||
  checkInOf(browser, booking.reference).extras.some(({ isPaid }) => isPaid) ||
  (browser.memory(orders).get(booking.reference)?.seats ?? []).some(({ seatSelections }) =>
    seatSelections?.some(({ isChargeable }) => isChargeable),
  );

export const isFor = ({ travelerId, flightIds }: Purchase, traveler: string, { id }: Flight): boolean =>
  travelerId === traveler && flightIds.includes(id);

/** At which fares a booking was bought: those that the airline begins with, at the middle one of their cabin. */
export const offersOf = (browser: Browser, { reference, bounds }: Booking): readonly Offer[] =>
  browser.memory(orders).get(reference)?.offers ??
  bounds.map((flights) => ({
    journey: journeyOf(flights.map(({ flight }) => flight) as [Flight, ...Flight[]]),
    family: MIDDLE[CABINS.find((cabin) => flights.some((booked) => booked.cabin === cabin)) ?? "economy"],
  }));

/** Cabins better than economy, the best first: not every flight on the way has it. */
const CABINS = ["first", "business"] as const;
const familyOf = (wanted: string) => fareFamilies.find(({ code }) => code === wanted) as FareFamily;
const MIDDLE: Readonly<Record<BookedFlight["cabin"], FareFamily>> = {
  economy: familyOf("ECOVALUE"),
  business: familyOf("BUSVALUE"),
  first: familyOf("FIRSTFLEX"),
};

/** Who flies, as prices want to know it. */
export const buyersOf = ({ travellers }: Booking): readonly BookingTraveler[] =>
  travellers.map(({ type }, place) => ({ id: `TRV-${place + 1}`, passengerTypeCode: type }));
