import { Standing } from "#/core/http/standing";

/** Enquiries and feedback. Nobody can read them again, so people decide whether to send one twice. */
export const letterStanding = new Standing("phone", "letters");
