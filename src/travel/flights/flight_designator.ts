import * as v from "valibot";
import { optionalText } from "#/core/records";

/** The airline and the number under which a flight is sold or flown. */
export const FlightDesignator = v.object({
  airlineCode: optionalText,
  airlineName: optionalText,
  flightNumber: optionalText,
});
export type FlightDesignator = v.InferOutput<typeof FlightDesignator>;
