import { Standing } from "#/core/http/standing";

// What members do with vouchers, in either shop.

/** Orders of vouchers. Whether one has come through, the member's points tell. */
export const ordersStanding = new Standing("member", "voucher_orders", { lasts: true });

/** Uses of vouchers. What was used is among the past ones, the newest first. */
export const usesStanding = new Standing("member", "voucher_uses", { lasts: true });

/** Vouchers that have come with a booking. */
export const additionsStanding = new Standing("member", "voucher_additions");

/** What the airline has given to the member, to be claimed. */
export const claimsStanding = new Standing("member", "voucher_claims", { lasts: true });
