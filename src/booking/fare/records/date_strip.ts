import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { CalendarMatrixCell, CalendarMatrixResponse } from "./calendar_matrix";

export interface DateStripDays {
  /** By date. They stay while more are loaded, and when that fails. */
  readonly cells: readonly CalendarMatrixCell[];
  readonly dictionaries: BookingDictionaries | undefined;
}

/** The prices of the days around the one searched for. The day shown is `FareSelectionCtrl.selectedDate`. */
export type DateStripState =
  | (DateStripDays & { readonly kind: "loading" | "loaded" })
  /** Without an error, the engine has no flights around that day. */
  | (DateStripDays & { readonly kind: "failed"; readonly error?: unknown })
  | (DateStripDays & {
      /** Nobody flies on that day, so the whole matrix is offered instead. */
      readonly kind: "matrix";
      readonly matrix: CalendarMatrixResponse;
      /** Days around the dates searched for. */
      readonly flexibility: number;
    });
