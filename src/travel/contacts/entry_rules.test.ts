import { expect, test } from "vitest";
import { allowFilter } from "#/design/forms/fields/input_filters";
import { findEntries } from "#/design/forms/lists/letter_groups";
import { SEARCH_PATTERN } from "./entry_rules";

test.each(["États-Unis", "Côte d'Ivoire"])("a search for the whole name of %s finds it", (label) => {
  const entry = { item: label, code: "", label, letter: "" };
  const typed = allowFilter(SEARCH_PATTERN)(label);
  const rules = { labelOf: String, match: "start of a word" } as const;
  expect(findEntries([entry], typed, rules)).toEqual([entry]);
});
