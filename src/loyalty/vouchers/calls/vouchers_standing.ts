import { Standing } from "#/core/http/standing";

// What members do with vouchers, in either shop.

/** Whether an order has come through, the member's points tell. */
export const ordersStanding = new Standing("member", "voucher_orders", { lasts: true });

/** What was used is among the past vouchers, the newest first. */
export const usesStanding = new Standing("member", "voucher_uses", { lasts: true });

/** What has come with a booking. */
export const additionsStanding = new Standing("member", "voucher_additions");

/** What the airline has given to the member, to be claimed. */
export const claimsStanding = new Standing("member", "voucher_claims", { lasts: true });
