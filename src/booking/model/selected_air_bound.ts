import type { BoundDetails } from "./bound_details";
import type { BookingDictionaries } from "./dictionaries";
import type { AirBoundOffer } from "./flight_search_response";

/** The fare that people have chosen for one bound, with what its answer told of it. */
export interface SelectedAirBound {
  readonly airBound: AirBoundOffer;
  readonly details: BoundDetails;
  readonly dictionaries: BookingDictionaries | undefined;
}
