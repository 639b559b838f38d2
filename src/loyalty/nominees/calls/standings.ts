import { Standing } from "#/core/http/standing";

/** Whom the member has named, and what was handed in. */
export const nomineesStanding = new Standing("member", "nominees", { lasts: true });
export const poolStanding = new Standing("member", "points_pool", { lasts: true });
