import { observable } from "mobx";
import type { BoundSegment } from "#/booking/model/bound_details";
import type { BookingDictionaries, DictionaryFlight } from "#/booking/model/dictionaries";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { BaseCtrl } from "#/toolkit/base_ctrl";

/** A look at the cabins of a bound before anything is booked. */
export class BookingSeatMapPreviewCtrl extends BaseCtrl {
  /** The flights, one for each segment. What the dictionaries lack stays as a gap. */
  readonly flights: readonly (DictionaryFlight | undefined)[];
  readonly dictionaries: BookingDictionaries | undefined;
  /** The position of the flight in sight. */
  @observable accessor selected = 0;

  constructor(segments: readonly BoundSegment[] = [], dictionaries?: BookingDictionaries) {
    super();
    this.flights = segments.map(({ flightId = "" }) => findDictionaryFlight({ dictionaries }, flightId));
    this.dictionaries = dictionaries;
  }
}
