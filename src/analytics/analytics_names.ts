import { parameterValue, readParameters, splitAddress } from "./address_parameters";

interface NameOptions {
  /** A word that stands before the name, with a colon between them. */
  readonly prefix?: string;
  /** Texts of which the first occurrence is cut out. */
  readonly remove?: readonly string[];
}

/**
 * The name of a page or an element in the airline's reports. They compare names over years, so each step here holds,
 * also that "/my_trips:upcoming" loses its colon: "my-tripsupcoming".
 */
export function slugifyAnalyticsName(text: string, { prefix = "", remove = [] }: NameOptions = {}): string {
  if (!text) return "";
  const rest = remove.reduce((left, removed) => left.replace(removed, ""), withoutInnerQuery(text));
  const [first = "", ...others] = rest.split(":");
  const joined = [others.length ? first.replaceAll("_", "-") : first, ...others].join("");
  const { path, query, fragment } = splitAddress(joined);
  const body = (rest.trim().includes(" ") ? rest.replace(/\s+/g, "-") : encodePath(path + fragment))
    .replaceAll("?", "")
    .replaceAll("_", "-")
    .replace(/-+/g, "-")
    .toLowerCase();
  const link = readParameters(query).findLast(({ name }) => name === "url");
  const linked = link && splitAddress(parameterValue(link)).path;
  return (prefix && `${prefix}:`) + body + (linked ? `:url-${linked}` : "");
}

/** A text without the query of an address inside of another one: what stands there may be anybody's booking. */
const withoutInnerQuery = (text: string) => text.replace(/^(.+?https?:\/\/[^?#]*)[?#].*/s, "$1");

/** An encoded path. What is encoded already stays so, and what can't be encoded stays as it is. */
function encodePath(path: string): string {
  try {
    return encodeURI(path).replaceAll("%25", "%");
  } catch {
    return path;
  }
}

/** The name of the page on which people choose fares. For the reports, the way there and the way back are two pages. */
export const fareSelectionBoundActionName = (itineraryIndex: number): string =>
  `/booking_flight_fare_selection-${itineraryIndex === 0 ? "depart" : "return"}`;
