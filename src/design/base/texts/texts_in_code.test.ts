import { expect, test } from "vitest";
import { BuiltInTranslations } from "#/toolkit/built_in_translations";

const code = import.meta.glob<string>(["/src/**/*.{ts,tsx}", "!/src/**/*.test.{ts,tsx}"], {
  query: "?raw",
  import: "default",
  eager: true,
});
const englishTexts = import.meta.glob<Record<string, string>>("/standin/texts/*.en_GB.json", {
  import: "default",
  eager: true,
});

/** All keys in the first argument of a look-up, also those of `translate(isLate ? "delayed" : "on_time")`. */
function keysIn(source: string): string[] {
  const lookups = source.matchAll(/\b(?:translate\w*|hasTranslation)\(([^,)]*)/g);
  return [...lookups].flatMap(([, key = ""]) => [...key.matchAll(/"([^"]+)"/g)].map(([, name = ""]) => name));
}

test("every text that the code asks for is there in English", () => {
  const texts = Object.assign({}, BuiltInTranslations.en_GB, ...Object.values(englishTexts));
  const used = Object.entries(code).flatMap(([file, source]) => keysIn(source).map((key) => ({ file, key })));
  expect(used.length).toBeGreaterThan(3);
  expect(used.filter(({ key }) => !texts[key])).toEqual([]);
});

test("no text is written down twice", () => {
  const files = Object.entries(englishTexts).flatMap(([file, texts]) =>
    Object.keys(texts).map((key) => ({ file, key })),
  );
  const seen = new Set<string>();
  expect(files.filter(({ key }) => seen.size === seen.add(key).size)).toEqual([]);
});
