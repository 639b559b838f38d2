import { observable, observableRef } from "mobx";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";

/** A voucher that the airline has given to the member, and how far its claim has come. */
export class ClaimableVoucher {
  readonly item: VoucherCatalogueItem;
  @observable accessor claiming = false;
  @observable accessor claimed = false;
  /** Whether the airline may have got the claim, whatever was heard of it since. */
  isSent = false;
  /** The copies that the claim has brought, where its answer said so. */
  @observableRef accessor registryIds: readonly number[] = [];
  voucherType = "";
  /** Whether the outlet's code is scanned first, at the counter. Only the wallet knows where. */
  isScanned = false;

  constructor(item: VoucherCatalogueItem) {
    this.item = item;
  }

  /** How many a claim takes. An order without a limit takes one. */
  get quantity(): number {
    return this.item.quantityLimit ?? 1;
  }
}

/** What outlasts a visit to the shop: people may leave it and be back before a claim is answered. */
export const claims = {
  /** The claims that are under way, with the membership number of whoever has sent them. */
  underWay: new Map<ClaimableVoucher, string | undefined>(),
  /** How many claims have ended without a success. After each, only the airline knows what is still to be claimed. */
  failed: 0,
};

/**
 * What is to be claimed, by the airline's latest answer. That may not know of a claim that has ended meanwhile, or goes on:
 * another tap would send a second one. So such a voucher stays as it is, unless the answer has less of its kind than before.
 */
export function joinClaimables(
  items: readonly VoucherCatalogueItem[],
  known: readonly ClaimableVoucher[],
): readonly ClaimableVoucher[] {
  const before = new Map<string | undefined, ClaimableVoucher[]>();
  for (const id of new Set(items.map((item) => item.id))) {
    const ofKind = (each: { id?: string | undefined }) => each.id === id;
    const same = known.filter(({ item }) => ofKind(item));
    const gone = Math.max(0, same.length - items.filter(ofKind).length);
    const leaving = new Set([...same].sort((one, other) => hold(one) - hold(other)).slice(0, gone));
    before.set(
      id,
      same.filter((voucher) => !leaving.has(voucher)),
    );
  }
  return items.map((item) => {
    const voucher = before.get(item.id)?.shift();
    return voucher && isTaken(voucher) ? voucher : new ClaimableVoucher(item);
  });
}

/**
 * How long a voucher stays in the list. Of vouchers alike, those are gone first whose claim was sent, and last the one that
 * people have just tapped.
 */
const hold = ({ isSent, claiming }: ClaimableVoucher): number => (isSent ? 0 : claiming ? 2 : 1);

const isTaken = ({ claimed, claiming }: ClaimableVoucher): boolean => claimed || claiming;
