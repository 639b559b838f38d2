import * as v from "valibot";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { storedCountries } from "#/core/config/countries";
import { emptyPhone, fillPhone } from "./full_phone_example";
import { lastingEntry } from "./lasting_entry";
import { loadLocalSettings } from "./local_settings";

const notes = lastingEntry("notes", v.array(v.string()));
const nextRun = loadLocalSettings;
const countries = { Countries: Array.from({ length: 50 }, () => ({ Code: "GB", Name: "United Kingdom" })) };

beforeEach(async () => {
  localStorage.clear();
  await nextRun();
  vi.spyOn(window, "reportError").mockImplementation(() => {});
});
afterEach(emptyPhone);

test("what has to last is there after the app's end, encrypted, though the web view stores nothing any more", async () => {
  vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(() => {
    throw new DOMException("The phone is full", "QuotaExceededError");
  });
  await notes.write(["Marsh"]);
  await nextRun();
  expect(await notes.read()).toEqual(["Marsh"]);
  expect(JSON.stringify(localStorage)).not.toContain("Marsh");
});

test("on a phone that is full to the last letter, lists that are fetched again make room for it", async () => {
  await storedCountries.write(countries);
  fillPhone();
  await notes.write(["Marsh"]);
  // Pages go on with the lists that had to make room.
  expect(storedCountries.read()?.Countries).toHaveLength(50);
  await nextRun();
  expect(await notes.read()).toEqual(["Marsh"]);
  expect(storedCountries.isStored()).toBe(false);
});

test("where nothing makes room, whoever writes hears so, and what was there before holds", async () => {
  await notes.write(["Marsh"]);
  fillPhone();
  await expect(notes.write(["Marsh", "Miller"])).rejects.toThrow("full");
  expect(await notes.read()).toEqual(["Marsh"]);
  await nextRun();
  expect(await notes.read()).toEqual(["Marsh"]);
  await notes.remove();
  await nextRun();
  expect(await notes.read()).toBeUndefined();
});
