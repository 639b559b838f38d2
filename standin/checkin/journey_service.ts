import { randomUUID } from "node:crypto";
import type {
  CheckInContactUpdate,
  CheckInFrequentFlyerUpdate,
  CheckInServiceSelection,
} from "#/checkin/service/journey_calls";
import type { CheckInAcceptanceResponse } from "#/checkin/service/records/acceptance";
import type { CheckInUnpaidGroup, CheckInUnpaidItems } from "#/checkin/service/records/unpaid_items";
import { extras as knownExtras } from "../booking/extras";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { accept } from "./acceptance";
import type { CheckIn, ChosenExtra } from "./check_in_record";
import { isFormCase, refuseContacts } from "./forms/form_cases";
import { isMissingForms, savedSectionsOf } from "./forms/questions";
import { beginJourneyCall } from "./journey_call";
import { journeySwitches } from "./journeys/journey_switches";
import { obeySwitch } from "./journeys/obey_switch";
import { elementId, flightId, type OpenJourney, travellersIn } from "./open_journeys";
import { priceAtCheckIn } from "./prices";
import { isOpen, servedJourney } from "./served_journeys";

export const service = new Service();

/** An answer without a body that names the office, too. */
const done = (call: Call): Response => call.context.body(null, 204);

const idsIn = (call: Call, name: string): readonly string[] => String(call.query[name] ?? "").split(",");

service.engine.get("/check-in/journey/:id/details", (call) => {
  const { journey } = beginJourneyCall(call);
  return { data: servedJourney(call, journey) };
});

service.engine.delete("/check-in/journey/:id/passengers", async (call) => {
  const { journey } = beginJourneyCall(call);
  await obeySwitch(call, "removals");
  for (const id of idsIn(call, "travelerIds")) journey.removed.add(id);
  return done(call);
});

service.engine.put("/check-in/journey/:id/contacts", async (call) => {
  const { journey, checkIn } = beginJourneyCall(call);
  await obeySwitch(call, "contactUpdates");
  refuseContacts(journey);
  for (const { travelerId = "", ...contacts } of call.body<CheckInContactUpdate[]>())
    checkIn.contacts.set(travelerId, contacts);
  return done(call);
});

service.engine.post("/check-in/journey/:id/frequent-flyer", (call) => {
  const { checkIn } = beginJourneyCall(call);
  const { travelerId, ...card } = call.body<CheckInFrequentFlyerUpdate>();
  checkIn.cards.set(travelerId, card);
  return done(call);
});

/** Trains and flights of partners have a check-in of their own. */
service.engine.patch("/check-in/journey/:id/acceptance", async (call) => {
  const { journey, checkIn } = beginJourneyCall(call);
  if (!isOpen(call, journey)) fail(400, "600020", "Check-in isn't open for this journey");
  if (isFormCase(journey, "Acceptrefused")) fail(400, "600034", "It is refused, as this last name asks for");
  const all = [...travellersIn(journey)];
  const needsForms = call.memory(journeySwitches).formsNeeded;
  if (needsForms && all.some(([id, one]) => isMissingForms(journey, one, savedSectionsOf(checkIn, id))))
    fail(400, "600033", "Somebody hasn't told everything yet");
  const flights = journey.flights.filter(({ flight }) => flight.operator === "own");
  const taken = flights.length ? all.slice(0, placesFor(journey)) : [];
  accept(call.browser, checkIn, journey.booking.reference, taken, flights);
  if (isFormCase(journey, "Acceptsilent")) return call.connection.staySilent();
  const { acceptance, journeyConfigurations } = servedJourney(call, journey);
  return {
    data: {
      accepted: taken.length > 0,
      partial: acceptance?.isPartial,
      nonCheckedIn: all.slice(taken.length).map(([id]) => id),
      checkedIn: taken.map(([id]) => id),
      journeyConfigurations,
    },
  } satisfies CheckInAcceptanceResponse;
});

/** How many of the travellers are checked in. Some last names ask for fewer. */
function placesFor(journey: OpenJourney): number {
  if (isFormCase(journey, "Nobodytaken")) return 0;
  const takesOne = isFormCase(journey, "Onetaken") || isFormCase(journey, "Joinslater");
  return takesOne ? 1 : Number.POSITIVE_INFINITY;
}

/** The id of a service names its flight: "LOUG:ZQ10-2027-03-01". */
service.engine.post("/check-in/journey/:id/services", (call) => {
  const { checkIn } = beginJourneyCall(call);
  const added = call
    .body<CheckInServiceSelection[]>()
    .map(({ serviceId, travelerId, quantity }): ChosenExtra => {
      const [type = "", flight = ""] = serviceId.split(":");
      const price = knownExtras.find(({ code }) => code === type)?.dollars;
      if (price === undefined) fail(400, "600030", `Nobody sells ${serviceId}`);
      return { id: randomUUID(), type, travelerId, flightId: flight, quantity, price, isPaid: price === 0 };
    });
  checkIn.extras = [...checkIn.extras, ...added];
  return done(call);
});

service.engine.get("/check-in/journey/:id/unpaid-items", async (call): Promise<CheckInUnpaidItems> => {
  const { journey, checkIn } = beginJourneyCall(call);
  await obeySwitch(call, "unpaidItems");
  const unpaid = unpaidIn(journey, checkIn);
  const seats = unpaid.filter(({ type }) => type === "SEAT");
  const services = unpaid.filter(({ type }) => type !== "SEAT");
  return {
    data: {
      seats: groupOf(call, journey, seats),
      services: groupOf(call, journey, services),
      total: priceAtCheckIn(call, journey.booking, unpaid),
    },
  };
});

service.engine.delete("/check-in/journey/:id/unpaid-items", (call) => {
  const { journey, checkIn } = beginJourneyCall(call);
  const ids = idsIn(call, "serviceIds");
  if (isFormCase(journey, "Keeplounge") && !checkIn.failures.has("removal")) {
    checkIn.failures.add("removal");
    fail(400, "600035", "The first removal fails, as this last name asks for");
  }
  const isKnown = checkIn.extras.some(({ id }) => ids.includes(id));
  // Whoever doesn't want another seat after all has the one before again.
  for (const { id, type, isPaid, travelerId, flightId: flight } of checkIn.extras) {
    const element = elementId(travelerId, flight);
    const former = checkIn.formerSeats.get(element);
    if (former && type === "SEAT" && !isPaid && ids.includes(id)) checkIn.seats.set(element, former);
  }
  checkIn.extras = checkIn.extras.filter(({ id, isPaid }) => isPaid || !ids.includes(id));
  if (!isKnown || isFormCase(journey, "Gonelounge")) fail(400, "700017", "It has been removed before");
  return done(call);
});

export function unpaidIn({ flights }: OpenJourney, { extras }: CheckIn): readonly ChosenExtra[] {
  const ids = flights.map(flightId);
  return extras.filter(({ flightId, isPaid }) => !isPaid && ids.includes(flightId));
}

function groupOf(call: Call, journey: OpenJourney, items: readonly ChosenExtra[]): CheckInUnpaidGroup {
  const travellers = travellersIn(journey);
  return {
    flights: journey.flights
      .map((booked) => ({ booked, chosen: items.filter((item) => item.flightId === flightId(booked)) }))
      .filter(({ chosen }) => chosen.length)
      .map(({ booked, chosen }) => ({
        flightId: flightId(booked),
        arrivalLocationCode: booked.flight.arrival.airport.code,
        departureLocationCode: booked.flight.departure.airport.code,
        items: chosen.map((item) => {
          const { firstName, lastName } = travellers.get(item.travelerId) ?? {};
          return {
            itemId: item.id,
            traveler: { id: item.travelerId, name: { firstName, lastName } },
            price: priceAtCheckIn(call, journey.booking, [item]),
            seatNumber: item.seatNumber,
            itemType: item.type,
            quantity: item.quantity,
            isBlocked: false,
            pointRedemptionEnabled: false,
          };
        }),
      })),
    unpaidCount: items.length,
    ...(items.length && { price: priceAtCheckIn(call, journey.booking, items) }),
  };
}
