import { observableRef } from "mobx";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import type { FareConditionsResponse, RawFareConditionsResponse } from "#/booking/model/fare_conditions";
import { fareFamilyName } from "#/booking/shared/flights/fare_family_name";
import type { PlaceNames } from "#/booking/shared/flights/place_names";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { getFareConditions, getRawFareConditions } from "./calls/fare_conditions";
import { isOrder, loadShownBooking } from "./calls/shown_booking";
import { distinctFareConditionCategories, fareFamilyCodesByFlight } from "./rules/condition_groups";
import { SheetContent } from "./sheet_content";

export interface ShownConditions {
  readonly conditions: FareConditionsResponse;
  readonly categories: readonly string[];
  readonly places: PlaceNames;
  /** The name of a flight's fare family in people's language; empty when nobody knows it. */
  readonly fareFamilyOf: (flightId: string) => string;
}

/** The airline's own texts of a group of categories. */
export interface RawSelection {
  readonly group: readonly string[];
  readonly texts: SheetContent<RawFareConditionsResponse>;
}

/**
 * The conditions of the fares: what a change or a refund costs, and what else holds, in short for one category, or in the
 * airline's own words.
 */
export class FareConditionsCtrl extends BaseCtrl {
  readonly conditions = new SheetContent("reviewConditions", () =>
    loadFareConditions(currentBookingState(), this.signal),
  );
  @observableRef accessor #choice: string | RawSelection | undefined;

  override onStart(): void {
    void this.conditions.load();
  }

  /** The choice that people see: a category in short, or a group in full. */
  get selection(): string | RawSelection | undefined {
    return this.#choice ?? this.conditions.content?.categories[0];
  }

  selectFormattedCategory(category: string): void {
    this.#choice = category;
  }

  /** Shows a group in full. An answer that comes after people have chosen another group is kept for later, but not shown. */
  selectUnformattedGroup(group: readonly string[]): void {
    const booking = currentBookingState();
    const texts = new SheetContent("reviewConditions", async () =>
      getRawFareConditions(booking, await loadShownBooking(booking), group, this.signal),
    );
    this.#choice = { group, texts };
    void texts.load();
  }
}

async function loadFareConditions(
  booking: BookingStateDataProvider,
  signal: AbortSignal,
): Promise<ShownConditions> {
  const shown = await loadShownBooking(booking);
  const conditions = await getFareConditions(booking, shown, signal);
  const codes = fareFamilyCodesByFlight(shown.bounds);
  const { dictionaries } = isOrder(shown) ? shown.order : shown.cart;
  return {
    conditions,
    categories: distinctFareConditionCategories(conditions.data.items),
    places: { airports: booking.entryAirports.airportsByCode, dictionaries: conditions.dictionaries },
    fareFamilyOf: (flightId) =>
      fareFamilyName(codes.get(flightId), booking.fareAttributes?.fareFamilies, dictionaries),
  };
}
