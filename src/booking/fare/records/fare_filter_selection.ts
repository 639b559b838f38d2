export type SortBy = "mostRelevant" | "earliest" | "cheapest" | "latest" | "duration";

/** Part of a day by the clock of the airport, "06:00" to "11:59". Both ends belong to it. */
export interface TimeSlot {
  readonly from: string;
  readonly to: string;
}

/** The flights that people want to see of those found, and in which order. An empty list leaves everything in. */
export interface FareFilterSelection {
  readonly sort: { readonly sortBy: SortBy };
  readonly criteria: {
    readonly stopCounts: readonly number[];
    /** The most that people want to pay, in the currency's smallest unit. */
    readonly budget?: number | undefined;
    readonly departureSlots: readonly TimeSlot[];
    readonly arrivalSlots: readonly TimeSlot[];
  };
}
