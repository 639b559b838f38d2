import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { CalendarMatrixCell, CalendarMatrixResponse } from "./calendar_matrix";

export interface DateStripDays {
  /** The prices by date. They stay while more are loaded, and when that fails. */
  readonly cells: readonly CalendarMatrixCell[];
  readonly dictionaries: BookingDictionaries | undefined;
}

/** The prices of the days around the one searched for. The day shown is `FareSelectionCtrl.selectedDate`. */
export type DateStripState =
  | (DateStripDays & { readonly kind: "loading" | "loaded" })
  /** The engine's error. Without one, it has no flights around that day. */
  | (DateStripDays & { readonly kind: "failed"; readonly error?: unknown })
  | (DateStripDays & {
      /** The whole matrix, offered when nobody flies on that day. */
      readonly kind: "matrix";
      readonly matrix: CalendarMatrixResponse;
      /** How many days around the dates searched for the matrix holds. */
      readonly flexibility: number;
    });
