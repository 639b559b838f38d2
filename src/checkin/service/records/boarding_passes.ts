import * as v from "valibot";
import {
  lacksItems,
  lenient,
  optional,
  optionalFlag,
  optionalInteger,
  optionalList,
  optionalMap,
  optionalText,
  optionalTexts,
} from "#/core/records";
import { answerData } from "./answer_data";

/** The times between which one way of getting a boarding pass is open. */
export const DspAvailabilityWindow = v.object({ start: optionalText, end: optionalText });
export type DspAvailabilityWindow = v.InferOutput<typeof DspAvailabilityWindow>;

const availability = optional(DspAvailabilityWindow);

export const DspDeliveryMethods = v.object({
  email: availability,
  pdf: availability,
  mobileBoardingPass: availability,
  appleWallet: availability,
  googleWallet: availability,
  samsungWallet: availability,
});
export type DspDeliveryMethods = v.InferOutput<typeof DspDeliveryMethods>;

export const DspFlightPoint = v.object({
  airportCode: optionalText,
  airportName: optionalText,
  cityCode: optionalText,
  cityName: optionalText,
  countryCode: optionalText,
  /** The planned time. */
  dateTime: optionalText,
  estimatedDateTime: optionalText,
  terminal: optionalText,
});
export type DspFlightPoint = v.InferOutput<typeof DspFlightPoint>;

export const DspMarketingCarrier = v.object({ airlineCode: optionalText, flightNumber: optionalText });

export const DspOperatingCarrier = v.object({
  airlineCode: optionalText,
  airlineName: optionalText,
  flightNumber: optionalText,
});

export const DspFlightDesignator = v.object({
  marketing: optional(DspMarketingCarrier),
  operating: optional(DspOperatingCarrier),
});
export type DspFlightDesignator = v.InferOutput<typeof DspFlightDesignator>;

export const DspBoardingPassFlight = v.object({
  arrival: optional(DspFlightPoint),
  departure: optional(DspFlightPoint),
  flightDesignator: optional(DspFlightDesignator),
  id: optionalText,
  status: optionalText,
});
export type DspBoardingPassFlight = v.InferOutput<typeof DspBoardingPassFlight>;

export const DspJourneyLocation = v.object({
  airportCode: optionalText,
  airportName: optionalText,
  cityName: optionalText,
  countryCode: optionalText,
  dateTime: optionalText,
  terminal: optionalText,
});

export const DspJourneyArrival = v.object({ location: optional(DspJourneyLocation) });

export const DspJourneyDeparture = v.object({
  flightDesignator: optional(DspFlightDesignator),
  location: optional(DspJourneyLocation),
  flightStatus: optionalText,
});

/** The first departure and the last arrival. */
export const DspJourneySummary = v.object({
  arrival: optional(DspJourneyArrival),
  departure: optional(DspJourneyDeparture),
  duration: optionalInteger,
  stops: optionalInteger,
});

export const DspFrequentFlyer = v.object({
  companyCode: optionalText,
  cardNumber: optionalText,
  tier: optionalText,
});

export const DspTravellerName = v.object({
  firstName: optionalText,
  lastName: optionalText,
  title: optionalText,
});

export const DspBoardingPassTraveller = v.object({
  frequentFlyer: optional(DspFrequentFlyer),
  name: optional(DspTravellerName),
  passengerTypeCode: optionalText,
});

/** Addresses of pictures. */
export const DspPassLogos = v.object({ expressLane: optionalText, zq: optionalText, alliance: optionalText });

export const DspPassHeader = v.object({
  isExpressLane: optionalFlag,
  backgroundColor: optionalText,
  logoUrl: optional(DspPassLogos),
});

export const DspPassLounge = v.object({
  boardingGroup: optionalText,
  fastTrackText: optionalText,
  isFastTrack: optionalFlag,
  priorityProgram: optionalText,
  securityIndicators: optionalTexts,
  tsaPreCheck: optionalFlag,
});

/** Something special that a traveller has on a flight, such as "LOUG". */
export const DspBoardingPassService = v.object({ code: optionalText, comment: optionalText });

/** The pass of one traveller on one flight. */
export const DspBoardingPass = v.object({
  baggageDropClosingDateTime: optionalText,
  barcodeStream: optionalText,
  boardingDateTime: optionalText,
  boardingGate: optionalText,
  /** The booking class. */
  cabin: optionalText,
  cabinClass: optionalText,
  /** The kind of document: "boardingPass", or anything else for a mere confirmation. */
  documentType: optionalText,
  eTicketNumber: optionalText,
  isInfantOnSeat: optionalFlag,
  journeyElementId: optionalText,
  result: optionalText,
  seatNumber: optionalText,
  sequenceNumber: optionalText,
  services: optionalList(DspBoardingPassService),
  travelerId: optionalText,
  zone: optionalText,
  deliveryMethods: optional(DspDeliveryMethods),
  header: optional(DspPassHeader),
  lounge: optional(DspPassLounge),
});
export type DspBoardingPass = v.InferOutput<typeof DspBoardingPass>;

export const DspFlightBoardingPasses = v.object({
  boardingPasses: optionalList(DspBoardingPass),
  flight: optional(DspBoardingPassFlight),
});

/** The boarding passes of a journey. */
export const DspBoardingPassResponse = v.object({
  boardingPassesByFlight: optionalList(DspFlightBoardingPasses),
  journey: optional(DspJourneySummary),
  /** The booking reference. */
  orderId: optionalText,
  /** The travellers by their ids. Whoever can't be read has a pass all the same. */
  travellers: optionalMap(lenient(DspBoardingPassTraveller)),
  deliveryMethods: optional(DspDeliveryMethods),
});
export type DspBoardingPassResponse = v.InferOutput<typeof DspBoardingPassResponse>;

/** Whether some passes couldn't be read, so that there may be more than these. */
export const lacksPasses = ({ boardingPassesByFlight: flights = [] }: DspBoardingPassResponse): boolean =>
  [flights, ...flights.map(({ boardingPasses }) => boardingPasses)].some(lacksItems);

/** Whether it is known who has a pass. Where none of them could be read, nobody can tell. */
const isReadable = (response: DspBoardingPassResponse): boolean =>
  !lacksPasses(response) ||
  response.boardingPassesByFlight?.some(({ boardingPasses }) => boardingPasses?.length) === true;

/** The answer with boarding passes. Without any in it, nobody has one yet. */
export const DspBoardingPassEnvelope = v.object({
  data: answerData(v.pipe(DspBoardingPassResponse, v.check(isReadable))),
});
export type DspBoardingPassEnvelope = v.InferOutput<typeof DspBoardingPassEnvelope>;
