import * as v from "valibot";
import {
  onlyWhenPresent,
  optional,
  optionalFlag,
  optionalList,
  optionalText,
  plainKeys,
  unwritten,
  wholeList,
} from "#/core/records";

// The airline's web check-in sends and reads passes in this form, too: its keys and its nulls stay as they are.

const BoardingPassLocation = plainKeys(
  v.object({
    airportName: optionalText,
    cityCode: optionalText,
    cityName: optionalText,
    countryCode: optionalText,
    stateCode: optionalText,
    type: optionalText,
  }),
);

const BoardingPassLegDeparture = plainKeys(
  v.object({
    dateTime: optionalText,
    locationCode: optionalText,
    terminal: optionalText,
    location: optional(BoardingPassLocation),
    /** The planned time, with the airport's offset from UTC. */
    dateTimeConsideringTimezone: optionalText,
    /** The time expected now, with the offset. */
    estimatedDateTimeConsideringTimezone: optionalText,
  }),
);

const BoardingPassLegArrival = plainKeys(
  v.object({
    dateTime: optionalText,
    estimatedDateTime: optionalText,
    locationCode: optionalText,
    terminal: optionalText,
    location: optional(BoardingPassLocation),
    dateTimeConsideringTimezone: optionalText,
    estimatedDateTimeConsideringTimezone: optionalText,
  }),
);

const BoardingPassLegSeat = plainKeys(
  v.object({
    blockId: optionalText,
    /** The booking class. */
    cabin: optionalText,
    isInfantOnSeat: optionalFlag,
    seatCharacteristicsCodes: optionalList(v.pipe(v.unknown(), v.transform(String))),
    seatNumber: optionalText,
    seatType: optionalText,
  }),
);

const BoardingPassLeg = plainKeys(
  v.object({
    arrival: optional(BoardingPassLegArrival),
    boardingDateTime: optionalText,
    boardingGate: optionalText,
    departure: optional(BoardingPassLegDeparture),
    seat: optional(BoardingPassLegSeat),
  }),
);

const BoardingPassCardHeader = plainKeys(
  v.object({
    departureAirportCode: optionalText,
    departureTerminal: optionalText,
    arrivalAirportCode: optionalText,
    arrivalTerminal: optionalText,
    /** The number of whoever flies, as the airline's web check-in has it. */
    flightNumber: optionalText,
    /** The number that people have booked. A partner's flight has one of each. */
    bookedFlightNumber: onlyWhenPresent(optionalText),
    isDelayed: optionalFlag,
    isAhead: optionalFlag,
    isOnStandBy: optionalFlag,
  }),
);

const BoardingPassCardBody = plainKeys(
  v.object({
    /** What the clock at the airport shows at the departure, without an offset. */
    departureDateTime: optionalText,
    arrivalDateTime: optionalText,
    baggageDropClosingTime: optionalText,
    gate: optionalText,
    boardingTime: optionalText,
    operatingAirlineCode: onlyWhenPresent(optionalText),
  }),
);

const BoardingPassCardDetails = plainKeys(
  v.object({
    /** The booking reference. */
    recloc: optionalText,
    eticket: optionalText,
    sequence: optionalText,
    frequentFlyerNumber: optionalText,
    frequentFlyerTierLevel: optionalText,
    companyCode: optionalText,
    /** Where the journey leads that the flight may be a part of: "LHR - SIN". */
    journeyWay: onlyWhenPresent(optionalText),
    legs: wholeList(BoardingPassLeg),
  }),
);

const BoardingPassPassengerName = plainKeys(
  v.object({
    firstName: optionalText,
    lastName: optionalText,
    nameType: optionalText,
    title: optionalText,
  }),
);

const BoardingPassPassenger = plainKeys(
  v.object({
    gender: optionalText,
    id: optionalText,
    names: optionalList(BoardingPassPassengerName),
    passengerTypeCode: optionalText,
  }),
);

const BoardingPassServiceCode = plainKeys(v.object({ code: optionalText, comment: optionalText }));

const BoardingPassCardFooter = plainKeys(
  v.object({
    passenger: optional(BoardingPassPassenger),
    seat: optionalText,
    zone: optionalText,
    /** The text that is scanned at the gate. */
    qrCode: optionalText,
    qrCodeAvailable: optionalFlag,
    qrCodeDataURI: optionalText,
    services: optionalList(BoardingPassServiceCode),
  }),
);

/**
 * Why a pass doesn't hold any more: its flight isn't flown, its traveller isn't checked in, has lost the seat, or flies elsewhere or at
 * another time. Of one that was withdrawn, check-in has a mere confirmation, and doesn't say why.
 */
export const PassEnd = v.picklist([
  "flight_cancelled",
  "check_in_cancelled",
  "on_standby",
  "moved",
  "withdrawn",
]);
export type PassEnd = v.InferOutput<typeof PassEnd>;

/** One traveller on one flight. */
export const BoardingPassCard = plainKeys(
  v.object({
    id: optionalText,
    header: optional(BoardingPassCardHeader),
    body: optional(BoardingPassCardBody),
    bodyAdditional: optional(BoardingPassCardDetails),
    footer: optional(BoardingPassCardFooter),
    cabinTag: optionalText,
    hasPriorityBoarding: optionalFlag,
    hasSkyPriority: optionalFlag,
    hasTSAPrecheck: optionalFlag,
    hasLounge: optionalFlag,
    isBoardingPassInhibited: optionalFlag,
    isConfirmationPass: optionalFlag,
    appleWalletUrl: optionalText,
    samsungWalletUrl: unwritten(optionalText),
    /** The link of the PDF. */
    downloadUrl: optionalText,
    /** Only the phone notes this. */
    end: onlyWhenPresent(optional(PassEnd)),
  }),
);
export type BoardingPassCard = v.InferOutput<typeof BoardingPassCard>;

/** All passes of a booking from one airport to another. */
export const BoardingPassGroup = plainKeys(
  v.object({
    originCode: optionalText,
    destinationCode: optionalText,
    /** The name of an airline. */
    operatedBy: optionalText,
    /** The booking reference. */
    pnr: optionalText,
    boardingPasses: optionalList(BoardingPassCard),
  }),
);
export type BoardingPassGroup = v.InferOutput<typeof BoardingPassGroup>;

export const BoardingPassTabList = v.object({ boardingPassesTabList: optionalList(BoardingPassGroup) });
export type BoardingPassTabList = v.InferOutput<typeof BoardingPassTabList>;
