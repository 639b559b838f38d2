import { beforeEach, expect, test, vi } from "vitest";
import { inDatabase } from "#/platform/box_store_database";
import { provideStoreKeys, readStoreKeys } from "#/platform/secure_key";
import { finishQuietWork } from "#/toolkit/quiet_work";
import {
  deleteSecureValue,
  openEncryptedBox,
  readSecureValue,
  readSecureValueToChange,
  readStoreEncryptionKey,
  secureStoreContainsKey,
  writeSecureValue,
} from "./secure_store";
import { decryptStoredValue, encryptStoredValue } from "./stored_value";

const bytesOf = (stored = "") =>
  Uint8Array.from(atob(stored.replaceAll("-", "+").replaceAll("_", "/")), (character) =>
    character.charCodeAt(0),
  );
const textOf = (bytes: Uint8Array) => {
  let characters = "";
  for (const byte of bytes) characters += String.fromCharCode(byte);
  return btoa(characters).replaceAll("+", "-").replaceAll("/", "_");
};

beforeEach(async () => {
  await inDatabase("boxes", "readwrite", (boxes) => boxes.clear());
  await provideStoreKeys();
});

test("tabs that start together end up with the same key, which nobody can read", async () => {
  await inDatabase("keys", "readwrite", (keys) => keys.clear());
  const keys = await Promise.all(
    [1, 2, 3].map(async () => {
      await provideStoreKeys();
      return readStoreKeys();
    }),
  );
  const iv = new Uint8Array(12);
  const encrypted = await Promise.all(
    keys.map(async (key) => crypto.subtle.encrypt({ name: "AES-GCM", iv }, key?.values as CryptoKey, iv)),
  );
  expect(new Set(encrypted.map((bytes) => textOf(new Uint8Array(bytes)))).size).toBe(1);
  await expect(crypto.subtle.exportKey("raw", keys[0]?.values as CryptoKey)).rejects.toThrow();
});

test("values are found again by box and key, and neither they nor their keys lie in the clear", async () => {
  expect(await readSecureValue("incomplete_pnr_info", "ABC123__MILLER")).toBeUndefined();
  await writeSecureValue("incomplete_pnr_info", "ABC123__MILLER", '{"pnr":"ABC123"}');
  await writeSecureValue("profiles", "travellers", "");
  expect(await readSecureValue("incomplete_pnr_info", "ABC123__MILLER")).toBe('{"pnr":"ABC123"}');
  expect(await readSecureValue("profiles", "travellers")).toBe("");
  expect(await secureStoreContainsKey("profiles", "ABC123__MILLER")).toBe(false);

  const places = await inDatabase("boxes", "readonly", (boxes) => boxes.getAllKeys());
  const texts = await inDatabase("boxes", "readonly", (boxes) => boxes.getAll());
  const kept = [
    places
      .flat()
      .map((part) => (typeof part === "string" ? part : new TextDecoder().decode(part as ArrayBuffer))),
    texts,
  ];
  expect(texts).toHaveLength(2);
  expect(kept.flat().join()).not.toMatch(/MILLER|ABC123|travellers/);

  const box = await openEncryptedBox("incomplete_pnr_info");
  const key = await readStoreEncryptionKey();
  expect(await Promise.all((await box.readAll()).map((text) => decryptStoredValue(key, text)))).toEqual([
    '{"pnr":"ABC123"}',
  ]);
});

test("a deletion also ends a large value that is still being encrypted", async () => {
  const written = writeSecureValue("token", "authData", "x".repeat(300_000));
  await deleteSecureValue("token", "authData");
  await written;
  expect(await readSecureValue("token", "authData")).toBeUndefined();
});

test("when the worker for large values can't start, whoever changes one hears it, and finds it whole later", async () => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  const passes = "x".repeat(300_000);
  await writeSecureValue("trips", "boarding_pass", passes);
  const { Worker: Working } = window;
  class Broken extends Working {
    constructor() {
      super("/no-such-script.js");
    }
  }
  vi.stubGlobal("Worker", Broken);
  const answer = await readSecureValueToChange("trips", "boarding_pass").catch((failure) => failure);
  vi.unstubAllGlobals();
  expect(answer).toBeInstanceOf(Error);
  expect((await readSecureValueToChange("trips", "boarding_pass")) === passes).toBe(true);
  const box = await openEncryptedBox("trips");
  const stored = bytesOf(await box.read("boarding_pass"));
  stored[stored.length - 1] = (stored.at(-1) as number) ^ 1;
  await box.write("boarding_pass", textOf(stored));
  expect(await readSecureValueToChange("trips", "boarding_pass")).toBeUndefined();
});

test("a damaged value is missing and logged, without the name in its key; others stay", async () => {
  finishQuietWork();
  const log = vi.spyOn(console, "debug").mockImplementation(() => {});
  await writeSecureValue("trips", "ABC123__MILLER", "damaged");
  await writeSecureValue("trips", "bookings", "whole");
  const box = await openEncryptedBox("trips");
  const stored = bytesOf(await box.read("ABC123__MILLER"));
  stored[stored.length - 1] = (stored.at(-1) as number) ^ 1;
  await box.write("ABC123__MILLER", textOf(stored));
  expect(await readSecureValue("trips", "ABC123__MILLER")).toBeUndefined();
  finishQuietWork();
  expect(log.mock.calls.join()).toMatch(/^Decryption failed for a booking in trips: /);
  expect(await readSecureValue("trips", "bookings")).toBe("whole");
});

const LAYOUTS: [name: string, text: string, bytes: number][] = [
  ["a short text", "Zoë ✈", 12 + 8 + 16],
  ["the largest on the page", "x".repeat(102_400), 12 + 102_400 + 16],
  ["the largest whole one", "x".repeat(1_048_576), 1_048_604],
  ["the smallest in pieces", "x".repeat(1_048_577), 12 + 1_048_577 + 5 * 16],
  ["characters cut by the pieces", "\uFEFF€".repeat(200_000), 12 + 1_200_000 + 5 * 16],
];

test.for(LAYOUTS)("%s comes back from its exact layout", async ([, text, bytes]) => {
  const key = await readStoreEncryptionKey();
  const stored = await encryptStoredValue(key, text);
  expect(bytesOf(stored)).toHaveLength(bytes);
  expect((await decryptStoredValue(key, stored)) === text).toBe(true);
  const again = bytesOf(await encryptStoredValue(key, text));
  expect(again.slice(0, 12)).not.toEqual(bytesOf(stored).slice(0, 12));
});

test("no two pieces share a nonce, and values of earlier versions, whose pieces did, are still read", async () => {
  const key = await readStoreEncryptionKey();
  const PIECE = 262_144;
  const clear = new Uint8Array(5 * PIECE).fill(120);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const earlier = new Uint8Array(12 + 5 * (PIECE + 16));
  earlier.set(iv);
  for (let piece = 0; piece < 5; piece++) {
    const sealed = await crypto.subtle.encrypt({ name: "AES-GCM", iv }, key, clear.subarray(0, PIECE));
    earlier.set(new Uint8Array(sealed), 12 + piece * (PIECE + 16));
  }
  expect((await decryptStoredValue(key, textOf(earlier))) === "x".repeat(5 * PIECE)).toBe(true);

  const now = bytesOf(await encryptStoredValue(key, "x".repeat(5 * PIECE)));
  const starts = [0, 1, 2, 3, 4].map((piece) =>
    now
      .slice(12 + piece * (PIECE + 16))
      .slice(0, 16)
      .join(),
  );
  expect(new Set(starts).size).toBe(5);
});

test("without its key the store reads nothing and writes fail, and no new key is made", async () => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  await writeSecureValue("profiles", "main", "{}");
  await inDatabase("keys", "readwrite", (keys) => keys.clear());
  expect(await readSecureValue("profiles", "main")).toBeUndefined();
  await expect(writeSecureValue("profiles", "main", "{}")).rejects.toThrow("Encryption key not found");
  // Without a key, nobody could empty the phone for the next test.
  await provideStoreKeys();
});
