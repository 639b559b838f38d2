import { observableRef } from "mobx";
import type { AnalyticsAttribute } from "#/analytics/xdm_event";
import { trackFareTap } from "#/booking/fare/fare_tracking";
import type { FareFilterSelection, SortBy, TimeSlot } from "#/booking/fare/records/fare_filter_selection";
import { withoutIdleBudget } from "#/booking/fare/rules/filtered_flights";
import type { PriceRange } from "#/booking/model/flight_search_response";
import { translateKeyInEnglish } from "#/design/base/texts/translation_helpers";
import { BaseCtrl } from "#/toolkit/base_ctrl";

type Criteria = FareFilterSelection["criteria"];

export const slotText = ({ from, to }: TimeSlot): string => `${from} - ${to}`;

/** The facts about the flights found that the filter needs. */
export interface FilteredFlights {
  readonly itineraryIndex: number;
  readonly priceRange: PriceRange | undefined;
  readonly currency: string;
  readonly decimals: number;
}

/** A visit to the filter. The list of flights hears of it at the end, or never. */
export class FareFilterCtrl extends BaseCtrl {
  readonly flights: FilteredFlights;
  @observableRef accessor selection: FareFilterSelection;

  constructor(flights: FilteredFlights, current: FareFilterSelection | undefined) {
    super();
    this.flights = flights;
    this.selection = current ?? this.#usual;
  }

  /** The budget; nothing when it rules no flight out. */
  get budget(): number | undefined {
    return withoutIdleBudget(this.selection, this.flights.priceRange).criteria.budget;
  }

  sortBy(sortBy: SortBy): void {
    this.selection = { ...this.selection, sort: { sortBy } };
  }

  choose(criteria: Partial<Criteria>): void {
    this.selection = { ...this.selection, criteria: { ...this.selection.criteria, ...criteria } };
  }

  reset(): void {
    this.selection = this.#usual;
  }

  apply(): void {
    trackFareTap("Sorting Options", this.flights.itineraryIndex, { attributes: this.chosenOptions });
    this.closePage(this.selection);
  }

  /** The choice as reports hear of it, in English. */
  get chosenOptions(): readonly AnalyticsAttribute[] {
    const { sort, criteria } = this.selection;
    const english = (option: string) => translateKeyInEnglish(`booking_fare_selection_filter_${option}`);
    const all = (key: string, values: readonly string[]) => values.map((value) => ({ key, value }));
    return [
      { key: "Sort by", value: english(`sort_by_${sort.sortBy}`) },
      ...all(
        "Number of stop",
        criteria.stopCounts.map((count) => english(`stop_${count}`)),
      ),
      { key: "Budget", value: String(this.budget ?? null) },
      ...all("Depart time", criteria.departureSlots.map(slotText)),
      ...all("Arrival time", criteria.arrivalSlots.map(slotText)),
    ];
  }

  get #usual(): FareFilterSelection {
    const budget = this.flights.priceRange?.maximum;
    return {
      sort: { sortBy: "mostRelevant" },
      criteria: { stopCounts: [], budget, departureSlots: [], arrivalSlots: [] },
    };
  }
}
