import { computed, observable, observableRef } from "mobx";
import * as v from "valibot";
import { trackPurchase } from "#/analytics/commerce_events";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { bannerInterval } from "#/analytics/propositions/banner_interval";
import {
  reportBannerSeen,
  reportBannersShown,
  reportBannerTapped,
} from "#/analytics/propositions/banner_reports";
import type { BannerResponse } from "#/analytics/propositions/banner_response";
import { trackError } from "#/analytics/tracking";
import { keepPasses, passesToShow } from "#/boarding_pass/stored/keep_passes";
import type { KnownJourney } from "#/checkin/flow/open_check_in_flow";
import { showPassengerContactForm } from "#/checkin/forms/contacts/show_passenger_contact_form";
import { openCheckInItinerary } from "#/checkin/journeys/itinerary/open_check_in_itinerary";
import { isCancelledFlight } from "#/checkin/journeys/rules/flight_facts";
import { findAgain, isNobodyCheckedIn } from "#/checkin/journeys/rules/journey_items";
import { answerIn, failureOf, type JourneyState } from "#/checkin/journeys/rules/journey_states";
import { boardingTimeIn } from "#/checkin/journeys/rules/newest_times";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { journeyStanding } from "#/checkin/service/check_in_call";
import { LOAD_FAILED, mapCheckInError } from "#/checkin/service/check_in_errors";
import { trackCheckInAction, trackCheckInProducts } from "#/checkin/service/check_in_tracking";
import { buildCheckInFlightInfo, buildCheckInFlightInfoAt } from "#/checkin/service/flight_info";
import { getJourneyDetails, getStaticConfig } from "#/checkin/service/journey_calls";
import { journeyChangeText } from "#/checkin/service/journey_changed_error";
import { onJourneyNews } from "#/checkin/service/journey_news";
import { isLate } from "#/checkin/service/late_news";
import { clearClientOfficeId } from "#/checkin/service/office_id";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney, CheckInTraveler } from "#/checkin/service/records/journeys";
import type { CheckInPaymentResult } from "#/checkin/service/records/payments";
import { reportFailure } from "#/core/http/api_error";
import { openLinkTarget } from "#/core/link_target";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { translateKeyInEnglish } from "#/design/base/texts/translation_helpers";
import { onNetworkChange } from "#/platform/network";
import { showInAppReview } from "#/platform/store_review";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { currentMinute } from "#/toolkit/minute_clock";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteArguments } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { loadMissingStaticLists } from "#/travel/lists/countries_and_airlines";
import { getBaggagePolicies, getConfirmationBanner } from "./calls/confirmation_calls";
import { openManagePage } from "./open_manage_page";
import type { CheckInAllowanceItem } from "./records/baggage_allowance";
import { allowanceTravelersOfJourney } from "./rules/allowance_lines";
import { type ConfirmationNotice, documentsNotice, journeyNotice } from "./rules/confirmation_notice";
import type { ConfirmedPassenger } from "./rules/confirmed_passengers";
import { type ManageCheckInKind, type ManageCheckInMenuItem, manageMenuItems } from "./rules/manage_menu";
import { buildPaymentSummary } from "./rules/payment_summary";

const ROUTE = "/check_in_confirmation";
const JOURNEYS = "/check_in_journey_selection";
const NO_BANNERS: BannerResponse = {};
/** Whether there were any banners the last time. */
export const bannersCame = localEntry("phone", "check_in_banners_came", v.boolean());
/** How long the page waits before it asks again, in milliseconds. */
const PAUSE = 3000;

/** People are checked in: what they should know now, and what they can still change. */
export class CheckInConfirmationCtrl extends BaseCtrl {
  // Journey, passes and allowance are each asked for by themselves. Nothing as long as the answer isn't there.
  @observableRef accessor journeyState: JourneyState<KnownJourney> | undefined;
  @observableRef accessor passesState: JourneyState<DspBoardingPassResponse> | undefined;
  @observableRef accessor #allowanceState: JourneyState<readonly CheckInAllowanceItem[]> | undefined;
  /**
   * Whether banners have a place here. Where none came the last time, no place is kept free for them, and late ones would push
   * away what people read.
   */
  readonly #takesBanners = bannersCame.read() ?? true;
  @observableRef accessor #banners = this.#takesBanners ? undefined : NO_BANNERS;
  /** People wait for what the page that they want to open needs. */
  readonly work = this.oneAtATime<"reading">((failure) => void reportFailure(failure));
  /** Whether the check-in was taken back, but people still have to read what they have paid. */
  @observable accessor isCancelled = false;
  /** How often people have come back. */
  @observable accessor timesShown = 0;
  /** Whether people have been on the page where check-ins are cancelled, and nobody has looked since. */
  @observable accessor #mayBeCancelled = false;
  /** Whether seats may have changed since the passes were read. */
  #arePassesOld = false;
  #isReadingJourney = false;
  readonly #args: RouteArguments[typeof ROUTE];
  readonly #journeyLoads = this.latestRun();
  readonly #passLoads = this.latestRun();

  constructor(args: RouteArguments[typeof ROUTE]) {
    super();
    this.#args = args;
  }

  override onStart(): void {
    this.own(onJourneyNews(({ journeys }) => this.#hear(journeys)));
    this.own(onNetworkChange((isUp) => isUp && this.isUnsure && void this.loadConfirmationJourney()));
  }

  /** Asks for the rest once people see that they are checked in. */
  override onReady(): void {
    void this.#begin();
    if (!this.#args.paymentStatusData) trackCheckInProducts(ROUTE);
    void this.#loadLists();
  }

  /** On the page above, seats, contacts or extras may have changed. */
  override onShownAgain(): void {
    this.timesShown++;
    this.#arePassesOld = true;
    void this.loadConfirmationJourney();
    void this.#loadConfirmationBoardingPasses();
    if (this.#hasNoAllowance) void this.#loadConfirmationAllowance();
  }

  override onBack(): boolean {
    this.closeCheckInConfirmation();
    return true;
  }

  /** Leaves the page, but never leads back to a payment, or into the check-in that is done. */
  closeCheckInConfirmation(): void {
    clearClientOfficeId();
    if (this.#args.originRoute) this.closePage();
    else appNavigator.closeUntil(JOURNEYS);
  }

  /** Whether nobody knows if a cancellation has worked. */
  get isUnsure(): boolean {
    return this.#mayBeCancelled && journeyStanding.isUnsure;
  }

  /** Hears what another page has asked for. Those who have been left out of this journey are in its answer, too. */
  #hear(journeys: readonly CheckInJourney[]): void {
    const { journey } = this;
    const newest = journey && !this.#isReadingJourney && findAgain(journey, journeys);
    if (!newest) return;
    const isChanged = journey.journeyElements.some(({ journeyElementId, checkInStatus }) =>
      newest.journeyElements.some(
        (other) => other.journeyElementId === journeyElementId && other.checkInStatus !== checkInStatus,
      ),
    );
    if (isChanged || this.isUnsure) void this.loadConfirmationJourney();
  }

  /** Leaves the page when the check-in was cancelled on another phone, or by a try of which nobody knew how it had ended. */
  #leaveCancelled(): void {
    this.isCancelled = true;
    if (this.#args.paymentStatusData) return;
    this.showToaster({ message: journeyChangeText("check_in_cancelled"), type: "error" });
    this.closeCheckInConfirmation();
  }

  get journey(): KnownJourney | undefined {
    return answerIn(this.journeyState);
  }

  get #passes(): DspBoardingPassResponse | undefined {
    return answerIn(this.passesState);
  }

  /** What is free to check in. Nothing while that isn't clear. */
  @computed get allowances(): readonly CheckInAllowanceItem[] | undefined {
    if (!this.#hasNoAllowance) return answerIn(this.#allowanceState);
    return this.journeyState && [{ travelerInfo: allowanceTravelersOfJourney(this.journey) }];
  }

  get #hasNoAllowance(): boolean {
    return this.#allowanceState !== undefined && !answerIn(this.#allowanceState);
  }

  /** What people have to know before they go to the airport, and "none" once it is clear that there is nothing. */
  @computed get notice(): ConfirmationNotice | "none" | undefined {
    const { journey, journeyState, passesState } = this;
    const warning = journey && journeyNotice(journey);
    if (warning) return warning;
    if (!journeyState || !passesState) return undefined;
    // Of passes that can't be read, nobody knows whether they are passes.
    if ("failure" in passesState) return "none";
    return documentsNotice(boardingDocumentStatusOf(passesState.value)) ?? "none";
  }

  get isFlightCancelled(): boolean {
    return this.journey?.flights.some(isCancelledFlight) === true;
  }

  /** When the first flight boards. */
  get boardingTime(): string {
    return boardingTimeIn(this.#passes);
  }

  @computed get menuItems(): readonly ManageCheckInMenuItem[] | undefined {
    return this.journeyState && manageMenuItems(this.journey, currentMinute());
  }

  /** The banners. Nothing until it is clear whether there are any. */
  get banners(): BannerResponse["contents"] {
    return this.#banners && (this.#banners.contents ?? []);
  }

  /** How long each banner stays, in milliseconds. */
  @computed get bannerInterval(): number {
    return bannerInterval(this.#banners ?? NO_BANNERS) ?? 20_000;
  }

  async loadConfirmationJourney(): Promise<void> {
    const signal = this.#journeyLoads.start();
    this.#isReadingJourney = true;
    try {
      const data = await this.#readJourney(signal);
      this.journeyState = { value: { ...data, id: data.id ?? this.#args.journeyId } };
      this.#mayBeCancelled = false;
      if (isNobodyCheckedIn(data)) this.leadOn(() => this.#leaveCancelled(), { orLater: true });
    } catch (failure) {
      if (signal.aborted) return;
      // The journey from before still helps.
      if (this.journey) logDebug("The journey couldn't be read again", failure);
      else this.journeyState = { failure: describe(failure) };
    } finally {
      if (!signal.aborted) this.#isReadingJourney = false;
    }
  }

  /** Waits for an answer that knows that people have just been checked in. */
  async #readJourney(signal: AbortSignal): Promise<CheckInJourney> {
    while (true) {
      const { data } = await getJourneyDetails(this.#args.journeyId, signal);
      if (!data.journeyElements.every(isLate)) return data;
      await new Promise<void>((resolve) => this.after(PAUSE, resolve));
    }
  }

  async editTravellerContact({ traveller, infant }: ConfirmedPassenger): Promise<void> {
    const { journey } = this;
    if (!journey) return;
    trackCheckInAction("To Edit Contact Page", "/check_in_flow");
    const saved = await showPassengerContactForm({
      traveller,
      infant,
      journey,
      hideFrequentFlyer: journey.journeyConfigurations?.disableFrequentFlyer === true,
      updateContactsNow: true,
    });
    if (saved) this.#replaceTraveller(saved);
    // People have closed the form although nobody knows what the airline has.
    if (journeyStanding.isUnsure) void this.loadConfirmationJourney();
  }

  openItinerary(): void {
    if (this.journey) void openCheckInItinerary(this.journey, this.#passes);
  }

  async openBoardingPassDetailsFromConfirmation(): Promise<void> {
    if (this.work.current) return;
    if (this.#arePassesOld || !this.#passes?.journey)
      await this.work.run("reading", () => this.#loadConfirmationBoardingPasses());
    const failure = failureOf(this.passesState);
    // Without passes, the next page sends people to the desk.
    if (failure !== undefined) return this.showToaster({ message: failure, type: "error" });
    const boardingStatus = boardingDocumentStatusOf(this.#passes);
    const passes = this.#passes && (await passesToShow(this.#passes));
    this.leadOn(() => {
      const flightInfo = this.journey && buildCheckInFlightInfo(this.journey);
      trackCheckInAction("To View Boarding Pass Page", "/check_in_boarding_pass", flightInfo);
      void appNavigator.open("/boarding_pass_details_page", { ...passes, boardingStatus });
    });
  }

  async openManageOption(kind: ManageCheckInKind): Promise<void> {
    if (this.work.current) return;
    if (!this.journey) await this.work.run("reading", () => this.loadConfirmationJourney());
    const { journey, journeyState } = this;
    if (journey && kind === "cancel") this.#mayBeCancelled = true;
    if (journey) this.leadOn(() => openManagePage(kind, journey, (step) => this.leadOn(step)));
    else if (journeyState && "failure" in journeyState)
      this.showToaster({ message: journeyState.failure, type: "error" });
  }

  onBannerShown(place: number): void {
    const banner = this.banners?.[place];
    if (banner) reportBannerSeen(this.#banners ?? NO_BANNERS, banner);
  }

  async onBannerTapped(link: string, place: number, title: string): Promise<void> {
    trackCheckInAction(title, ROUTE);
    const banner = this.banners?.[place];
    if (banner) reportBannerTapped(this.#banners ?? NO_BANNERS, banner);
    if (link) await openLinkTarget(link, { title });
  }

  /** What belongs to the opening, and isn't repeated when people come back. */
  async #begin(): Promise<void> {
    void this.#loadConfirmationBanner();
    const others = [this.#loadConfirmationAllowance(), this.#loadConfirmationBoardingPasses()];
    await this.loadConfirmationJourney();
    // Whoever leaves before the journey is there has paid, too.
    const { paymentStatusData } = this.#args;
    if (paymentStatusData) this.#trackConfirmationPurchase(paymentStatusData);
    this.#reportConfirmationNotice();
    await Promise.all(others);
    this.leadOn(showInAppReview);
  }

  #trackConfirmationPurchase(payment: CheckInPaymentResult): void {
    trackPurchase({
      pageName: ROUTE,
      productListItems: this.#args.productItems ?? [],
      flightInfo: buildCheckInFlightInfoAt(this.journey, 0) ?? this.#args.flightInfo,
      order: buildPaymentSummary(payment),
      siteSection: CHECK_IN_SITE_SECTION,
    });
  }

  #reportConfirmationNotice(): void {
    const warning = this.journey && journeyNotice(this.journey);
    if (!warning) return;
    trackError(ROUTE, translateKeyInEnglish(warning.body), "UI Error", {
      siteSection: CHECK_IN_SITE_SECTION,
    });
  }

  async #loadConfirmationBoardingPasses(): Promise<void> {
    const signal = this.#passLoads.start();
    try {
      // At the gate there may be no network. So this call runs to its end, whatever becomes of the page.
      const { data } = await getBoardingPasses(this.#args.journeyId);
      keepPasses(data);
      if (signal.aborted) return;
      this.passesState = { value: data };
      this.#arePassesOld = false;
    } catch (failure) {
      if (signal.aborted) return;
      logDebug("Boarding passes couldn't be read", failure);
      if (!this.#passes) this.passesState = { failure: translate("check_in_journey_error_load_boarding") };
    }
  }

  /** Asks how much baggage is free. Without an answer, people see for whom there is none. */
  async #loadConfirmationAllowance(): Promise<void> {
    try {
      const { data } = await getBaggagePolicies(this.#args.journeyId, this.signal);
      this.#allowanceState = { value: data.items };
    } catch (failure) {
      if (this.signal.aborted) return;
      logDebug("The baggage allowance couldn't be read", failure);
      this.#allowanceState = { failure: "" };
    }
  }

  async #loadConfirmationBanner(): Promise<void> {
    try {
      const answer = await getConfirmationBanner(this.signal);
      void bannersCame.write(Boolean(answer.contents?.length));
      if (!this.#takesBanners) return;
      this.#banners = answer;
      reportBannersShown(answer);
    } catch (failure) {
      if (this.signal.aborted) return;
      logDebug("check in confirmation banner", failure);
      this.#banners = NO_BANNERS;
    }
  }

  /** Whoever corrects a phone number chooses from them. Mostly the phone has them already. */
  async #loadLists(): Promise<void> {
    try {
      await loadMissingStaticLists(() => getStaticConfig(this.signal));
    } catch (failure) {
      logDebug("Airlines and countries couldn't be loaded", failure);
    }
  }

  #replaceTraveller(saved: CheckInTraveler): void {
    const { journey } = this;
    if (!journey) return;
    const travelers = journey.travelers.map((each) => (each.id === saved.id ? saved : each));
    this.journeyState = { value: { ...journey, travelers } };
    // An answer that is on its way would bring the old contacts back.
    if (this.#isReadingJourney) void this.loadConfirmationJourney();
  }
}

const describe = (failure: unknown): string =>
  mapCheckInError(failure, ROUTE, { withoutCode: LOAD_FAILED }).description;
