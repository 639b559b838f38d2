import * as v from "valibot";
import { type CalendarDay, calendarDay } from "#/core/dates/calendar_days";
import { optional, optionalText, unwritten, wholeListOrEmpty, writeRecord } from "#/core/records";
import { CabinClass } from "#/travel/lists/cabins";
import { type PassengerCounts, passengerTypes } from "#/travel/lists/passenger_types";

/** An airport as forms show it. All rules and requests go by `tag`, its code. */
export const AirportSelection = v.pipe(
  v.object({
    id: optionalText,
    /** The city and its country. */
    display: optionalText,
    tag: optionalText,
    countryName: optionalText,
    countryCode: optionalText,
    /** The name of the country in the airline's own language. Stored searches don't keep it. */
    defaultCountryName: unwritten(optionalText),
  }),
  v.transform((airport) => ({
    ...airport,
    defaultCountryName: airport.defaultCountryName ?? airport.countryName,
  })),
);
export type AirportSelection = v.InferOutput<typeof AirportSelection>;

export const RouteSelection = v.object({
  depart: optional(AirportSelection),
  arrival: optional(AirportSelection),
});
export type RouteSelection = v.InferOutput<typeof RouteSelection>;

export type RouteEnd = keyof RouteSelection;

/** The days of a journey there and back. */
export const TravelDateRange = v.object({ dateFrom: calendarDay, dateUntil: calendarDay });
export type TravelDateRange = v.InferOutput<typeof TravelDateRange>;

export const SearchLeg = v.object({
  ondInput: v.nullish(RouteSelection, {}),
  timeInputs: v.nullish(TravelDateRange, {}),
});
export type SearchLeg = v.InferOutput<typeof SearchLeg>;

const oneAdult: PassengerCounts = { ADT: 1 };

export const PaxAndCabin = v.object({
  passenger: v.nullish(
    v.pipe(
      v.record(v.string(), v.pipe(v.number(), v.integer())),
      v.transform((counts): PassengerCounts => {
        const isKnown = ([type]: [string, number]) => passengerTypes.some((known) => known === type);
        return Object.fromEntries(Object.entries(counts).filter(isKnown));
      }),
    ),
    oneAdult,
  ),
  cabinClass: v.fallback(v.picklist(Object.values(CabinClass)), CabinClass.economy),
});
export type PaxAndCabin = v.InferOutput<typeof PaxAndCabin>;

/** One adult in economy: what a new form begins with. */
export const usualPaxAndCabin: PaxAndCabin = { passenger: oneAdult, cabinClass: CabinClass.economy };

/** A whole search. Journeys there and back have one leg, too. */
export const FlightSearchInput = v.object({
  paxAndCabinData: v.nullish(PaxAndCabin, usualPaxAndCabin),
  flightData: wholeListOrEmpty(SearchLeg),
});
export type FlightSearchInput = v.InferOutput<typeof FlightSearchInput>;

/** Stored searches hold days as the midnight at which they begin, wherever the phone is. */
export const storedDay = (day: CalendarDay | undefined): string | undefined => day && `${day}T00:00:00.000`;

export function writeFlightSearchInput({ paxAndCabinData, flightData }: FlightSearchInput): string {
  const stored = flightData.map(({ ondInput, timeInputs: { dateFrom, dateUntil } }) => ({
    ondInput,
    timeInputs: { dateFrom: storedDay(dateFrom), dateUntil: storedDay(dateUntil) },
  }));
  return JSON.stringify(writeRecord(FlightSearchInput, { paxAndCabinData, flightData: stored }));
}
