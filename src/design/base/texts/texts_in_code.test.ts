import { expect, test } from "vitest";
import { BuiltInTranslations, type TranslationTables } from "#/toolkit/built_in_translations";
import french from "#/toolkit/own_texts.fr_FR.json";
import sentTexts from "#standin/sent_texts.txt?raw";

const code = import.meta.glob<string>(["/src/**/*.{ts,tsx}", "!/src/**/*.test.{ts,tsx}"], {
  query: "?raw",
  import: "default",
  eager: true,
});
/** What the airline sends. */
const sent = import.meta.glob<Record<string, string>>("/standin/**/*.{en_GB,fr_FR}*.json", {
  import: "default",
  eager: true,
});
/** The texts that the app has of its own, but that not every start needs. */
const laterBuiltIn = import.meta.glob<TranslationTables>("/src/**/*_built_in_texts.ts", {
  import: "default",
  eager: true,
});
const own = Object.entries(laterBuiltIn).flatMap(([file, tables]) =>
  Object.entries(tables).map(([locale, table]) => [`${file}.${locale}.`, table] as const),
);
const texts: Record<string, Readonly<Record<string, string>>> = { ...sent, ...Object.fromEntries(own) };
const written = Object.entries(texts).flatMap(([file, table]) =>
  Object.keys(table).map((key) => ({ file, key })),
);
const english = written.filter(({ file }) => file.includes(".en_GB."));

/**
 * All keys in the first argument of a look-up, also those of `translate(way === "out" ? "outbound" : "inbound")`. Keys that are
 * put together can't be told.
 */
function keysIn(source: string): string[] {
  const lookups = source.matchAll(/\b(?:translate\w*|hasTranslation)\((?!\s*`)([^,)]*)/g);
  return [...lookups].flatMap(([, key = ""]) =>
    [...key.replace(/=== "\w*"/g, "").matchAll(/"([^"]+)"/g)].map(([, name = ""]) => name),
  );
}

test("every text that the code asks for is there in English", () => {
  const known = new Set([...Object.keys(BuiltInTranslations.en_GB ?? {}), ...english.map(({ key }) => key)]);
  const used = Object.entries(code).flatMap(([file, source]) => keysIn(source).map((key) => ({ file, key })));
  expect(used.length).toBeGreaterThan(3);
  expect(used.filter(({ key }) => !known.has(key))).toEqual([]);
});

test("the stand-in sends only what a real airline does", () => {
  const known = new Set(sentTexts.split("\n"));
  const others = Object.values(sent).flatMap((table) => Object.keys(table).filter((key) => !known.has(key)));
  expect(
    others,
    "No airline sends a text that you make up. It belongs in a file that ends in _built_in_texts.ts, or people would read its bare key. If the airline does send it, add its key to standin/sent_texts.txt.",
  ).toEqual([]);
});

test("no text is written down twice", () => {
  const seen = new Set<string>();
  const layerOf = (file: string) =>
    file.startsWith("/src/") ? "built_in" : file.endsWith(".booking.json") ? "booking" : "app";
  const isKnown = (name: string) => seen.size === seen.add(name).size;
  expect(english.filter(({ file, key }) => isKnown(`${layerOf(file)} ${key}`))).toEqual([]);
});

/** The values, links and tags of a text, which the code fills in by their names. */
const placeholdersOf = (text = "") =>
  [...new Set(text.match(/(?<!\w)@\w+|\{\w+\}|#\w+\/>/g))].sort().join(" ");

test("each text is there in both languages with the same placeholders, in files of the same name", () => {
  const differs = ({ file, key }: { file: string; key: string }) => {
    const other = texts[file.replace(/en_GB|fr_FR/, (locale) => (locale === "en_GB" ? "fr_FR" : "en_GB"))];
    const text = texts[file]?.[key];
    // An empty text leaves its line out, in both languages.
    return !other?.[key] !== !text || placeholdersOf(other?.[key]) !== placeholdersOf(text);
  };
  expect(written.filter(differs)).toEqual([]);
});

const frenchLines = Object.entries(texts)
  .filter(([file]) => file.includes("fr_FR"))
  .flatMap(([, table]) => Object.values(table));

test("in French, no line begins with a sign that belongs to the word before", () => {
  expect(frenchLines.filter((text) => / [?:;!»%]|« /.test(text))).toEqual([]);
});

test('in French, no name stands behind a word that it would change, as in "de Ada" and "de Le Caire"', () => {
  const names = /\b(de|que) [@{](name|from|to|city|location)\b/;
  expect(frenchLines.filter((text) => names.test(text))).toEqual([]);
});

/** Files that developers alone see, or try out. */
const forDevelopers = /(_gallery|_example|\/testing)\.tsx?$|\/(gallery|debug|developer|geofences)\//;
const forPeople = Object.entries(code).filter(([file]) => !forDevelopers.test(file));

test("what the code says itself is there in French, too", () => {
  const own = forPeople.flatMap(([, source]) =>
    [...source.matchAll(/ownText`((?:\$\{(?:[^{}]|\{[^{}]*\})*\}|[^`$])*)`/g)].map(([, text = ""]) => {
      let place = 0;
      return text.replace(/\$\{(?:[^{}]|\{[^{}]*\})*\}/g, () => `{${++place}}`);
    }),
  );
  expect(Object.keys(french).sort()).toEqual([...new Set(own)].sort());
});

test("nothing that people read or hear is written into a page in English alone", () => {
  const written = [
    // Controls of a page's own translate keys that they are given as labels. The ones named in this pattern don't.
    /<(?:TapArea|AppSvgIcon|AppImage|button|img|input)\s[^<>]*?\b(?:aria-label|label|alt)="([^"]+)"/g,
    /\s(?:aria-label|alt|title|hint|placeholder|summary|text|\w*[lL]abel)=(?:"([^"]*[A-Z ][^"]*)"|\{`([^`]+)`\})/g,
    /\sname=(?:"([A-Z][^"]*)"|\{`([A-Z][^`]*)`\})/g,
    /<\/?[a-z]\w*(?: [^<>]*)?>\s*([A-Za-z][^<>{}=;]*?)\s*<\//g,
  ];
  const values = /\$\{(?:[^{}]|\{[^{}]*\})*\}|@\w+|#\w+|^[a-z]+_\$.*/g;
  const isEnglish = (text: string) => text !== "Talvora" && /[A-Za-z]{2}/.test(text.replace(values, ""));
  const found = forPeople.flatMap(([file, source]) =>
    written
      .flatMap((pattern) => [...source.matchAll(pattern)].map(([, text = "", template = text]) => template))
      .filter(isEnglish)
      .map((text) => `${file}: ${text}`),
  );
  expect(found).toEqual([]);
});
