import { Standing } from "#/core/http/standing";

/**
 * What the member has ordered, added and used, in either shop. The wallet comes by category and page, so no call that there is by now
 * tells how all of it stands.
 */
export const vouchersStanding = new Standing("member", "vouchers", { lasts: true });

/** What the airline has given to the member, to be claimed. */
export const claimsStanding = new Standing("member", "voucher_claims", { lasts: true });
