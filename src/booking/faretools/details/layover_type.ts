import type { DictionaryFlight } from "#/booking/model/dictionaries";
import { isTrain } from "#/booking/model/order_facts";

/** What people have to do between two flights of a bound. */
export type LayoverType = "stop" | "terminalChange" | "airportChange" | "trainToAirport" | "airportToTrain";

export function layoverTypeOf(
  flight: DictionaryFlight | undefined,
  next: DictionaryFlight | undefined,
): LayoverType {
  if (isTrain(flight) !== isTrain(next)) return isTrain(next) ? "airportToTrain" : "trainToAirport";
  if (isAirportChange(flight, next)) return "airportChange";
  return flight?.arrival?.terminal === next?.departure?.terminal ? "stop" : "terminalChange";
}

export const isAirportChange = (
  flight: DictionaryFlight | undefined,
  next: DictionaryFlight | undefined,
): boolean => flight?.arrival?.locationCode !== next?.departure?.locationCode;
