import { formatPointPrice, formatPointsNumber } from "#/loyalty/points/rules/point_numbers";
import { SessionManager } from "#/member/session/session_manager";
import { translate } from "#/toolkit/translations";
import { type PointServiceFact, PointServiceForm } from "./point_service_form";

/** Tier points are sold up to a balance, and only to those who have earned some themselves. */
export class TierPurchaseForm extends PointServiceForm {
  constructor() {
    super("tierPurchase");
  }

  override get balance(): number {
    return Number(SessionManager.profile.eliteMiles) || 0;
  }

  get #balanceNeeded(): number {
    return this.product?.eligibility?.tierPoints.minimum ?? 0;
  }

  get #highestBalance(): number {
    return super.maximum;
  }

  override get maximum(): number {
    return Math.max(0, this.#highestBalance - this.balance);
  }

  /**
   * Whether the member can buy tier points. Where not even the smallest order fits below the limit, there is nothing to buy.
   */
  override get isEligible(): boolean {
    const { balance } = this;
    return balance >= this.#balanceNeeded && balance + this.minimum <= this.#highestBalance;
  }

  override get facts(): readonly PointServiceFact[] {
    return [
      {
        label: translate("point_services_tier_purchase_info_min"),
        value: formatPointsNumber(this.#balanceNeeded),
      },
      {
        label: translate("point_services_tier_purchase_info_max"),
        value: formatPointsNumber(this.#highestBalance),
      },
      {
        label: translate("point_services_tier_purchase_info_rate"),
        value: formatPointPrice(this.currency, this.unitPrice),
      },
    ];
  }
}
