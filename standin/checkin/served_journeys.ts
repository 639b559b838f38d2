import type {
  CheckInAcceptanceEligibility,
  CheckInFlight,
  CheckInFlightPoint,
  CheckInJourney,
  CheckInJourneyElement,
  CheckInTraveler,
} from "#/checkin/service/records/journeys";
import { CHECK_IN_OPENS } from "#/travel/flights/check_in_opens";
import { bookedSeat } from "../booking/seatmaps";
import { addressFor } from "../core/browser_cookie";
import type { Call } from "../core/call";
import { PARTNER_HOST } from "../hosts";
import { airportNames } from "../timetable/airport_names";
import { zonedClockAt } from "../timetable/airport_time";
import type { Stop } from "../timetable/flights";
import { statusNow } from "../trips/arranged_status";
import { SETTLED_BEFORE } from "../trips/booking_terms";
import type { BookedFlight, BookedTraveller } from "../trips/bookings";
import { isFor, type Purchase, purchasesOf } from "../trips/purchases";
import { siteAt } from "../web/hosted_page";
import { checkInOf } from "./check_ins";
import { codesOfSeat } from "./extras/cabin_seats";
import { cardLounges } from "./extras/card_lounges";
import { isFormCase } from "./forms/form_cases";
import type { CheckInCase } from "./journeys/case_bookings";
import { elementId, flightId, type OpenJourney, travelerId, travellersIn } from "./open_journeys";

const HOUR = 3_600_000;
const CLOSES_BEFORE = 1.5 * HOUR;

/** The code for a flight of another airline, which has a check-in of its own. */
const OTHER_AIRLINE = 600005;

/** The partner's own page, which gets to know whose journey it is. */
const partnerCheckIn = (call: Call, { booking, flights }: OpenJourney): string => {
  const bound = booking.bounds.indexOf(flights);
  const page = siteAt(call, PARTNER_HOST, `/check-in?booking=${booking.reference}&bound=${bound}`);
  return addressFor(call.browser.id, page);
};

export function isOpen(call: Call, { flights }: Pick<OpenJourney, "flights">): boolean {
  const left = (flights[0]?.flight.departure.at ?? 0) - Date.now();
  return left < CHECK_IN_OPENS && left > closesBefore(call, flights);
}

/** People have longer for a flight that is late. */
const closesBefore = (call: Call, [first]: readonly BookedFlight[]): number =>
  CLOSES_BEFORE - (first ? statusNow(call, first.flight).delay * 60_000 : 0);

/** Whoever flies first checks people in for the whole way, and nobody does so here who only goes by train or with others. */
const isOthersCheckIn = (flights: readonly BookedFlight[]): boolean =>
  flights[0]?.flight.operator === "partner" || !flights.some(({ flight }) => flight.operator === "own");

/** A journey with all that check-in has changed. */
export function servedJourney(call: Call, journey: OpenJourney): CheckInJourney {
  const { id, booking, flights } = journey;
  const { reference, heldUntil, checkInCase } = booking;
  const { extras } = checkInOf(call.browser, reference);
  const bought = purchasesOf(call.browser, booking);
  const hasBought = ({ type, travelerId }: Pick<Purchase, "type" | "travelerId">, { flight }: BookedFlight) =>
    bought.some((purchase) => purchase.type === type && isFor(purchase, travelerId, flight));
  const travellers = travellersIn(journey);
  // Nobody lacks a boarding pass for a train.
  const journeyElements = flights
    .filter(({ flight }) => flight.operator !== "rail")
    .flatMap((flight) =>
      [...travellers.keys()].map((traveler) => elementOf(call, journey, traveler, flight)),
    );
  const idsOf = (isAccepted: boolean) =>
    journeyElements
      .filter(({ checkInStatus }) => (checkInStatus === "accepted") === isAccepted)
      .map(({ journeyElementId = "" }) => journeyElementId);
  const [checkedIn, nonCheckedIn] = [idsOf(true), idsOf(false)];
  // People are sent to the partner while its check-in is open, until it has checked everybody in: then their passes are here.
  const isOthers =
    isOthersCheckIn(flights) && isOpen(call, journey) && (!checkedIn.length || nonCheckedIn.length > 0);
  const isWithPartner = isOthers && flights.some(({ flight }) => flight.operator === "partner");
  return {
    id,
    acceptance: {
      isAccepted: checkedIn.length > 0 && !nonCheckedIn.length,
      isPartial: checkedIn.length > 0 && nonCheckedIn.length > 0,
      nonCheckedIn,
      checkedIn,
    },
    acceptanceEligibility: eligibilityOf(call, flights, isOthers),
    flights: flights.map((flight, place) => servedFlight(call, flight, flights[place + 1])),
    travelers: [...travellers].map(([traveler, traveller]) =>
      servedTraveller(call, journey, traveler, traveller),
    ),
    journeyElements,
    isGroupBooking: false,
    services: {
      byFlights: Object.fromEntries(
        flights.map((booked) => [
          flightId(booked),
          [
            ...bought.filter(({ flightIds }) => flightIds.includes(booked.flight.id)),
            ...cardLounges(journey, booked).filter((lounge) => !hasBought(lounge, booked)),
            ...extras.filter(
              (extra) => extra.flightId === flightId(booked) && extra.type !== "SEAT" && !extra.isPaid,
            ),
          ]
            .filter(({ travelerId }) => travellers.has(travelerId))
            .map(({ id, travelerId, quantity, type }) => ({
              id,
              travelerId,
              quantity,
              type,
              statusCode: "HK",
            })),
        ]),
      ),
    },
    ...(isWithPartner &&
      !checkInCase?.hasNoLink && { deeplinkRedirectionUrl: partnerCheckIn(call, journey) }),
    isAcceptanceBlocked: false,
    isCheckInRuleBlocked:
      checkInCase?.isRuleBlocked ||
      Boolean(heldUntil) ||
      flights.some(
        ({ change, flight }) =>
          change?.startsWith("cancelled") || statusNow(call, flight).code === "CANCELLED",
      ),
    journeyConfigurations: {
      manageBookingBefore: clockBefore(flights, SETTLED_BEFORE),
      enableAncillaryService: !isFormCase(journey, "Noextras"),
      disableContactUpdate: checkInCase?.hasFixedContacts === true,
      disableFrequentFlyer: false,
      previousFlightIncompleteCheckIns: incompleteBefore(call, journey),
    },
  };
}

/** When check-in is open, by the clock where the journey begins. */
export const windowOf = (call: Call, flights: readonly BookedFlight[]) => ({
  close: clockBefore(flights, closesBefore(call, flights)),
  open: clockBefore(flights, CHECK_IN_OPENS),
});

function eligibilityOf(
  call: Call,
  flights: readonly BookedFlight[],
  isOthers: boolean,
): CheckInAcceptanceEligibility {
  return {
    status: isOthers ? "notEligible" : "eligible",
    checkInTimeWindow: windowOf(call, flights),
    ineligibleReasons: isOthers
      ? [{ code: OTHER_AIRLINE, name: "OTHER_AIRLINE", showNotification: true, severity: "info" }]
      : [],
  };
}

/** What the clock shows where the journey begins, so long before its departure. */
function clockBefore([first]: readonly BookedFlight[], before: number): string {
  const { at = 0, airport } = first?.flight.departure ?? {};
  return airport ? zonedClockAt(at - before, airport.zone) : "";
}

/** Travellers can't check in for the way back before they have for the way there, once both are open. */
function incompleteBefore(call: Call, { booking, flights, removed }: OpenJourney): string[] {
  const { statuses } = checkInOf(call.browser, booking.reference);
  const before = booking.bounds[booking.bounds.indexOf(flights) - 1] ?? [];
  if (!isOpen(call, { flights: before })) return [];
  const open = before.filter(({ flight }) => flight.operator === "own" && flight.departure.at > Date.now());
  return booking.travellers
    .map((_, place) => travelerId(place))
    .filter(
      (id) => !removed.has(id) && open.some((flight) => !statuses.has(elementId(id, flightId(flight)))),
    );
}

function elementOf(
  call: Call,
  { booking }: OpenJourney,
  traveler: string,
  booked: BookedFlight,
): CheckInJourneyElement {
  const { reference, travellers, checkInCase } = booking;
  const { statuses } = checkInOf(call.browser, reference);
  const flight = flightId(booked);
  const id = elementId(traveler, flight);
  const seatNumber = seatOf(call, reference, traveler, booked);
  const hasInfant = travellers.some(({ adult }) => adult !== undefined && travelerId(adult) === traveler);
  return {
    journeyElementId: id,
    flightId: flight,
    travelerId: traveler,
    orderId: reference,
    acceptanceEligibility: elementEligibility(checkInCase, traveler),
    cabin: booked.cabin,
    checkInStatus: statuses.get(id) ?? "notAccepted",
    ...(seatNumber && {
      seat: {
        seatNumber,
        isInfantOnSeat: hasInfant,
        seatCharacteristicsCodes: codesOfSeat(booked, seatNumber),
      },
    }),
  };
}

function elementEligibility(
  { inhibited, unprintable }: CheckInCase = {},
  traveler: string,
): CheckInAcceptanceEligibility {
  const is = (place: number | undefined) => place !== undefined && travelerId(place) === traveler;
  if (is(inhibited))
    return { status: "notEligible", ineligibleReasons: [{ code: 600030, acceptanceInhibited: true }] };
  const isPrintable = !is(unprintable);
  return {
    status: "eligible",
    ineligibleReasons: isPrintable ? [] : [{ code: 600045, printingInhibited: true }],
  };
}

/** Chosen while checking in, or before with the booking. */
export const seatOf = (
  { browser }: Call,
  reference: string,
  traveler: string,
  booked: BookedFlight,
): string | undefined =>
  checkInOf(browser, reference).seats.get(elementId(traveler, flightId(booked))) ??
  bookedSeat(browser, reference, traveler, booked.flight);

function servedTraveller(
  call: Call,
  { booking }: OpenJourney,
  id: string,
  { firstName, lastName, type, email, phone, card, adult, staffCategory }: BookedTraveller,
): CheckInTraveler {
  const { contacts, cards } = checkInOf(call.browser, booking.reference);
  const infant = booking.travellers.findIndex(
    (other) => other.adult !== undefined && travelerId(other.adult) === id,
  );
  const companion = adult ?? (infant < 0 ? undefined : infant);
  return {
    id,
    ...(companion !== undefined && { accompanyingTravelerId: travelerId(companion) }),
    name: { firstName, lastName, nameType: "universal" },
    contacts: contacts.get(id) ?? {
      email,
      phoneNumber: phone?.number,
      countryPhoneExtension: phone && `+${phone.countryCode.replace("+", "")}`,
    },
    frequentFlyer: cards.get(id) ?? (card && { frequentFlyerId: card.number, companyCode: card.airlineCode }),
    passengerTypeCode: type,
    staffCategory,
  };
}

/** A flight's status: "on-time", unless it is known to be late or not to go at all. */
export function flightStatusOf(call: Call, { change, flight }: BookedFlight): string {
  const { code, delay } = statusNow(call, flight);
  return change ?? (code === "CANCELLED" ? "cancelled" : delay ? "Delayed" : "on-time");
}

function servedFlight(call: Call, booked: BookedFlight, next: BookedFlight | undefined): CheckInFlight {
  const { marketing, operating, aircraft, arrival, departure, minutes, operator } = booked.flight;
  return {
    id: flightId(booked),
    flightDesignator: { marketing, operating },
    status: "HK",
    aircraft: aircraft.name,
    aircraftCode: aircraft.code,
    arrival: pointOf(arrival, call.language),
    departure: pointOf(departure, call.language),
    isIATCI: operator !== "own",
    duration: minutes * 60,
    ...(next && { layover: (next.flight.departure.at - arrival.at) / 1000 }),
    flightStatus: flightStatusOf(call, booked),
  };
}

export function pointOf({ airport, terminal, zonedClock }: Stop, language: string): CheckInFlightPoint {
  const { airportName, city } = airportNames(airport, language);
  return {
    airportName,
    cityCode: airport.code,
    cityName: city,
    countryCode: airport.country,
    dateTime: zonedClock,
    ...(terminal && { terminal }),
    airportCode: airport.code,
  };
}
