import { observable, observableRef } from "mobx";
import { isAborted } from "#/core/report/app_errors";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";

export const SIDE_SHEET = "/booking_trip_summary_side_sheet_page";

/** The names of the three tabs in the airline's reports. */
export type SheetSection = "priceDetails" | "baggagePolicy" | "reviewConditions";

/** The content of a tab, which is shown once it is there. It fails by itself, and can be loaded again by itself. */
export class SheetContent<Content> {
  @observable accessor isLoading = true;
  @observableRef accessor content: Content | undefined;
  @observableRef accessor error: BookingErrorInfo | undefined;
  readonly #section: SheetSection;
  readonly #read: () => Promise<Content>;

  constructor(section: SheetSection, read: () => Promise<Content>) {
    this.#section = section;
    this.#read = read;
  }

  async load(): Promise<void> {
    this.isLoading = true;
    this.error = undefined;
    try {
      this.content = await this.#read();
    } catch (error) {
      if (isAborted(error)) return;
      this.error = classifyBookingError(error, SIDE_SHEET, {
        subSection: this.#section,
        defaultTitle: "trip_summary_side_sheet_error_title",
        defaultDescription: "trip_summary_side_sheet_error_desc",
      });
    }
    this.isLoading = false;
  }
}
