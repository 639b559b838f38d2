import type {
  DspBoardingPass,
  DspBoardingPassFlight,
  DspBoardingPassResponse,
  DspFlightDesignator,
} from "#/checkin/service/records/boarding_passes";
import type { CheckInFlight } from "#/checkin/service/records/journeys";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { flightNumberText, plainFlightNumber } from "#/travel/flights/flight_texts";
import type { BoardingPassCard, BoardingPassGroup, PassEnd } from "./boarding_pass_records";
import { departureMoment } from "./departure_times";

/** Whose pass it is, and for which flight. The web check-in gives passes other ids than the app's, so an id alone doesn't tell. */
export interface PassIdentity {
  /** The id of a journey element. It may be the same in another booking. */
  readonly id: string;
  /** The booking reference. */
  readonly booking: string;
  readonly ticket: string;
  readonly traveller: string;
  /** From where to where the flight goes: "LHR - SIN". */
  readonly way: string;
  /** The way of the whole journey, where the pass tells it: a partner may fly the rest, without a pass on this phone. */
  readonly journeyWay?: string | undefined;
  /** The numbers of the flight, for whoever sells it and whoever flies it: "ZQ52". */
  readonly numbers: readonly string[];
  /** The planned departure. It is read only when it is asked for: a phone may keep hundreds of passes. */
  readonly leavesAt: Date | undefined;
  /** What the clock at the airport shows at the departure, whatever zone the phone is in. Some times come without an offset. */
  readonly clock: number | undefined;
  /**
   * Whether the pass gives a seat, be it on a lap. A mere confirmation doesn't, and neither does what people on standby may
   * get.
   */
  readonly hasSeat: boolean;
  /** Why a stored pass doesn't hold any more, if the phone has heard so. */
  readonly end?: PassEnd | undefined;
}

export const capitals = (...words: readonly (string | undefined)[]): string =>
  words.filter(Boolean).join(" ").trim().toUpperCase();

const clockOf = (dateTime: string | undefined): number | undefined =>
  parseApiDateTime(dateTime, { stripZone: true })?.getTime();

/** From where to where something goes: "LHR - SIN". */
export const wayOf = (from = "", to = ""): string => `${from} - ${to}`;

export function journeyWayIn({ journey }: DspBoardingPassResponse): string | undefined {
  const from = journey?.departure?.location?.airportCode;
  const to = journey?.arrival?.location?.airportCode;
  return from && to && wayOf(from, to);
}

/** The numbers of a flight: a partner's has its own beside that which people have booked. */
export const numbersOf = ({ marketing, operating }: DspFlightDesignator = {}): readonly string[] =>
  [marketing, operating].flatMap((own) => plainFlightNumber(flightNumberText(own)) ?? []);

/** The same, by a stored pass. */
export const numbersOnPass = ({ header }: BoardingPassCard): readonly string[] =>
  [header?.flightNumber, header?.bookedFlightNumber].flatMap((text) => plainFlightNumber(text) ?? []);

export const identityOfStored = (
  { pnr, originCode, destinationCode }: BoardingPassGroup,
  pass: BoardingPassCard,
): PassIdentity => {
  const { id = "", body, bodyAdditional, footer, isConfirmationPass, end } = pass;
  const { firstName, lastName } = footer?.passenger?.names?.[0] ?? {};
  const { departure, seat } = bodyAdditional?.legs?.[0] ?? {};
  const { dateTimeConsideringTimezone } = departure ?? {};
  return {
    id,
    booking: capitals(pnr || bodyAdditional?.recloc),
    ticket: bodyAdditional?.eticket ?? "",
    traveller: capitals(firstName, lastName),
    way: wayOf(originCode, destinationCode),
    journeyWay: bodyAdditional?.journeyWay,
    get numbers() {
      return numbersOnPass(pass);
    },
    get leavesAt() {
      return departureMoment(dateTimeConsideringTimezone, body?.departureDateTime);
    },
    get clock() {
      return clockOf(dateTimeConsideringTimezone || body?.departureDateTime);
    },
    hasSeat: !isConfirmationPass && Boolean(footer?.seat || seat?.seatNumber || seat?.isInfantOnSeat),
    end,
  };
};

export const identityOfAnswered = (
  response: DspBoardingPassResponse,
  { departure, arrival, flightDesignator }: DspBoardingPassFlight,
  pass: DspBoardingPass,
): PassIdentity => {
  const { orderId, travellers } = response;
  const { journeyElementId = "", eTicketNumber = "", travelerId = "" } = pass;
  const { firstName, lastName } = travellers?.[travelerId]?.name ?? {};
  return {
    id: journeyElementId,
    booking: capitals(orderId),
    ticket: eTicketNumber,
    traveller: capitals(firstName, lastName),
    way: wayOf(departure?.airportCode, arrival?.airportCode),
    journeyWay: journeyWayIn(response),
    numbers: numbersOf(flightDesignator),
    leavesAt: departureMoment(departure?.dateTime),
    clock: clockOf(departure?.dateTime),
    hasSeat: pass.documentType === "boardingPass" && Boolean(pass.seatNumber || pass.isInfantOnSeat),
  };
};

/** The confirmations of those who have no pass. An answer that doesn't say what it has for somebody takes nothing away. */
export const confirmationsIn = (response: DspBoardingPassResponse): readonly PassIdentity[] =>
  (response.boardingPassesByFlight ?? []).flatMap(({ flight = {}, boardingPasses = [] }) =>
    boardingPasses
      .filter(({ documentType }) => documentType && documentType !== "boardingPass")
      .map((pass) => identityOfAnswered(response, flight, pass)),
  );

export type FlightIdentity = Pick<PassIdentity, "way" | "numbers" | "leavesAt" | "clock">;

export const flightOf = ({ departure, arrival, flightDesignator }: CheckInFlight): FlightIdentity => ({
  way: wayOf(departure?.airportCode, arrival?.airportCode),
  numbers: numbersOf(flightDesignator),
  leavesAt: departureMoment(departure?.dateTime),
  clock: clockOf(departure?.dateTime),
});

/**
 * Whether two flights are the same. Whoever has a pass for one gets in, also when it leaves ten minutes later than it was to.
 */
export const isSameFlight = (one: FlightIdentity, other: FlightIdentity): boolean =>
  one.way === other.way &&
  ((one.clock !== undefined && one.clock === other.clock) ||
    (one.leavesAt !== undefined && one.leavesAt.getTime() === other.leavesAt?.getTime()) ||
    (one.clock !== undefined &&
      other.clock !== undefined &&
      dayOf(one.clock) === dayOf(other.clock) &&
      one.numbers.some((number) => other.numbers.includes(number))));

const dayOf = (clock: number): number => Math.floor(clock / 86_400_000);

export const isSameBooking = (one: string, other: string): boolean => !one || !other || one === other;

/** Whether two passes are for the same traveller on the same flight. */
export const isSamePass = (one: PassIdentity, other: PassIdentity): boolean =>
  isSameBooking(one.booking, other.booking) &&
  ((one.id !== "" && one.id === other.id) ||
    (one.ticket !== "" && one.ticket === other.ticket && isSameFlight(one, other)));
