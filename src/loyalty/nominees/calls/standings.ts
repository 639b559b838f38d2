import { Standing } from "#/core/http/standing";

/** Whom the member has named, also by handing in a submission, and who of them gives to the pool. */
export const nomineesStanding = new Standing("member", "nominees", { lasts: true });

/** Who is saved in a submission that is still open. No call tells. It ends with its page. */
export const submissionStanding = new Standing("member", "nominee_submission");

export const poolStanding = new Standing("member", "points_pool", { lasts: true });
