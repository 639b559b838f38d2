import { computed, observable, observableRef } from "mobx";
import { apisMode, type PassengerPageConfig } from "#/booking/config/passenger_page_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { knownCart } from "#/booking/engine/refresh_cart";
import { ContactFormState } from "#/booking/passengers/contacts/contact_form_state";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { openPassengerForm } from "#/booking/passengers/forms/open_passenger_form";
import {
  buildOfferedTravellers,
  buildPassengerRecords,
} from "#/booking/passengers/forms/records/known_passengers";
import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import type { PassengerLists } from "#/booking/passengers/forms/records/passenger_lists";
import { formatPassengerLabel } from "#/booking/passengers/forms/records/passenger_names";
import { lacksDetails } from "#/booking/passengers/forms/rules/passenger_errors";
import {
  computePassportValidityDate,
  passportExpiryRange,
} from "#/booking/passengers/forms/rules/passport_dates";
import { savedTravellerCandidates } from "#/booking/passengers/forms/rules/saved_traveller_choice";
import { handlePassengersSaveError } from "#/booking/passengers/passengers_errors";
import { confirmNewOrder } from "#/booking/payment/confirm_new_order";
import { namesOf } from "#/core/people_names";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { isInOrder } from "#/travel/contacts/contact_errors";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import texts from "./passenger_step_built_in_texts";

addBuiltInTexts(texts);

/**
 * The last form of each booking. Whoever looks at the flights again finds all as it was when the page closed, though nothing
 * has been sent.
 */
const lastForms = new WeakMap<BookingStateDataProvider, PassengerDetailsFormCtrl>();

/** The entries that people make on the passenger step. The passengers are those of the booking's cart. */
export class PassengerDetailsFormCtrl {
  readonly config: PassengerPageConfig;
  readonly contacts: ContactFormState;
  @observable accessor newsletter: boolean;
  @observable accessor quickSignUp: boolean;
  /** Why people couldn't go on. */
  @observableRef accessor error: BookingErrorInfo | undefined;
  readonly #lists: PassengerLists;
  /** The place of the passenger whose change is on its way, or has got no answer. */
  @observable accessor #changedPlace: number | undefined;

  /** Makes the form for the current booking, which has its cart by now. */
  constructor(config: PassengerPageConfig, lists: PassengerLists) {
    const state = currentBookingState();
    const before = lastForms.get(state);
    lastForms.set(state, this);
    this.config = config;
    this.#lists = lists;
    this.contacts = new ContactFormState(state, config, lists.countries, before?.contacts);
    this.newsletter = before?.newsletter ?? state.newsletterSubscription ?? false;
    this.quickSignUp = before?.quickSignUp ?? state.quickSignupOptIn ?? false;
  }

  @computed get passengers(): readonly PassengerFormValues[] {
    return buildPassengerRecords(this.#lists, currentBookingState().cart?.data.travelers);
  }

  /** The people whose details can be taken over: the member, and whom the member travels with. Nobody for guests. */
  @computed get offeredTravellers(): readonly PassengerFormValues[] {
    return buildOfferedTravellers(this.#lists, currentBookingState().entryRequest.lightLogin);
  }

  /** The thing that people still have to do before they can go on; nothing once all is there. */
  @computed get missing(): string | undefined {
    // The airline may know the name of a passenger who is unsure. Going on tells.
    const place = this.passengers.findIndex((_, each) => this.statusOf(each) === "not_completed");
    const incomplete = this.passengers[place];
    if (incomplete?.lastName)
      return translate("booking_pax_info_missing_details", { name: namesOf(incomplete) });
    if (incomplete) return translate("form_still_missing", { field: this.emptyLabelOf(incomplete) });
    const { phoneErrors, emailError, isValid } = this.contacts;
    if (!isInOrder(phoneErrors) || emailError) return translate("booking_pax_info_missing_contacts");
    return isValid ? undefined : translate("booking_pax_info_missing_emergency_contact");
  }

  /**
   * Whether a passenger is in doubt: nobody knows whether the airline has what people entered last for the one at this place.
   */
  isUnsure(place: number): boolean {
    return place === this.#changedPlace && currentBookingState().cartStanding.isUnsure;
  }

  /** How a passenger stands. Whoever was entered for another day may need another passport for this one. */
  statusOf(place: number): "in_doubt" | "completed" | "not_completed" {
    if (this.isUnsure(place)) return "in_doubt";
    const range = passportExpiryRange(computePassportValidityDate(currentBookingState().cart));
    const lacks = lacksDetails(this.passengers[place] ?? {}, apisMode(this.config), range);
    return lacks ? "not_completed" : "completed";
  }

  /**
   * Reads the passengers again if a change went unanswered. Answers whether they are those that people have seen; if not, they are
   * told. The one at the place `except` is about to be changed anyway.
   */
  async makeSure(except?: number): Promise<boolean> {
    const seen = this.passengers.map(detailsOf);
    await knownCart(currentBookingState());
    const others = this.passengers.filter(
      (passenger, place) => place !== except && detailsOf(passenger) !== seen[place],
    );
    if (!others.length) return true;
    this.error = {
      title: translate("booking_pax_info_late_change_title"),
      description: translate("booking_pax_info_late_change_desc", {
        name: others.map(formatPassengerLabel).join(", "),
      }),
    };
    return false;
  }

  /** Gives people's consents to the order that is about to be made. */
  giveConsents(state: BookingStateDataProvider): void {
    state.newsletterSubscription = this.newsletter;
    state.quickSignupOptIn = this.quickSignUp;
    state.checkInFlow2faConsent = this.contacts.twoFactorConsent;
  }

  /** The name that stands for a passenger without one, as in "Adult 2". */
  emptyLabelOf(wanted: PassengerFormValues): string {
    const typeOf = ({ passengerType = "ADT" }: PassengerFormValues) => passengerType;
    const alike = this.passengers.filter((passenger) => typeOf(passenger) === typeOf(wanted));
    const ordinal = alike.findIndex(({ travellerId }) => travellerId === wanted.travellerId) + 1;
    return translate(`booking_pax_info_empty_pax_name_type_${typeOf(wanted)}`, { ordinal });
  }

  /** Opens the form of the passenger at this place. Ends when it closes. */
  async openPassenger(place: number): Promise<void> {
    const { savedTravellerChoices: choices, cart } = currentBookingState();
    const { config } = this;
    const passenger = this.passengers[place];
    if (!passenger) return;
    this.error = undefined;
    const isSaved = await openPassengerForm({
      passenger: { ...passenger, savedTravellerIndex: choices.get(place) },
      emptyLabel: this.emptyLabelOf(passenger),
      isFirst: place === 0,
      config,
      savedTravellers: savedTravellerCandidates(this.offeredTravellers, {
        index: place,
        passengerType: passenger.passengerType,
        choices,
        inputFields: config.passengerPage?.inputFields,
      }),
      passportValidityDate: computePassportValidityDate(cart),
      askBefore: () => confirmNewOrder(currentBookingState()),
      save: (values) => this.#savePassenger(place, values),
    });
    // People have given up, but the airline may have what they sent. As long as it doesn't answer, the passenger is in doubt.
    if (!isSaved && this.isUnsure(place)) await this.makeSure().catch(() => {});
  }

  async #savePassenger(place: number, passenger: PassengerFormValues): Promise<BookingErrorInfo | undefined> {
    const state = currentBookingState();
    try {
      await this.makeSure(place);
      this.#changedPlace = place;
      await saveTraveller(state, place, passenger);
      return undefined;
    } catch (error) {
      return handlePassengersSaveError(error);
    } finally {
      if (!state.cartStanding.isUnsure) this.#changedPlace = undefined;
    }
  }
}

/** The details of a passenger, to be compared. An infant isn't somebody else because its adult is. */
const detailsOf = ({ accompanyingAdult, ...details }: PassengerFormValues): string => JSON.stringify(details);
