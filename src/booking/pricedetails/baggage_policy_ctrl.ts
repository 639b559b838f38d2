import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import type { BookingTraveler } from "#/booking/model/traveler";
import { sortTravellersByPaxType } from "#/booking/passengers/forms/records/known_passengers";
import type { PlaceNames } from "#/booking/shared/flights/place_names";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { loadBaggagePolicies } from "./calls/baggage_policies";
import { loadShownBooking } from "./calls/shown_booking";
import { SheetContent } from "./sheet_content";

export interface ShownBaggage {
  readonly policies: BaggagePolicyResponse;
  readonly travelers: readonly BookingTraveler[];
  readonly places: PlaceNames;
}

/** The baggage that everybody may take along on each flight. */
export class BaggagePolicyCtrl extends BaseCtrl {
  readonly baggage = new SheetContent<ShownBaggage>("baggagePolicy", () => this.#read(currentBookingState()));

  override onStart(): void {
    void this.baggage.load();
  }

  async #read(booking: BookingStateDataProvider): Promise<ShownBaggage> {
    const shown = await loadShownBooking(booking);
    const policies = await loadBaggagePolicies(booking, shown, this.signal);
    return {
      policies,
      travelers: sortTravellersByPaxType(shown.travelers),
      places: { airports: booking.entryAirports.airportsByCode, dictionaries: policies.dictionaries },
    };
  }
}
