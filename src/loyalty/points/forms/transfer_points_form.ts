import { computed, observableRef } from "mobx";
import { lacksItems } from "#/core/records";
import type { Nominee } from "#/loyalty/nominees/records/nominees";
import type { PointServiceOrderRequest } from "#/loyalty/points/records/point_service_orders";
import { PointServiceForm } from "./point_service_form";

/** The form for points that go to somebody whom the member has named for that. */
export class TransferPointsForm extends PointServiceForm {
  @observableRef accessor nominees: readonly Nominee[] = [];
  @observableRef accessor #chosen: Nominee | undefined;

  constructor() {
    super("peloraTransferPoints");
  }

  /** Who gets the points. Nobody once the chosen one is no longer a nominee, which only a list of all can tell. */
  @computed get selectedNominee(): Nominee | undefined {
    const { nominees } = this;
    const found = nominees.find(({ peloraId }) => peloraId && peloraId === this.#chosen?.peloraId);
    return found ?? (lacksItems(nominees) ? this.#chosen : undefined);
  }

  set selectedNominee(nominee: Nominee | undefined) {
    this.#chosen = nominee;
  }

  override startOver(): void {
    super.startOver();
    this.selectedNominee = undefined;
  }

  override get hasPrice(): boolean {
    return super.hasPrice && this.nominees.length > 0;
  }

  override pointsFor(amount: number): number {
    return this.nominees.length ? super.pointsFor(amount) : 0;
  }

  override get order(): PointServiceOrderRequest | undefined {
    const order = super.order;
    const beneficiaryId = this.selectedNominee?.peloraId;
    return order && beneficiaryId ? { ...order, beneficiaryId } : undefined;
  }
}
