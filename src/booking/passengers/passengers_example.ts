import { observable, observableRef } from "mobx";
import { fetchPassengerPageConfig } from "#/booking/config/page_config_calls";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { readPassengerLists } from "./forms/records/passenger_lists";
import { PassengerDetailsFormCtrl } from "./step/passenger_details_form_ctrl";

/** The state of the gallery's passengers: a booking of their own at the stand-in airline. */
export class PassengersGalleryCtrl {
  @observableRef accessor form: PassengerDetailsFormCtrl | undefined;
  @observable accessor failure = "";

  /** Starts a new booking each time, so that the switches at the desk hold. */
  async start(signal?: AbortSignal): Promise<void> {
    this.form = undefined;
    this.failure = "";
    try {
      const booking = await startBookingWithCart(signal);
      const config = await fetchPassengerPageConfig(
        getBookingApiService(() => booking),
        signal,
      );
      this.form = new PassengerDetailsFormCtrl(config?.data ?? {}, readPassengerLists());
    } catch (error) {
      if (!isAborted(error)) this.failure = describeFailure(error).line;
    }
  }
}
