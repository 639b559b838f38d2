import { expect, test } from "vitest";
import { completenessOf } from "./completeness";
import { firstMembers } from "./first_members";

test.each([
  ["GB", 100],
  ["DV", 75],
])(
  "a citizen of %s who has filled in all but an identity number has %i per cent of a profile",
  (nationality, percent) => {
    const gold = firstMembers().find(({ id }) => id === "gold") ?? expect.fail();
    expect(completenessOf({ ...gold.profile, nationality })).toBe(percent);
  },
);
