import { observable, when } from "mobx";
import { mapCheckInError } from "#/checkin/service/check_in_errors";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import type { CheckInRetrieveRequest } from "#/checkin/service/journey_calls";
import { retrieveJourneys } from "#/checkin/service/journey_calls";
import type { CheckInJourneysResponse } from "#/checkin/service/records/journeys";
import { globalActions } from "#/core/global_actions";
import { getMemberFeature } from "#/member/features/member_feature";
import { onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { askByName } from "#/travel/contacts/lookup_names";
import { readErrorCode } from "#/travel/failures/error_codes";
import { BOOKING_GONE } from "#/trips/store/trips_service";
import type { CheckInFormCtrl } from "./check_in_form_ctrl";
import { openJourneySelection } from "./open_journey_selection";
import { placeOfPeople } from "./place_of_people";
import { openWebCheckIn } from "./web_check_in";

const ROUTE = "/check_in";

/** What the first warning of an answer says when only the web check-in can help. */
const ONLY_IN_WEB = [600040, 1200080];

/** The code that says that the first name is needed as well. What was typed stays, so that only that has to be added. */
export const FIRST_NAME_WANTED = "700015";
export const FIRST_NAME_WRONG = "400011";
export const LAST_NAME_WRONG = ["400012", "1012"];

/** Leads from a booking to its journeys. Only the latest start counts. */
export class CheckInRetrievalCtrl extends BaseCtrl {
  @observable accessor loading = false;
  /** Text and code of a failure. Both are empty as long as nothing has failed. */
  @observable accessor errorMessage = "";
  @observable accessor errorCode = "";
  /** The airline's office, for reports. An answer without one leaves that of the answer before. */
  #officeId = "";
  readonly #form: CheckInFormCtrl;
  readonly #latest = this.latestRun();

  constructor(form: CheckInFormCtrl) {
    super();
    this.#form = form;
  }

  override onStart(): void {
    // A retrieval under way ends at the sign-out: its failure would bring back what the member has typed.
    this.own(onSignedOut(() => this.#begin()));
  }

  /** `reference` may be the number of an e-ticket, too. */
  async startCheckIn(reference: string, lastName: string, firstName?: string): Promise<void> {
    const signal = this.#begin();
    if (!getMemberFeature("checkin_native_alt")) return goOnInWeb(reference, lastName);
    if (!reference || !lastName) {
      this.#tellFailure("Missing PNR or Last Name", "MISSING_PARAMS");
      this.#form.fill(reference, lastName);
      return showTab();
    }
    const isStillHere = placeOfPeople();
    const request = { orderLocator: reference, lastName, firstName };
    let nameOnTicket = lastName;
    trackCheckInAction("Check-in", ROUTE);
    this.loading = true;
    void appNavigator.fetchAhead("/check_in_journey_selection");
    try {
      const { headers, body } = await askByName(
        lastName,
        (name) => {
          nameOnTicket = name;
          return retrieveJourneys({ ...request, lastName: name }, signal);
        },
        (outcome) => [...LAST_NAME_WRONG, BOOKING_GONE].includes(readErrorCode(outcome) ?? ""),
      );
      this.#officeId = headers["client-office-id"] || this.#officeId;
      const isOnlyInWeb = ONLY_IN_WEB.includes(body.warnings[0]?.code ?? 0);
      if (!isOnlyInWeb && !body.data.length) return this.#fail(undefined, request, isStillHere);
      if (!isStillHere()) return;
      if (isOnlyInWeb) goOnInWeb(reference, nameOnTicket);
      else await this.#showJourneys(body, { ...request, lastName: nameOnTicket }, signal);
    } catch (failure) {
      if (!signal.aborted) this.#fail(failure, request, isStillHere);
    } finally {
      if (!signal.aborted) this.loading = false;
    }
  }

  /** Begins anew. Whatever is under way counts no more. */
  #begin(): AbortSignal {
    this.loading = false;
    this.#tellFailure("", "");
    return this.#latest.start();
  }

  async #showJourneys(
    journeys: CheckInJourneysResponse,
    request: CheckInRetrieveRequest,
    signal: AbortSignal,
  ): Promise<void> {
    closePanels();
    const page = appNavigator.stack.pages.at(-1);
    const isCovered = () => page !== undefined && appNavigator.stack.isHidden(page);
    // People see what they have typed until the journeys cover it.
    await Promise.race([openJourneySelection(journeys, request, this.#officeId), when(isCovered)]);
    if (isCovered() && !signal.aborted) this.#form.clear();
  }

  #fail(
    failure: unknown,
    { orderLocator = "", lastName = "", firstName }: CheckInRetrieveRequest,
    isStillHere: () => boolean,
  ): void {
    const { description, code = "" } = mapCheckInError(failure, ROUTE, {
      defaultDescription: "check_in_error_message_something_went_wrong",
    });
    this.#tellFailure(description, code);
    // The form gets the booking back, so that one tap tries again, or a letter is put right. Whoever has gone on may have typed
    // something else.
    if (isStillHere() || this.#form.isEmpty) this.#form.fill(orderLocator, lastName, firstName);
    if (isStillHere()) showTab();
  }

  #tellFailure(message: string, code: string): void {
    this.errorMessage = message;
    this.errorCode = code;
  }
}

function goOnInWeb(reference: string, lastName: string): void {
  closePanels();
  openWebCheckIn(reference, lastName);
}

function showTab(): void {
  closePanels();
  globalActions["check_in:navigateToTabs"]?.();
}

/** Closes sheets and dialogs over the page, which have done their work. */
const closePanels = (): void => appNavigator.closeUntil(appNavigator.currentRouteName as RouteName);
