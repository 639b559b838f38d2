import { beforeAll, expect, test } from "vitest";
import { setTranslations } from "#/toolkit/translations";
import { fullNameOf, initialsOf, initialsOfText, type PersonName, shortNameOf } from "./people_names";

beforeAll(() => setTranslations("app", { en_GB: { title_ms: "Ms" } }));

test.each<[what: string, name: PersonName | undefined, full: string, short: string, initials: string]>([
  [
    "all parts",
    { title: "MS", firstName: "Ada", middleName: "Jane", lastName: "Marsh" },
    ...(["Ms Ada Jane Marsh", "Ada Marsh", "AM"] as const),
  ],
  ["a title without a text", { title: "REV", lastName: "Marsh" }, "Rev Marsh", "Marsh", "M"],
  ["small letters", { firstName: "ada", lastName: "marsh" }, "ada marsh", "ada marsh", "AM"],
  ["several given names", { firstName: "Mary Ann", lastName: "Lee" }, "Mary Ann Lee", "Mary Ann Lee", "ML"],
  ["no last name", { title: "ms", firstName: "Ada", lastName: null }, "Ms Ada", "Ada", "A"],
  [
    "blanks",
    { title: " ", firstName: " Ada ", middleName: " ", lastName: "Marsh " },
    "Ada Marsh",
    "Ada Marsh",
    "AM",
  ],
  ["letters of two characters", { firstName: "𐐨da", lastName: "𠮷田" }, "𐐨da 𠮷田", "𐐨da 𠮷田", "𐐀𠮷"],
  [
    "an accent of its own",
    { firstName: "e\u0301va", lastName: "Marsh" },
    "e\u0301va Marsh",
    "e\u0301va Marsh",
    "E\u0301M",
  ],
  ["nothing", undefined, "", "", ""],
])("a name with %s", (_, name, full, short, initials) => {
  expect([fullNameOf(name), shortNameOf(name), initialsOf(name)]).toEqual([full, short, initials]);
});

test.each([
  ["Adult 1", "A1"],
  ["  mary  ann lee", "MA"],
  ["e\u0301va", "E\u0301"],
  [" ", ""],
])("the initials of the text %j are %j", (text, initials) => {
  expect(initialsOfText(text)).toBe(initials);
});
