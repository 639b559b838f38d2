import { computed, observable, observableRef, runInAction } from "mobx";
import type { FailureTexts } from "#/core/http/describe_failure";
import { settings } from "#/core/settings";
import { FormKey } from "#/design/forms/form_key";
import type { PointServiceCatalogueItem } from "#/loyalty/points/records/point_service_catalogue";
import type { PointServiceOrderRequest } from "#/loyalty/points/records/point_service_orders";
import type { PointServiceType } from "#/loyalty/points/records/point_service_type";
import { formatPointsNumber, readPrice } from "#/loyalty/points/rules/point_numbers";
import {
  type PointServiceDescription,
  pointServices,
} from "#/loyalty/points/rules/point_service_descriptions";
import { type TextParameters, translate } from "#/toolkit/translations";

/** A line in the panel of a form. */
export interface PointServiceFact {
  readonly label: string;
  readonly value: string;
  readonly unit?: string;
}

/** What people enter for a service, and all that follows from it. */
export class PointServiceForm {
  readonly service: PointServiceDescription;
  readonly fields = new FormKey();
  /** What the airline offers. Empty until the catalogue has come. */
  @observableRef accessor products: readonly PointServiceCatalogueItem[] = [];
  @observableRef accessor product: PointServiceCatalogueItem | undefined;
  /** Where the slider stands. What is ordered is a whole number of steps. */
  @observable accessor amount = 0;
  @observable accessor termsAccepted = false;
  @observable accessor infoExpanded = false;
  @observable accessor isLoading = false;
  @observableRef accessor failure: FailureTexts | undefined;
  /** Whether the airline has said that this member can't use the service. */
  @observable accessor isRefused = false;
  /** A number that grows when everything begins anew. */
  @observable accessor round = 0;

  constructor(readonly type: PointServiceType) {
    this.service = pointServices[type];
  }

  /** Takes over what the airline offers. */
  offer(products: readonly PointServiceCatalogueItem[]): void {
    runInAction(() => {
      this.products = products;
      this.choose(products[0]);
    });
  }

  refuse(): void {
    runInAction(() => {
      this.isRefused = true;
      this.offer([{}]);
    });
  }

  choose(product: PointServiceCatalogueItem | undefined): void {
    runInAction(() => {
      this.product = product;
      this.amount = this.minimum;
    });
  }

  /** Whether people would have to type something again. Many only look what an amount costs. */
  get hasEntries(): boolean {
    return false;
  }

  /** Empties the form after a payment. */
  startOver(): void {
    runInAction(() => {
      this.round++;
      this.termsAccepted = false;
      this.infoExpanded = false;
      this.isRefused = false;
      this.offer(this.service.keepsOffer ? this.products : []);
    });
  }

  get minimum(): number {
    return this.product?.valueRange?.minimum ?? 0;
  }

  /** The most that can be ordered. */
  get maximum(): number {
    return this.product?.valueRange?.maximum ?? 0;
  }

  get steps(): number {
    return Math.max(1, this.product?.valueRange?.steps ?? 1);
  }

  /** The least that can be typed. Less than the minimum is raised to the minimum. */
  protected get leastTyped(): number {
    return 0;
  }

  get isEligible(): boolean {
    return !this.isRefused;
  }

  /** Whether there is something whose price people can be told. */
  get hasPrice(): boolean {
    return this.product !== undefined && this.isEligible;
  }

  /** What is priced and ordered for an amount. */
  pointsFor(amount: number): number {
    return Math.max(this.minimum, amount - (amount % this.steps));
  }

  @computed get effectivePoints(): number {
    return this.isEligible ? this.pointsFor(this.amount) : 0;
  }

  validateAmount(amount: number): boolean {
    return amount >= this.leastTyped && amount <= this.maximum && amount % this.steps === 0;
  }

  /** The amounts next to one between two steps, or below the least, that can be ordered. */
  amountsAround(amount: number): readonly number[] {
    const { minimum, maximum, steps } = this;
    const least = Math.ceil(minimum / steps) * steps;
    const below = Math.floor(amount / steps) * steps;
    return [...new Set([Math.max(least, below), Math.max(least, below + steps)])].filter(
      (around) => around > 0 && around <= maximum,
    );
  }

  get currency(): string {
    return currencyOf(this.product);
  }

  /** The price of one point. Nothing when the service hasn't said one that can be read. */
  get unitPrice(): number | undefined {
    return readPrice(this.product?.rates?.[0]?.unitPrice?.current);
  }

  /** The price of what is chosen. Nothing when it isn't known. */
  get total(): number | undefined {
    const { effectivePoints, unitPrice } = this;
    if (!effectivePoints) return 0;
    return unitPrice === undefined ? undefined : effectivePoints * unitPrice;
  }

  /** The order as it stands. Nothing as long as there is nothing to pay for. */
  get order(): PointServiceOrderRequest | undefined {
    const { code, sku } = this.product ?? {};
    const quantity = this.effectivePoints;
    if (!code || !sku || !quantity || quantity > this.maximum || this.unitPrice === undefined)
      return undefined;
    return { code, quantity, sku };
  }

  @computed get canPay(): boolean {
    return this.termsAccepted && this.order !== undefined;
  }

  /** The balance that is shown in large type, if the service has one. */
  get balance(): number | undefined {
    return this.maximum;
  }

  get facts(): readonly PointServiceFact[] {
    return [
      {
        label: translate("point_services_info_rate_pelora_point"),
        value: formatPointsNumber(this.unitPrice),
        unit: this.currency,
      },
      {
        label: translate("point_services_info_validity"),
        value: formatPointsNumber(this.product?.validity?.current),
        unit: translate("point_services_info_unit_months"),
      },
    ];
  }

  /** The numbers in the sentence that says what can be typed. Each service has names of its own for the same ends. */
  get limits(): TextParameters {
    const most = formatPointsNumber(this.maximum);
    return {
      start: formatPointsNumber(this.minimum),
      end: most,
      upTo: most,
      peloraPoints: most,
      elitePoints: most,
      multiple: formatPointsNumber(this.steps),
    };
  }
}

export const currencyOf = (product: PointServiceCatalogueItem | undefined): string =>
  product?.rates?.[0]?.currency ?? settings.homeCurrency;
