import { computed, observable, observableRef } from "mobx";
import type { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { CheckInFlowStep } from "#/checkin/flow/check_in_flow_steps";
import { describeLoadFailure, describeSaveFailure } from "#/checkin/flow/flow_failures";
import { isNobodyCheckedIn } from "#/checkin/journeys/rules/journey_items";
import type { CheckInErrorInfo } from "#/checkin/service/check_in_errors";
import { buildCheckInFlightInfoAt } from "#/checkin/service/flight_info";
import { deleteUnpaidItems } from "#/checkin/service/journey_calls";
import { JourneyChangedError } from "#/checkin/service/journey_changed_error";
import { hasUnpaidItems } from "#/checkin/service/records/unpaid_items";
import { settleChange } from "#/checkin/service/settle_change";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { readErrorCode } from "#/travel/failures/error_codes";
import { reportBlockedService, trackExtraServicesProducts, trackExtrasTap } from "./extra_services_tracking";
import { onCheckInPaymentNews } from "./payment/tell_check_in_payments";
import { hasBlockedService, itemsOf } from "./rules/extra_entries";

/** The code that says that what was to be removed isn't there any more. */
export const REMOVED_BEFORE = "700017";

const NEXT_PAGES = ["/check_in_seat_selection", "/lounge_access", "/check_in_payment"] as const;

/** Seats and lounges of a journey, and what of them is still to be paid. They lie in the flow. */
export class ExtraServicesStepCtrl extends BaseCtrl {
  readonly work = this.oneAtATime<"taking back">((failure) => {
    this.actionError = readErrorCode(failure) === REMOVED_BEFORE ? undefined : this.#tell(failure);
  });
  /** How it stands with the bill. Nobody goes on with one that may have changed. */
  @observable accessor bill: "latest" | "on its way" | "unreadable" = "latest";
  @observableRef accessor billError: CheckInErrorInfo | undefined;
  /** Why something couldn't be taken back. It stays in sight until the next try has ended. */
  @observableRef accessor actionError: CheckInErrorInfo | undefined;
  readonly #flow: CheckInFlowCtrl;
  readonly #readings = this.latestRun();
  #reading = Promise.resolve(true);
  #hasReportedBlocked = false;
  #hasCheckedIn = false;

  constructor(flow: CheckInFlowCtrl) {
    super();
    this.#flow = flow;
  }

  /** What has been paid meanwhile isn't due any more. People read so elsewhere. */
  override onStart(): void {
    const readAgain = () => {
      if (this.isInFront) void this.readBill();
      return false;
    };
    this.own(onCheckInPaymentNews(readAgain));
  }

  /** Begins the step when people have reached it. */
  begin(): void {
    if (this.bill !== "latest") void this.readBill();
    this.actionError = undefined;
    for (const route of NEXT_PAGES) void appNavigator.fetchAhead(route);
    trackExtraServicesProducts(this.#flow.unpaidItems ?? {}, this.#flow.journey);
    this.#reportBlocked();
  }

  /** Reads the bill again, since anything may have changed on the page above. */
  override onShownAgain(): void {
    if (this.#flow.steps.current === CheckInFlowStep.extra_services) void this.readBill();
  }

  /** Keeps people here while something is under way, so that they see how it ends. */
  override onBack(): boolean {
    return this.work.current !== undefined;
  }

  @computed get hasBlockedService(): boolean {
    return hasBlockedService(this.#flow.catalogue ?? [], this.#flow.unpaidItems ?? {});
  }

  /** Whether nobody knows if lounges are for sale. */
  get lacksCatalogue(): boolean {
    return this.#flow.catalogue === undefined;
  }

  readCatalogue(): Promise<void> {
    return this.#flow.loadCatalogue();
  }

  get hasUnpaid(): boolean {
    return hasUnpaidItems(this.#flow.unpaidItems ?? {});
  }

  /** Reads what people have and what of it isn't paid. Answers whether they can go on with it. */
  readBill(): Promise<boolean> {
    this.#reading = this.#readBill(this.#readings.start());
    return this.#reading;
  }

  async #readBill(signal: AbortSignal): Promise<boolean> {
    this.bill = "on its way";
    try {
      this.#noteCheckIn();
      await this.#flow.loadExtras(signal);
      this.#noteCheckIn();
      this.bill = "latest";
      this.#reportBlocked();
      return true;
    } catch (failure) {
      // Another reading has begun, or people have left.
      if (signal.aborted) return false;
      this.billError = describeLoadFailure(failure, CheckInFlowStep.extra_services);
      if (failure instanceof JourneyChangedError) this.leadOn(() => this.#leave(), { orLater: true });
      this.bill = "unreadable";
      return false;
    }
  }

  /**
   * Notes whether anybody is still checked in: on another phone, or by the airline, the check-in may be taken back while people
   * choose.
   */
  #noteCheckIn(): void {
    const { journey } = this.#flow;
    if (!journey) return;
    const isOver = isNobodyCheckedIn(journey);
    if (isOver && this.#hasCheckedIn) throw new JourneyChangedError("check_in_cancelled", [journey]);
    this.#hasCheckedIn ||= !isOver;
  }

  /** Leads people back to the journeys when nothing here can be added any more. The list shows how they are. */
  #leave(): void {
    this.showToaster({ message: this.billError?.description ?? "", type: "error" });
    appNavigator.closeUntil("/check_in_journey_selection");
  }

  async removeUnpaid(ids: readonly string[]): Promise<void> {
    if (this.work.current || !ids.length) return;
    await this.work.run("taking back", async () => {
      await settleChange(
        () => deleteUnpaidItems(this.#flow.journeyId, ids).then(() => true),
        async () => {
          const { services, seats } = await this.#flow.loadExtras();
          const isLeft = [...itemsOf(services), ...itemsOf(seats)].some(({ itemId = "" }) =>
            ids.includes(itemId),
          );
          return !isLeft || undefined;
        },
      );
      this.actionError = undefined;
    });
    // The bill is read after a failure, too: something else may have changed.
    void this.readBill();
  }

  /** Tells people of a failure. Without a code, another try may help, and a line is enough. */
  #tell(failure: unknown): CheckInErrorInfo | undefined {
    const info = describeSaveFailure(failure, CheckInFlowStep.extra_services);
    if (!info.canRetry) return info;
    this.showToaster({ message: info.description, type: "error" });
    return undefined;
  }

  async openSeats(): Promise<void> {
    trackExtrasTap("Modify seat");
    await this.#openWithLatest(({ journey, tracking }) => {
      if (!journey) return;
      void appNavigator.open("/check_in_seat_selection", {
        ...tracking,
        journeyDetailsResponse: { ...journey, id: this.#flow.journeyId },
        flightInfo: buildCheckInFlightInfoAt(journey, 0),
      });
    });
  }

  async openLounge(): Promise<void> {
    trackExtrasTap("Modify lounge");
    await this.#openWithLatest(({ tracking }) => void appNavigator.open("/lounge_access", tracking));
  }

  /** The next page would begin with seats or lounges that people don't have any more. */
  async #openWithLatest(open: (flow: CheckInFlowCtrl) => void): Promise<void> {
    const isLatest = this.bill === "unreadable" ? await this.readBill() : await this.#reading;
    if (isLatest) this.leadOn(() => open(this.#flow));
  }

  goOn(): void {
    if (this.bill !== "latest" || this.work.current) return;
    trackExtrasTap(this.hasUnpaid ? "Continue to payment summary" : "Skip extra services");
    this.#flow.continueAfterExtras();
  }

  #reportBlocked(): void {
    if (this.#hasReportedBlocked || !this.hasBlockedService) return;
    this.#hasReportedBlocked = true;
    reportBlockedService();
  }
}
