import { observable, observableRef, runInAction } from "mobx";
import type { ComponentType } from "react";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { checkInPayments } from "#/checkin/extras/payment/check_in_payments";
import type { CheckInErrorInfo } from "#/checkin/service/check_in_errors";
import { trackCheckInAction, trackCheckInProducts } from "#/checkin/service/check_in_tracking";
import { buildCheckInFlightInfo } from "#/checkin/service/flight_info";
import { getCatalogues, getJourneyDetails, getUnpaidItems } from "#/checkin/service/journey_calls";
import type { CheckInCatalogueItem } from "#/checkin/service/records/catalogue";
import { type CheckInJourney, isWhollyCheckedIn } from "#/checkin/service/records/journeys";
import { type CheckInUnpaidSummary, isPaymentDue } from "#/checkin/service/records/unpaid_items";
import { StepSelectionController } from "#/checkin/service/step_selection_controller";
import { reportFailure } from "#/core/http/api_error";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteArguments } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { CheckInAcceptance } from "./acceptance/check_in_acceptance";
import { CheckInFlowStep } from "./check_in_flow_steps";
import { askToLeaveCheckIn, confirmLeaveCheckIn } from "./confirm_leave_check_in";
import texts from "./flow_built_in_texts";
import {
  afterCheckIn,
  describeAcceptanceFailure,
  describeLoadFailure,
  describeSaveFailure,
  isRefusal,
  openAcceptanceError,
  withAnotherTry,
} from "./flow_failures";
import { type PassengerHelp, PaxRegulatoryCtrl, trackPassengerTap } from "./passengers/pax_regulatory_ctrl";

addBuiltInTexts(texts);

const ROUTE = "/check_in_flow";
const JOURNEYS = "/check_in_journey_selection";
const CONFIRMATION = "/check_in_confirmation";

type ConfirmedPayment = Pick<RouteArguments[typeof CONFIRMATION], "paymentStatusData" | "productItems">;

interface Options {
  readonly journeyId: string;
  readonly steps?: readonly CheckInFlowStep[] | undefined;
  readonly stepViews: Readonly<Record<CheckInFlowStep, () => Promise<{ default: ComponentType }>>>;
  /** Makes the help for passengers. It knows the flow, so there is none before the flow has begun. */
  readonly help: () => PassengerHelp;
}

/** One visit to check-in: who travels, what they still have to tell or to pay, and checking them in. */
export class CheckInFlowCtrl extends BaseCtrl {
  readonly journeyId: string;
  /** The journey as the airline has it now. The one that people came with may still list somebody who was taken out. */
  @observableRef accessor journey: CheckInJourney | undefined;
  /** The view of the current step, once all that it needs is there. */
  @observableRef accessor StepView: ComponentType | undefined;
  /** Why the step has no view. */
  @observableRef accessor error: CheckInErrorInfo | undefined;
  // What the extras need. Their step reads the unpaid items again whenever they may have changed.
  @observableRef accessor catalogue: readonly CheckInCatalogueItem[] | undefined;
  @observableRef accessor unpaidItems: CheckInUnpaidSummary | undefined;
  /** Whether the airline has said on this visit that people are checked in, whatever couldn't be read since. */
  @observable accessor isCheckedIn = false;
  readonly work = this.oneAtATime<"checking in", CheckInErrorInfo>((failure) =>
    this.#tellAcceptanceFailure(failure),
  );
  readonly steps: StepSelectionController<CheckInFlowStep>;
  readonly passengers = new StepSelectionController<PaxRegulatoryCtrl>([], {
    exit: () => this.steps.previous(),
    finish: () => void this.acceptJourney(),
  });
  readonly #stepViews: Options["stepViews"];
  readonly #help: Options["help"];
  readonly #acceptance = new CheckInAcceptance();
  readonly #loads = this.latestRun();

  constructor({ journeyId, steps = CheckInFlowStep.values, stepViews, help }: Options) {
    super();
    this.journeyId = journeyId;
    this.#stepViews = stepViews;
    this.steps = new StepSelectionController(steps, {
      exit: () => void this.#goBack(),
      finish: () => this.openConfirmation(),
    });
    this.#help = help;
  }

  override onStart(): void {
    void this.loadFlow();
    this.watch(
      () => this.steps.current,
      () => void this.loadFlow(),
    );
    this.watch(
      () => this.passengers.current,
      (passenger) => void passenger?.initialise(),
    );
  }

  /** Goes back a step. While people are being checked in, there is no way back. */
  override onBack(): boolean {
    if (this.work.current) return true;
    if (this.steps.current === CheckInFlowStep.pax_information) this.passengers.previous();
    else this.steps.previous();
    return true;
  }

  /** Goes back, but asks first: what people have typed would be gone. */
  async #goBack(): Promise<void> {
    const isSaved = !this.passengers.items.some(({ hasUnsavedEntries }) => hasUnsavedEntries);
    if (isSaved || (await askToLeaveCheckIn())) this.closePage();
  }

  /** Whether everybody is checked in. Whoever only changes something isn't checked in by it. */
  get isEverybodyIn(): boolean {
    return this.isCheckedIn || (this.journey !== undefined && isWhollyCheckedIn(this.journey));
  }

  async leave(): Promise<void> {
    if (!this.work.current) await confirmLeaveCheckIn();
  }

  openDetails(): void {
    const { journey } = this;
    if (this.work.current || !journey) return;
    trackCheckInAction("To CheckInDetails Page", ROUTE);
    void appNavigator.open("/check_in_detail", { journeyData: journey, ...this.tracking });
  }

  /** Loads what the current step needs and isn't there yet. */
  async loadFlow(): Promise<void> {
    const { current: step } = this.steps;
    if (!step) return;
    const signal = this.#loads.start();
    this.StepView = undefined;
    this.error = undefined;
    // The forms need the lists of the fields. Should that fail, the first passenger asks again and tells people.
    if (step === CheckInFlowStep.pax_information)
      this.#help()
        .loadFieldContext()
        .catch(() => {});
    try {
      const [view] = await Promise.all([
        this.#stepViews[step](),
        ...(step === CheckInFlowStep.extra_services
          ? [
              this.journey ? this.loadUnpaidItems() : this.loadExtras(),
              this.catalogue ?? this.loadCatalogue(),
            ]
          : [this.journey ?? this.loadCheckInJourneyDetails()]),
      ]);
      if (signal.aborted) return;
      if (step === CheckInFlowStep.pax_information) this.#beginPassengers();
      this.StepView = view.default;
      if (step === this.steps.items.at(-1)) void appNavigator.fetchAhead(CONFIRMATION);
    } catch (failure) {
      if (signal.aborted) return;
      const error = describeLoadFailure(failure, step);
      this.error = this.isCheckedIn ? afterCheckIn(error) : error;
    }
  }

  async loadCheckInJourneyDetails(signal = this.signal): Promise<CheckInJourney> {
    const journey = await this.#readJourney(signal);
    this.journey = journey;
    return journey;
  }

  async #readJourney(signal: AbortSignal): Promise<CheckInJourney> {
    const { data } = await getJourneyDetails(this.journeyId, signal);
    if (!data.travelers.length) throw new Error("Nobody travels in this journey");
    return data;
  }

  /** Asks for the unpaid items. Whatever is in them hasn't been paid, so they also tell how a payment has ended. */
  async loadUnpaidItems(signal = this.signal): Promise<CheckInUnpaidSummary> {
    const { data } = await getUnpaidItems(this.journeyId, signal);
    this.unpaidItems = await checkInPayments.dueOf(data, this.journey);
    return this.unpaidItems;
  }

  /**
   * Asks for what people have, together with what of it isn't paid: with one of both alone, a new lounge would look free of
   * charge.
   */
  async loadExtras(signal = this.signal): Promise<CheckInUnpaidSummary> {
    const [{ data }, journey] = await Promise.all([
      getUnpaidItems(this.journeyId, signal),
      this.#readJourney(signal),
    ]);
    const unpaidItems = await checkInPayments.dueOf(data, journey);
    runInAction(() => {
      this.journey = journey;
      this.unpaidItems = unpaidItems;
    });
    return unpaidItems;
  }

  /** Asks for what is for sale. Never rejects: without that, people can still choose seats and go on. */
  async loadCatalogue(): Promise<void> {
    try {
      this.catalogue = (await getCatalogues(this.journeyId, this.signal)).data;
    } catch (failure) {
      if (!this.signal.aborted) reportFailure(failure);
    }
  }

  #beginPassengers(): void {
    const { journey } = this;
    if (!this.passengers.current)
      this.passengers.replaceItems(
        journey?.travelers.map((traveller) => new PaxRegulatoryCtrl(traveller, this.#help())) ?? [],
      );
    trackCheckInProducts(ROUTE, {
      subSection: CheckInFlowStep.pax_information,
      flightInfo: this.tracking.flightInfo,
    });
  }

  /** Checks everybody in, and leads on. */
  async acceptJourney(): Promise<void> {
    const { journey } = this;
    if (!journey || this.work.current || !this.isInFront) return;
    trackPassengerTap("On checkin acceptance");
    const { current: passenger } = this.passengers;
    if (passenger) passenger.saveError = undefined;
    await this.work.run("checking in", async () => {
      const allowsExtras = await this.#acceptance.run(journey, () => this.loadCheckInJourneyDetails());
      this.isCheckedIn = true;
      this.leadOn(() => (allowsExtras ? this.steps.next() : this.openConfirmation()), { orLater: true });
    });
  }

  /** Tells of a failed check-in. Whoever is checked in, but can't be shown how, mustn't read that it has failed. */
  #tellAcceptanceFailure(failure: unknown): CheckInErrorInfo | undefined {
    this.isCheckedIn = this.#acceptance.hasWorked;
    if (this.isCheckedIn || !isRefusal(failure)) {
      const error = describeSaveFailure(failure);
      return this.isCheckedIn ? afterCheckIn(error) : withAnotherTry(error, this.#acceptance);
    }
    const info = describeAcceptanceFailure(failure, this.journey);
    this.leadOn(() => openAcceptanceError(info), { orLater: true });
    return undefined;
  }

  /** What people have chosen has to be paid first. */
  continueAfterExtras(): void {
    if (this.unpaidItems && isPaymentDue(this.unpaidItems))
      void appNavigator.open("/check_in_payment", this.tracking);
    else this.steps.next();
  }

  /** `payment` tells what has been paid for, and how. */
  openConfirmation(payment?: ConfirmedPayment): void {
    void appNavigator.openAbove(JOURNEYS, CONFIRMATION, {
      journeyId: this.journeyId,
      successMsgShort: translate("check_in_confirmation_success_msg"),
      successMsgFull: translate("check_in_confirmation_success_msg_two"),
      ...payment,
      ...this.tracking,
    });
  }

  /** What reports are told of the pages that lie above. */
  get tracking() {
    const flightInfo = this.journey && buildCheckInFlightInfo(this.journey);
    return { siteSection: CHECK_IN_SITE_SECTION, flightInfo };
  }
}
