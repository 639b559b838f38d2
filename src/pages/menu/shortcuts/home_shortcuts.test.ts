import { afterEach, expect, test } from "vitest";
import { resolveQuickMenuShortcuts, shortcutOrder } from "./home_shortcuts";

const group = (key: string, ids: string) => ({
  key,
  title: key,
  groupId: "quickGroups",
  modules: [...ids].map((id) => ({ id })),
});

afterEach(() => shortcutOrder.remove());

test.each([
  ["those of the configuration", "abc", "abcd", undefined, "abc"],
  ["another one for what only they have", "abx", "abcd", undefined, "abc"],
  ["the chosen ones in their order", "abc", "abcde", "ed", "eda"],
  ["a default one for what is no longer there", "abc", "abcd", "dzb", "dab"],
  ["another one when all default ones are there", "ab", "abcd", "abz", "abc"],
  ["fewer where there are no more", "a", "ab", undefined, "ab"],
  ["none of them twice", "abc", "abcd", "aab", "ab"],
])("the home page shows %s", async (_, quick, others, order, expected) => {
  if (order) await shortcutOrder.write([...order]);
  const shown = resolveQuickMenuShortcuts([group("quick", quick), group("more", others)]);
  expect(shown?.modules.map(({ id }) => id).join("")).toBe(expected);
});
