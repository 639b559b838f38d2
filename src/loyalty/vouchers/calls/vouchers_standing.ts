import { Standing } from "#/core/http/standing";

/** What the member has ordered, claimed and used, in either shop. */
export const vouchersStanding = new Standing("member", "vouchers", { lasts: true });
