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

/** What outlasts a visit to the shop: people may leave it and be back before a claim is answered. */
export const claims = {
  /** With the membership number of whoever has sent them. */
  underWay: new Map<ClaimableVoucher, string | undefined>(),
  /** How many have ended without a success. After each, only the airline knows what is still to be claimed. */
  failed: 0,
};
