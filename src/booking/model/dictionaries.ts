import * as v from "valibot";
import { listOrEmpty, optional, optionalInteger, optionalMap, optionalText } from "#/core/records";
import { BookingApiError } from "#/travel/failures/engine_error";
import { FlightDesignator } from "#/travel/flights/flight_designator";
import { answerData } from "./answer_data";
import { readableMap } from "./readable_map";

/** The place and the time at which a flight begins or ends. The time is that of the airport, as the engine writes it. */
export const FlightEndpoint = v.object({
  locationCode: optionalText,
  dateTime: optionalText,
  terminal: optionalText,
});
export type FlightEndpoint = v.InferOutput<typeof FlightEndpoint>;

export const DictionaryFlight = v.object({
  flightDesignator: optional(
    v.object({ marketing: optional(FlightDesignator), operating: optional(FlightDesignator) }),
  ),
  departure: optional(FlightEndpoint),
  arrival: optional(FlightEndpoint),
  aircraftCode: optionalText,
  aircraftName: optionalText,
  flightStatus: optionalText,
  suffix: optionalText,
  duration: optionalInteger,
});
export type DictionaryFlight = v.InferOutput<typeof DictionaryFlight>;

export const BookingCurrency = v.object({ name: optionalText, decimalPlaces: optionalInteger });
export type BookingCurrency = v.InferOutput<typeof BookingCurrency>;

export const FareFamilyWithServices = v.object({
  hierarchy: optionalInteger,
  commercialFareFamily: optionalText,
  cabin: optionalText,
});

export const DictionaryLocation = v.object({
  type: optionalText,
  cityName: optionalText,
  airportName: optionalText,
  countryCode: optionalText,
  cityCode: optionalText,
});

export const DictionaryTraveler = v.object({
  passengerTypeCode: optionalText,
  accompanyingTravelerId: optionalText,
});

/** The meaning of the codes and ids in an answer. */
export const BookingDictionaries = v.object({
  currency: optionalMap(BookingCurrency),
  fareFamilyWithServices: readableMap(FareFamilyWithServices),
  airline: readableMap(v.string()),
  flight: optionalMap(DictionaryFlight),
  location: readableMap(DictionaryLocation),
  traveler: optionalMap(DictionaryTraveler),
  anonymousTraveler: optionalMap(DictionaryTraveler),
  aircraft: readableMap(v.string()),
  facility: readableMap(v.string()),
});
export type BookingDictionaries = v.InferOutput<typeof BookingDictionaries>;

/** The parts that all answers of the booking engine have in common, around the record that each is about. */
export const bookingAnswer = <Data extends v.GenericSchema>(data: Data) =>
  v.object({
    errors: listOrEmpty(BookingApiError),
    warnings: listOrEmpty(BookingApiError),
    data: answerData(data),
    dictionaries: optional(BookingDictionaries),
  });
