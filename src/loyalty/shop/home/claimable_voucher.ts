import { observable, observableRef } from "mobx";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";

/** A voucher that the airline has given to the member, and how far its claim has come. */
export class ClaimableVoucher {
  readonly item: VoucherCatalogueItem;
  @observable accessor claiming = false;
  @observable accessor claimed = false;
  /** What the claim has brought, where its answer said so. */
  @observableRef accessor registryIds: readonly number[] = [];
  voucherType = "";

  constructor(item: VoucherCatalogueItem) {
    this.item = item;
  }

  /** An order without a limit takes one. */
  get quantity(): number {
    return this.item.quantityLimit ?? 1;
  }
}
