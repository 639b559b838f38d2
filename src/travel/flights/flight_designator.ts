import * as v from "valibot";
import { optionalText } from "#/core/records";

/** By whom and under which number a flight is sold or flown. */
export const FlightDesignator = v.object({
  airlineCode: optionalText,
  airlineName: optionalText,
  flightNumber: optionalText,
});
export type FlightDesignator = v.InferOutput<typeof FlightDesignator>;
