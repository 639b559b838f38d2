import type { BookingDictionaries, FlightEndpoint } from "#/booking/model/dictionaries";
import type { BookingOrder, CreateOrderResponse, OrderDetailsResponse } from "#/booking/model/order";
import type { PassengerType } from "#/travel/lists/passenger_types";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { tierOfMember } from "../member/first_members";
import { memberWithNumber } from "../member/members";
import { type BookedTraveller, bookings } from "../trips/bookings";
import { ticketNumber } from "../trips/ticket_number";
import { servicesOf } from "./bundles";
import { type Cart, cartOf } from "./carts";
import { firstServices } from "./catalogue";
import { bookedFlights } from "./fares";
import { beInTrouble, forgetOrder, type Order, orderOf, orders, pricesOf } from "./orders";
import { firstSeats } from "./seatmaps";
import { airBoundOf, dictionariesOf } from "./served_bounds";
import { needsSession } from "./sessions";

const HOUR = 3_600_000;
/** Until when an order has to be paid, and until when for those who pay for some time to think. */
const UNPAID = 24 * HOUR;
const HELD = 72 * HOUR;
/** How long before the first departure an order has to be paid at the latest. Whoever has just found a flight has an hour for that. */
const PAID_BEFORE = HOUR;

export const service = new Service();

interface OrderRequest extends NonNullable<BookingOrder["bookingOptions"]> {
  readonly cartId: string;
  readonly previousOrderId?: string;
}

service.engine.post("/booking/orders", async (call): Promise<CreateOrderResponse | Response> => {
  needsSession(call);
  const { cartId, previousOrderId, ...options } = call.body<OrderRequest>();
  const cart = cartOf(call, cartId);
  const { travelers, offers, contacts } = cart;
  const lastName =
    travelers[0]?.name?.lastName || fail(400, "700130", "The first traveller has no last name");
  if (!offers.length) fail(400, "700131", "The cart holds no flights");
  await beInTrouble(call, lastName);
  const now = Date.now();
  const latest = (offers[0]?.journey.flights[0].departure.at ?? 0) - PAID_BEFORE;
  if (latest <= now) fail(400, "700315", "The first flight leaves too soon, or has left");
  const isFirst = ![...call.memory(orders).values()].some((order) => order.lastName === lastName);
  if (previousOrderId) forgetOrder(call, previousOrderId);
  if (lastName.toUpperCase() === "EMPTY") return call.context.json({ errors: [], warnings: [] });
  const id = newReference([...call.memory(bookings).keys()]);
  const payableUntil = Math.min(now + UNPAID, latest);
  call.memory(orders).set(id, {
    id,
    lastName,
    travelers,
    offers,
    contacts,
    bookingOptions: options,
    heldUntil: Math.min(now + HELD, latest),
    services: firstServices({ lastName, offers, travelers }),
    insurances: [],
    seats: firstSeats({ lastName, offers, travelers, services: [] }),
    payments: [],
    confirmations: 0,
    reads: 0,
    isReplacement: previousOrderId !== undefined,
  });
  call.memory(bookings).set(id, {
    reference: id,
    bookedAt: now,
    ...accountOf(call, travelers),
    travellers: bookedTravellers(call, id, cart),
    bounds: offers.map(bookedFlights),
    heldUntil: payableUntil,
  });
  if (isFirst && lastName.toUpperCase() === "LOST") return call.connection.breakOff();
  const end = new Date(payableUntil).toISOString();
  const creationDateTime = new Date(now).toISOString();
  const data = { orderId: id, lastName, creationDateTime, expirationDateTime: end, paymentTimeLimit: end };
  return { errors: [], warnings: [], data };
});

service.engine.get("/booking/orders/:id", async (call): Promise<OrderDetailsResponse> => {
  needsSession(call);
  const order = await orderOf(call, call.param("id"));
  order.reads++;
  if (order.lastName.toUpperCase() === "UNREAD" && !order.isReplacement)
    fail(504, "504", "The order can't be read, as this last name asks for");
  if (order.lastName.toUpperCase() === "FORGETFUL" && order.reads === 2)
    fail(504, "504", "The order can't be read again, as this last name asks for");
  const dictionaries = dictionariesOf(order.offers, call.language);
  return { data: served(order), dictionaries: withNewTimes(dictionaries, changedFlight(order)) };
});

service.engine.delete("/booking/orders/:id", async (call) => {
  needsSession(call);
  forgetOrder(call, (await orderOf(call, call.param("id"))).id);
  return noContent();
});

/** A booking lies in the account of the member whose card it names. */
function accountOf(call: Call, travelers: Cart["travelers"]): { member?: string } {
  const numbers = travelers.map(({ frequentFlyerCard }) => frequentFlyerCard?.cardNumber);
  const member = numbers.flatMap((number) => memberWithNumber(call.browser, number) ?? [])[0];
  return member ? { member: member.id } : {};
}

/** Travellers as trips and check-in know them. */
const bookedTravellers = (
  { browser }: Call,
  reference: string,
  { travelers, contacts }: Cart,
): BookedTraveller[] =>
  travelers.map(({ id, name, passengerTypeCode, accompanyingTravelerId, frequentFlyerCard }, place) => {
    const isReached = id === (contacts?.travelerId ?? travelers[0]?.id);
    const { email, phone } = (isReached && contacts?.mainContact) || {};
    const { companyCode, cardNumber } = frequentFlyerCard ?? {};
    const adult = travelers.findIndex((traveler) => traveler.id === accompanyingTravelerId);
    return {
      firstName: name?.firstName ?? "",
      lastName: name?.lastName ?? "",
      type: (passengerTypeCode as PassengerType | undefined) ?? "ADT",
      ticket: ticketNumber(reference, place),
      email: email?.address,
      ...(phone?.number && {
        phone: { countryCode: phone.countryPhoneExtension ?? "", number: phone.number },
      }),
      ...(companyCode &&
        cardNumber && {
          card: {
            airlineCode: companyCode,
            number: cardNumber,
            tier: tierOfMember(memberWithNumber(browser, cardNumber)?.id ?? ""),
          },
        }),
      ...(accompanyingTravelerId && { adult }),
    };
  });

/** Six letters and digits that can't be mistaken for each other. */
export function newReference(taken: readonly string[]): string {
  const signs = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
  const sign = () => signs[Math.floor(Math.random() * signs.length)];
  const reference = Array.from({ length: 6 }, sign).join("");
  return taken.includes(reference) ? newReference(taken) : reference;
}

/** Flights that are no longer as booked when the order is read again. */
const CHANGES: Readonly<Record<string, string>> = { CHANGED: "TK", UNCONFIRMED: "UC" };

function changedFlight({ lastName, reads, offers }: Order) {
  const status = reads > 1 ? CHANGES[lastName.toUpperCase()] : undefined;
  const [flight] = offers[0]?.journey.flights ?? [];
  return status && flight ? { id: flight.id, status } : undefined;
}

/** A flight with changed times leaves and arrives 95 minutes later. */
function withNewTimes(
  dictionaries: BookingDictionaries,
  changed: ReturnType<typeof changedFlight>,
): BookingDictionaries {
  const flight = changed?.status === "TK" ? dictionaries.flight?.[changed.id] : undefined;
  if (!flight || !changed) return dictionaries;
  const { departure, arrival } = flight;
  const later = { ...flight, departure: endLater(departure), arrival: endLater(arrival) };
  return { ...dictionaries, flight: { ...dictionaries.flight, [changed.id]: later } };
}

function endLater(end: FlightEndpoint | undefined): FlightEndpoint {
  const [, clock = "", zone = ""] = /^(.{19})(.*)$/.exec(end?.dateTime ?? "") ?? [];
  const later = new Date(Date.parse(`${clock}Z`) + 95 * 60_000).toISOString().slice(0, 19);
  return { ...end, dateTime: `${later}${zone}` };
}

function served(order: Order): BookingOrder {
  const { id, lastName, travelers, offers, contacts, bookingOptions, services, seats, insurances } = order;
  const changed = changedFlight(order);
  const statuses = new Map(changed ? [[changed.id, changed.status]] : []);
  return {
    id,
    lastName,
    prices: pricesOf(order),
    travelers: [...travelers],
    services: servicesOf(order),
    seats: [...seats],
    insurances: [...insurances],
    contacts,
    airBounds: offers.map((offer) => airBoundOf(offer, statuses)),
    bookingOptions,
    specialServiceRequests: services
      .filter(({ type }) => type === "TIME")
      .map(({ id }) => ({ id, code: "TIME", statusCode: "HK", travelerIds: [] })),
  };
}
