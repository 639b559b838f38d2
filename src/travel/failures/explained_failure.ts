import type { BookingErrorLabel } from "./error_codes";

/** A failure that the app itself knows how to explain, on whatever page it ends. */
export class ExplainedFailure extends Error {
  readonly label: BookingErrorLabel;

  constructor(message: string, label: BookingErrorLabel, cause?: unknown) {
    super(message, { cause });
    this.label = label;
  }
}
