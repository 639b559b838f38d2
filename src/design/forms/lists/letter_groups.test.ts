import { expect, test } from "vitest";
import { findEntries, groupSizes, type LetterListRules, orderEntries } from "./letter_groups";

type Country = readonly [code: string, name?: string];

const countries: Country[] = [
  ["AT", "Austria"],
  ["XK"],
  ["AX", "Åland Islands"],
  ["", "Nowhere"],
  ["BE", "Belgium"],
  ["CI", "Côte d’Ivoire"],
  ["GB", "United Kingdom"],
  ["GW", "Guinea-Bissau"],
  ["US", "United States"],
];

/** The codes of a list, with a stroke before each new heading: "AT BE | GB". */
function listed(query = "", options: Partial<LetterListRules<Country>> = {}): string {
  const rules = { labelOf: ([, name]: Country) => name, codeOf: ([code]: Country) => code, ...options };
  const found = findEntries(orderEntries(countries, rules), query, rules);
  let next = 0;
  const groups = groupSizes(found).map((size) => {
    next += size;
    return found.slice(next - size, next).map(({ code }) => code);
  });
  return groups.map((codes) => codes.join(" ")).join(" | ");
}

test.each<[string, Partial<LetterListRules<Country>>, string]>([
  ["", {}, "AX AT | BE | CI | GW | GB US"],
  ["", { headings: false }, "AT AX BE CI GB GW US"],
  ["", { pinned: ["US", "BE"] }, "US BE | AX AT | CI | GW | GB"],
  ["", { listsNameless: true }, "AX AT | BE | CI | GW | GB US | XK"],
  ["COTE", {}, "CI"],
  ["un", { pinned: ["BE", "GB"] }, "GB | US"],
  ["dIv", {}, "CI"],
  ["guinea bis", {}, "GW"],
  ["a-B", {}, "GW"],
  ["king", {}, "GB"],
  ["ing", { match: "start of a word" }, ""],
  ["king", { match: "start of a word" }, "GB"],
  ["gb", {}, ""],
  ["gb", { matchesCodes: true }, "GB"],
  ["un", { meantBy: () => countries.at(-1) }, "US GB"],
])("a search for %j with %o", (query, options, codes) => {
  expect(listed(query, options)).toBe(codes);
});
