import { SITE } from "../core/addresses";
import type { Call } from "../core/call";

/** The whole address of the airline's web site, as pictures and documents in answers need it. */
export const siteOf = (call: Call): string => new URL(SITE, call.context.req.url).href;
