import { Standing } from "#/core/http/standing";

/** The standing of enquiries and feedback. Nobody can read them again, so people decide whether to send one twice. */
export const letterStanding = new Standing("phone", "letters");
