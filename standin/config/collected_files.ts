import type { Call } from "../core/call";

type Table = Readonly<Record<string, string>>;

const texts = import.meta.glob<Table>("../**/*.{en_GB,fr_FR}.json", { eager: true, import: "default" });
/** A section that follows a browser's switches is made for each call. */
type Section = object | ((call: Call) => object);

const sections = import.meta.glob<Section>("../**/*_access_control.ts", { eager: true, import: "default" });

/** The texts of all features by locale, each from files such as "trips.en_GB.json". */
export const allTexts: Readonly<Record<string, Table>> = collectTexts();

function collectTexts(): Record<string, Record<string, string>> {
  const tables: Record<string, Record<string, string>> = {};
  for (const [file, table] of Object.entries(texts)) {
    const locale = file.split(".").at(-2) as string;
    tables[locale] = Object.assign(tables[locale] ?? {}, table);
  }
  return tables;
}

/** What each feature wants in the access control, put together. */
export const accessControl = (call: Call): object =>
  Object.values(sections)
    .map((section) => (typeof section === "function" ? section(call) : section))
    .reduce(merge, {});

/** Puts two objects together: lists of the same name are joined, objects merged. */
export function merge(one: object, other: object): object {
  const joined: Record<string, unknown> = { ...one };
  for (const [key, value] of Object.entries(other)) {
    const before = joined[key];
    if (Array.isArray(before) && Array.isArray(value)) joined[key] = [...before, ...value];
    else if (isObject(before) && isObject(value)) joined[key] = merge(before, value);
    else joined[key] = value;
  }
  return joined;
}

const isObject = (value: unknown): value is object =>
  typeof value === "object" && value !== null && !Array.isArray(value);
