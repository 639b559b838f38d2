import { computed, observable } from "mobx";
import { REMOVED_BEFORE } from "#/checkin/extras/extra_services_step_ctrl";
import { readAmount } from "#/checkin/extras/rules/extra_entries";
import type { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { mapCheckInError } from "#/checkin/service/check_in_errors";
import { trackCheckInAction, trackCheckInProductAdd } from "#/checkin/service/check_in_tracking";
import { addServices, deleteUnpaidItems } from "#/checkin/service/journey_calls";
import { settleChange } from "#/checkin/service/settle_change";
import { settings } from "#/core/settings";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { readErrorCode } from "#/travel/failures/error_codes";
import { openInCustomTab } from "#/web/links/custom_tabs";
import { buildCheckInLoungeOffers, type CheckInLoungeEntry, type CheckInLoungeItem } from "./lounge_items";

const ROUTE = "/lounge_access";
const LOUNGE_INFORMATION = `${settings.webSite}/hq/en/plan-your-trip/lounge-access.html`;

/** Who would like a lounge on which flight. Everything but the ticks lies in the check-in below. */
export class CheckInLoungeAccessCtrl extends BaseCtrl {
  @observable accessor flightInSight = 0;
  readonly work = this.oneAtATime<"changing lounges">((failure) => {
    this.showToaster({ message: mapCheckInError(failure, ROUTE).description, type: "error" });
  });
  /** What people have changed, and only that, by the key of an entry. */
  readonly #ticks = observable.map<string, boolean>();
  readonly #flow: CheckInFlowCtrl;
  /** Whether something has failed, so that nobody knows what has arrived. */
  @observable accessor #isBillOld = false;

  constructor(flow: CheckInFlowCtrl) {
    super();
    this.#flow = flow;
  }

  override onStart(): void {
    for (const { entries } of this.items) {
      if (entries.length) continue;
      mapCheckInError(undefined, ROUTE, {
        defaultTitle: "check_in_lounge_service_unavailable",
        defaultDescription: "check_in_lounge_service_unavailable_description",
      });
    }
  }

  override onBack(): boolean {
    return this.work.current !== undefined;
  }

  @computed get items(): readonly CheckInLoungeItem[] {
    const { journey, catalogue = [], unpaidItems = {} } = this.#flow;
    return buildCheckInLoungeOffers({ journey, catalogue, unpaidItems });
  }

  isSelected({ key, wasSelected }: CheckInLoungeEntry): boolean {
    return this.#ticks.get(key) ?? wasSelected;
  }

  select({ key }: CheckInLoungeEntry, isSelected: boolean): void {
    this.#ticks.set(key, isSelected);
  }

  /** What the airline doesn't have yet as people want it. */
  get #changes(): readonly CheckInLoungeEntry[] {
    return this.items
      .flatMap(({ entries }) => entries)
      .filter((entry) => entry.selectable && this.isSelected(entry) !== entry.wasSelected);
  }

  get hasLoungeChanges(): boolean {
    return this.#isBillOld || this.#changes.length > 0;
  }

  changeLoungeTab(flight: number): void {
    this.flightInSight = flight;
    if (this.items.length > 1) this.#track("Lounge Tab button click");
  }

  openLoungeInformation(): Promise<void> {
    return openInCustomTab(LOUNGE_INFORMATION);
  }

  /** Tells the airline which lounges people want. Once the page has closed, the check-in reads what is to be paid. */
  async confirmLoungeSelection(): Promise<void> {
    if (!this.hasLoungeChanges) return;
    await this.work.run("changing lounges", async () => {
      if (this.#isBillOld) await this.#readBill();
      this.#track("lounge confirm button click");
      this.#isBillOld = true;
      await settleChange(
        () => this.#sendChanges().then(() => true),
        async () => {
          await this.#readBill();
          return !this.#changes.length || undefined;
        },
      );
      this.leadOn(() => this.closePage(), { orLater: true });
    });
  }

  /** Adds lounges and takes others back. When one of both fails, the other is done all the same. */
  async #sendChanges(): Promise<void> {
    const changes = this.#changes;
    const added = changes.filter(({ wasSelected }) => !wasSelected);
    const removedIds = changes.flatMap(({ wasSelected, unpaidItemId }) =>
      wasSelected && unpaidItemId ? unpaidItemId : [],
    );
    const failures: unknown[] = [];
    const note = (failure: unknown) => void failures.push(failure);
    if (added.length) await this.#add(added).catch(note);
    await deleteUnpaidItems(this.#flow.journeyId, removedIds).catch((failure) => {
      if (readErrorCode(failure) !== REMOVED_BEFORE) note(failure);
    });
    if (failures.length) throw failures[0];
  }

  async #add(entries: readonly CheckInLoungeEntry[]): Promise<void> {
    await addServices(
      this.#flow.journeyId,
      entries.map(({ serviceId, travelerId }) => ({ serviceId, travelerId, quantity: 1 })),
    );
    trackCheckInProductAdd(
      "lounge addToCart",
      ROUTE,
      entries.map(({ loungeName, price }) => ({
        name: loungeName,
        currencyCode: price.currency,
        priceTotal: readAmount(price),
        quantity: 1,
      })),
    );
  }

  async #readBill(): Promise<void> {
    await this.#flow.loadExtras(this.signal);
    this.#isBillOld = false;
  }

  #track(label: string): void {
    trackCheckInAction(label, ROUTE, this.#flow.tracking.flightInfo);
  }
}
