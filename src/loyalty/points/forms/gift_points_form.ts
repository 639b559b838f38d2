import { observable } from "mobx";
import type { PointServiceOrderRequest } from "#/loyalty/points/records/point_service_orders";
import { formatPointsNumber } from "#/loyalty/points/rules/point_numbers";
import { SessionManager } from "#/member/session/session_manager";
import { translate } from "#/toolkit/translations";
import { type PointServiceFact, PointServiceForm } from "./point_service_form";

/** The form for points that go to another member. */
export class GiftPointsForm extends PointServiceForm {
  /** The membership number of whoever gets the points. */
  @observable accessor memberId = "";

  constructor() {
    super("giftPeloraPoints");
  }

  override get hasEntries(): boolean {
    return this.memberId !== "";
  }

  override startOver(): void {
    super.startOver();
    this.memberId = "";
  }

  /** What is wrong with a membership number, in words for people. */
  validateMemberId(memberId: string): string | undefined {
    if (memberId.length < 9 || memberId.length > 10)
      return translate("point_services_gift_alert_input_invalid_id");
    if (memberId === SessionManager.profile.USER_ID)
      return translate("point_services_gift_alert_input_self_id");
    return undefined;
  }

  protected override get leastTyped(): number {
    return 1;
  }

  override get order(): PointServiceOrderRequest | undefined {
    const order = super.order;
    return order && { ...order, beneficiaryId: this.memberId };
  }

  override get balance(): undefined {
    return undefined;
  }

  override get facts(): readonly PointServiceFact[] {
    const least = {
      label: translate("point_services_gift_points_info_points"),
      value: formatPointsNumber(this.minimum),
      unit: translate("point_services_info_unit_points"),
    };
    return [least, ...super.facts];
  }
}
