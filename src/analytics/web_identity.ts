import { webIdentityParams } from "#/core/http/api_headers";
import { readUrlVariables } from "./edge/edge_identity";

/** The visitor as one value, encoded for an address. */
const getAdobeMcValue = (): string => readUrlVariables().replace(/^.*=/, "");

const fetchEdgeLocationHint = (): string | undefined => webIdentityParams.location_hint;

/** The names by which the airline's services and web pages know this visitor, as parameters; what isn't known is left out. */
export function buildWebIdentityQuery(): Record<string, string> {
  const entries = { adobe_mc: getAdobeMcValue(), location_hint: fetchEdgeLocationHint() ?? "" };
  return Object.fromEntries(Object.entries(entries).filter(([, value]) => value));
}
