import { expect, test, vi } from "vitest";
import {
  hasLocalKey,
  loadLocalSettings,
  readLocalFlag,
  readLocalString,
  readLocalStringList,
  removeLocalKey,
  writeLocalBool,
  writeLocalString,
  writeLocalStringList,
} from "./local_settings";

const restart = loadLocalSettings;

const readAll = (key: string) => [
  hasLocalKey(key),
  readLocalString(key),
  readLocalFlag(key),
  readLocalStringList(key),
];

test("before the store is loaded there is nothing to read, and writing fails", async () => {
  const another = "/src/core/store/local_settings.ts?unloaded";
  const unloaded: typeof import("./local_settings") = await import(/* @vite-ignore */ another);
  expect([unloaded.hasLocalKey("app_language"), unloaded.readLocalString("app_language")]).toEqual([
    false,
    undefined,
  ]);
  await expect(unloaded.writeLocalString("app_language", "en-GB")).rejects.toThrow("loaded");
  await unloaded.loadLocalSettings();
  expect(unloaded.hasLocalKey("app_language")).toBe(false);
});

test("each value is there at once and after a restart, as the kind it was written as", async () => {
  await restart();
  const written = [
    writeLocalString("app_language", "true"),
    writeLocalBool("first_launch", false),
    writeLocalStringList("device_quick_menu", ["a,b", '"c"']),
    writeLocalString("mix", "old"),
    writeLocalString("mix", "{}"),
    writeLocalBool("biometric_enabled", true),
    removeLocalKey("biometric_enabled"),
  ];
  const values = () =>
    ["app_language", "first_launch", "device_quick_menu", "mix", "biometric_enabled"].map(readAll);
  const expected = [
    [true, "true", undefined, undefined],
    [true, undefined, false, undefined],
    [true, undefined, undefined, ["a,b", '"c"']],
    [true, "{}", undefined, undefined],
    [false, undefined, undefined, undefined],
  ];
  expect(values()).toEqual(expected);
  expect(new Set(await Promise.all(written))).toEqual(new Set([true]));
  await restart();
  expect(values()).toEqual(expected);
});

test("a write that finds the storage full says so, is reported, and holds until the app ends", async () => {
  const report = vi.spyOn(window, "reportError").mockImplementation(() => {});
  await restart();
  await writeLocalString("translation", "{}");
  const tooMuch = "x".repeat(6_000_000);
  expect(await writeLocalString("translation", tooMuch)).toBe(false);
  expect(report).toHaveBeenCalledOnce();
  expect(readLocalString("translation")).toBe(tooMuch);
  expect(await writeLocalString("countries", "{}")).toBe(true);
  await restart();
  expect(readLocalString("translation")).toBe("{}");
});
