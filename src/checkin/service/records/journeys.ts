import * as v from "valibot";
import {
  allKeys,
  lenient,
  listOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalMap,
  optionalText,
  wholeListOrEmpty,
} from "#/core/records";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { FlightDesignator } from "#/travel/flights/flight_designator";
import { answerData } from "./answer_data";

/** Ids and codes, which the service may write as numbers. */
export const texts = listOrEmpty(v.pipe(v.unknown(), v.transform(String)));
const wholeNumber = v.pipe(v.number(), v.transform(Math.trunc));

export const CheckInWarning = v.object({ code: optionalInteger, message: optionalText });

export const CheckInAcceptance = v.object({
  isAccepted: optionalFlag,
  isPartial: optionalFlag,
  /** Ids of journey elements. */
  nonCheckedIn: texts,
  checkedIn: texts,
});

/** When check-in opens and closes, as the service sends it, in the time of the airport. */
export const CheckInTimeWindow = v.object({ close: optionalText, open: optionalText });

export const CheckInIneligibleReason = v.object({
  code: wholeNumber,
  name: optionalText,
  message: optionalText,
  showNotification: optionalFlag,
  severity: optionalText,
  acceptanceInhibited: optionalFlag,
  printingInhibited: optionalFlag,
});
export type CheckInIneligibleReason = v.InferOutput<typeof CheckInIneligibleReason>;

/** Whether a journey, or one traveller on one flight, can be checked in. */
export const CheckInAcceptanceEligibility = v.object({
  status: optionalText,
  checkInTimeWindow: optional(CheckInTimeWindow),
  ineligibleReasons: listOrEmpty(CheckInIneligibleReason),
});
export type CheckInAcceptanceEligibility = v.InferOutput<typeof CheckInAcceptanceEligibility>;

export const CheckInFlightPoint = v.object({
  airportName: optionalText,
  cityCode: optionalText,
  cityName: optionalText,
  countryCode: optionalText,
  dateTime: optionalText,
  terminal: optionalText,
  airportCode: optionalText,
});
export type CheckInFlightPoint = v.InferOutput<typeof CheckInFlightPoint>;

export const CheckInFlight = v.object({
  /** The id of the flight. It begins with the code of whoever flies. */
  id: optionalText,
  flightDesignator: optional(
    v.object({
      marketing: optional(FlightDesignator),
      operating: optional(FlightDesignator),
    }),
  ),
  status: optionalText,
  acceptanceStatus: optionalText,
  aircraft: optionalText,
  aircraftCode: optionalText,
  arrival: optional(CheckInFlightPoint),
  departure: optional(CheckInFlightPoint),
  isIATCI: optionalFlag,
  /** How long the flight takes, in seconds, like the layover. */
  duration: wholeNumber,
  layover: optionalInteger,
  flightStatus: optionalText,
});
export type CheckInFlight = v.InferOutput<typeof CheckInFlight>;

/** Something that people can check in without: when it can't be read, it counts as absent, and the journey stays. */
const spareText = lenient(optionalText);

export const CheckInTravelerName = v.object({
  firstName: optionalText,
  middleName: spareText,
  lastName: optionalText,
  title: spareText,
  nameType: spareText,
});
export type CheckInTravelerName = v.InferOutput<typeof CheckInTravelerName>;

export const CheckInTravelerContacts = v.object({
  email: spareText,
  phoneNumber: spareText,
  countryPhoneExtension: spareText,
});
export type CheckInTravelerContacts = v.InferOutput<typeof CheckInTravelerContacts>;

export const CheckInFrequentFlyer = v.object({ frequentFlyerId: spareText, companyCode: spareText });
export type CheckInFrequentFlyer = v.InferOutput<typeof CheckInFrequentFlyer>;

export const CheckInTraveler = v.object({
  id: optionalText,
  /** An infant's adult, and the other way round. */
  accompanyingTravelerId: optionalText,
  name: optional(CheckInTravelerName),
  contacts: lenient(CheckInTravelerContacts),
  frequentFlyer: lenient(CheckInFrequentFlyer),
  passengerTypeCode: optionalText,
  staffCategory: spareText,
});
export type CheckInTraveler = v.InferOutput<typeof CheckInTraveler>;

export const CheckInAcceptanceStatus = enumeration(
  "CheckInAcceptanceStatus",
  "accepted",
  "standBy",
  "notAccepted",
  "rejected",
);
export type CheckInAcceptanceStatus = ValueOf<typeof CheckInAcceptanceStatus>;

export const CheckInElementSeat = v.object({
  seatNumber: optionalText,
  isInfantOnSeat: optionalFlag,
  seatCharacteristicsCodes: texts,
});

/** One traveller on one flight. */
export const CheckInJourneyElement = v.object({
  journeyElementId: optionalText,
  flightId: optionalText,
  travelerId: optionalText,
  /** The booking reference. */
  orderId: optionalText,
  acceptanceEligibility: optional(CheckInAcceptanceEligibility),
  cabin: optionalText,
  checkInStatus: optional(
    v.pipe(
      v.string(),
      v.transform((name) => CheckInAcceptanceStatus.byName(name)),
    ),
  ),
  seat: optional(CheckInElementSeat),
});
export type CheckInJourneyElement = v.InferOutput<typeof CheckInJourneyElement>;

/** What the airline lets people change in this journey. */
export const CheckInJourneyConfigurations = v.object({
  manageBookingBefore: optionalText,
  enableAncillaryService: optionalFlag,
  disableContactUpdate: optionalFlag,
  disableFrequentFlyer: optionalFlag,
  previousFlightIncompleteCheckIns: texts,
});
export type CheckInJourneyConfigurations = v.InferOutput<typeof CheckInJourneyConfigurations>;

/** A service that a traveller has on a flight. */
export const CheckInServiceItem = allKeys(
  v.object({
    id: optionalText,
    travelerId: optionalText,
    quantity: optionalInteger,
    statusCode: optionalText,
    type: optionalText,
  }),
);
export type CheckInServiceItem = v.InferOutput<typeof CheckInServiceItem>;

/** The services by the id of the flight. */
export const CheckInJourneyServices = v.object({
  byFlights: v.nonOptional(optionalMap(v.array(CheckInServiceItem))),
});

/** One direction of a booking. */
export const CheckInJourney = v.object({
  id: optionalText,
  acceptance: optional(CheckInAcceptance),
  acceptanceEligibility: optional(CheckInAcceptanceEligibility),
  flights: wholeListOrEmpty(CheckInFlight),
  travelers: wholeListOrEmpty(CheckInTraveler),
  journeyElements: wholeListOrEmpty(CheckInJourneyElement),
  isGroupBooking: optionalFlag,
  services: optional(CheckInJourneyServices),
  deeplinkRedirectionUrl: optionalText,
  isAcceptanceBlocked: optionalFlag,
  isCheckInRuleBlocked: optionalFlag,
  journeyConfigurations: optional(CheckInJourneyConfigurations),
});
export type CheckInJourney = v.InferOutput<typeof CheckInJourney>;

export const CheckInJourneysResponse = v.object({
  data: listOrEmpty(CheckInJourney),
  warnings: listOrEmpty(CheckInWarning),
});
export type CheckInJourneysResponse = v.InferOutput<typeof CheckInJourneysResponse>;

/** The answer with one journey. Without a word of who flies on which flight, nobody would count as checked in. */
export const CheckInJourneyDetailsResponse = v.object({
  data: v.pipe(
    answerData(CheckInJourney),
    v.check(({ journeyElements }) => journeyElements.length > 0),
  ),
});
export type CheckInJourneyDetailsResponse = v.InferOutput<typeof CheckInJourneyDetailsResponse>;

/** Whether everybody is checked in, on all flights. Staff get on standby, which the airline doesn't count as accepted. */
export function isWhollyCheckedIn({ acceptance, journeyElements }: CheckInJourney): boolean {
  const isDone = journeyElements.every(
    ({ checkInStatus }) => checkInStatus === "accepted" || checkInStatus === "standBy",
  );
  return (acceptance?.isAccepted && !acceptance.isPartial) || (journeyElements.length > 0 && isDone);
}
