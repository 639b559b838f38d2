import { computed } from "mobx";
import { describePassengers, type PassengerTexts } from "#/booking/confirmation/rules/passenger_texts";
import { currentBookingState } from "#/booking/engine/current_booking";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { readBookingCountries } from "#/travel/lists/countries_and_airlines";
import { type ContactLines, describeOrderContacts } from "./order_contacts";

/** The passengers and contacts of an order, as they were typed. */
export class TripSummaryPassengerContactCtrl extends BaseCtrl {
  readonly #booking = currentBookingState();
  readonly #countries = readBookingCountries();

  @computed get passengers(): readonly PassengerTexts[] {
    return describePassengers(this.#booking.orderDetails ?? {}, this.#countries);
  }

  @computed get contacts(): readonly ContactLines[] {
    return describeOrderContacts(this.#booking.orderDetails?.data.contacts);
  }
}
