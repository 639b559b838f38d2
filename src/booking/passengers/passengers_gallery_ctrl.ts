import { computed, observable, observableRef } from "mobx";
import { fetchPassengerPageConfig } from "#/booking/config/page_config_calls";
import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { startBookingWithCart } from "#/booking/entry/start_booking_with_cart";
import { mapLabelledBookingError } from "#/booking/shared/errors/booking_error_codes";
import { type BookingErrorInfo, classifyBookingError } from "#/booking/shared/errors/classify_booking_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { translate } from "#/toolkit/translations";
import { saveTraveller } from "./forms/calls/save_traveller";
import { openPassengerForm } from "./forms/open_passenger_form";
import { buildOfferedTravellers, buildPassengerRecords } from "./forms/records/known_passengers";
import type { PassengerFormValues } from "./forms/records/passenger_form_values";
import { readPassengerLists } from "./forms/records/passenger_lists";
import { computePassportValidityDate } from "./forms/rules/passport_dates";
import { savedTravellerCandidates } from "./forms/rules/saved_traveller_choice";

/** The state of the gallery's passengers: a booking of their own at the stand-in airline. */
export class PassengersGalleryCtrl {
  @observableRef accessor booking: BookingStateDataProvider | undefined;
  @observable accessor failure = "";
  @observableRef accessor config: PassengerPageConfig | undefined;
  #lists = readPassengerLists();

  /** Anew each time, so that the switches at the desk hold. */
  async start(signal?: AbortSignal): Promise<void> {
    this.booking = undefined;
    this.failure = "";
    try {
      const booking = await startBookingWithCart(signal);
      const service = getBookingApiService(() => booking);
      this.config = (await fetchPassengerPageConfig(service, signal))?.data;
      this.#lists = readPassengerLists();
      this.booking = booking;
    } catch (error) {
      if (!isAborted(error)) this.failure = describeFailure(error).line;
    }
  }

  @computed get passengers(): readonly PassengerFormValues[] {
    return buildPassengerRecords(this.#lists, this.booking?.cart?.data?.travelers);
  }

  emptyLabelOf({ passengerType = "ADT", travellerId }: PassengerFormValues): string {
    const alike = this.passengers.filter((passenger) => passenger.passengerType === passengerType);
    const ordinal = alike.findIndex((passenger) => passenger.travellerId === travellerId) + 1;
    return translate(`booking_pax_info_empty_pax_name_type_${passengerType}`, { ordinal });
  }

  async open(passenger: PassengerFormValues, place: number): Promise<void> {
    const { booking, config } = this;
    if (!booking) return;
    const offered = buildOfferedTravellers(this.#lists, booking.entryRequest.lightLogin);
    await openPassengerForm({
      passenger: { ...passenger, savedTravellerIndex: booking.savedTravellerChoices.get(place) },
      emptyLabel: this.emptyLabelOf(passenger),
      isFirst: place === 0,
      config,
      savedTravellers: savedTravellerCandidates(offered, {
        index: place,
        passengerType: passenger.passengerType,
        choices: booking.savedTravellerChoices,
        inputFields: config?.passengerPage?.inputFields,
      }),
      passportValidityDate: computePassportValidityDate(booking.cart),
      save: (values) => this.#save(booking, place, values),
    });
  }

  async #save(
    booking: BookingStateDataProvider,
    place: number,
    passenger: PassengerFormValues,
  ): Promise<BookingErrorInfo | undefined> {
    try {
      await saveTraveller(booking, place, passenger);
      return undefined;
    } catch (error) {
      return classifyBookingError(error, "/booking_passengers_info", {
        mapper: mapLabelledBookingError,
        defaultTitle: "booking_general_error_title",
        networkDescription: "booking_retry_error_desc",
      });
    }
  }
}
