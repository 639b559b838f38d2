import { expect, test, vi } from "vitest";
import { AppInfo } from "#/core/app_info";
import { parseRecord } from "#/core/http/decoding";
import { AppConfigProvider } from "./app_config_provider";
import { isVersionAtLeast } from "./display_rules";
import { addDuration, isRecent } from "./durations";
import { isFlexiUpdateDue, recordFlexiUpdatePostponed } from "./flexi_update";
import { FormDataConfig } from "./form_data";
import { MainConfig } from "./main_config";
import { maintenanceActive, scheduleMaintenanceWindow } from "./maintenance";
import { versionConditionsApply } from "./version_conditions";

Object.assign(AppInfo, { version: "2.4.0", buildNumber: "77" });

test.each([
  ["1.2.0", "1.2", true],
  ["1.2", "1.2.0", false],
  ["1.10", "1.9", true],
  ["1.02", "1.2", false],
  ["1.2", "1.2", true],
])("version %s is at least %s: %s", (version, other, expected) => {
  expect(isVersionAtLeast(version, other)).toBe(expected);
});

test.each([
  [undefined, false],
  [{}, false],
  [{ includeAllVersion: true }, true],
  [{ includeAllVersion: true, exceptVersions: [{ androidBuild: "77" }] }, false],
  [{ exceptVersions: [{ androidBuild: "77" }] }, true],
  [{ exceptVersions: [{ androidVersion: "2.4" }] }, false],
])("conditions %j apply: %s", (conditions, expected) => {
  expect(versionConditionsApply(conditions)).toBe(expected);
});

test("a wrong exception updates nobody by force, and a wrong rule costs only itself", () => {
  const conditions = {
    includeAllVersion: true,
    exceptVersions: [{ androidBuild: 77 }, { androidBuild: "1" }],
  };
  const everywhere = { includeAllVersion: true };
  const config = parseRecord(MainConfig, {
    forceUpgrade: { conditions },
    griefMode: { conditions: everywhere },
    refreshApiConfig: [
      { id: "country", duration: "soon", conditions: everywhere },
      { id: "form_data", duration: "", conditions: everywhere },
    ],
  });
  expect(versionConditionsApply(config.forceUpgrade?.conditions)).toBe(false);
  expect(versionConditionsApply(config.griefMode?.conditions)).toBe(true);
  expect(config.refreshApiConfig?.map(({ id }) => id)).toEqual(["form_data"]);
});

test("a wrong list of states costs only its country", () => {
  const titles = { title: ["MR"], titleMale: ["MR"], titleFemale: [] };
  const states = [{ stateName: "Ohio", stateCode: "OH" }];
  const { stateCodes } = parseRecord(FormDataConfig, { ...titles, stateCodes: { US: states, CA: "busy" } });
  expect(stateCodes).toEqual({ US: states, CA: [] });
});

test.each([
  ["2025-01-31T10:00:00", "P1M", "2025-02-28T10:00:00"],
  ["2024-02-29T10:00:00", "P1Y", "2025-02-28T10:00:00"],
  ["2025-01-01T00:00:00", "P1W2DT3H4M5S", "2025-01-10T03:04:05"],
])("%s and %s is %s", (time, duration, expected) => {
  expect(addDuration(new Date(time), duration)).toEqual(new Date(expected));
});

test("what was noted while the clock was ahead isn't recent", () => {
  const ago = (days: number) => new Date(Date.now() - days * 86_400_000);
  expect([2, 0.5, -300].map((days) => isRecent(ago(days), "P1D"))).toEqual([false, true, false]);
});

test.each(["", "P", "PT", "1D", "P1H"])("'%s' is no duration", (text) => {
  expect(() => addDuration(new Date(), text)).toThrow("no duration");
});

test("a maintenance window ends at its new time, however far away it was", () => {
  vi.useFakeTimers();
  const day = 24 * 3600 * 1000;
  const schedule = (from: number, to: number) =>
    scheduleMaintenanceWindow({
      from: new Date(Date.now() + from).toISOString(),
      to: new Date(Date.now() + to).toISOString(),
      conditions: { includeAllVersion: true },
    });
  schedule(40 * day, 41 * day);
  vi.advanceTimersByTime(39 * day);
  expect(maintenanceActive()).toBe(false);
  vi.advanceTimersByTime(1.5 * day);
  expect(maintenanceActive()).toBe(true);
  schedule(-1000, 2 * day);
  vi.advanceTimersByTime(day);
  expect(maintenanceActive()).toBe(true);
  vi.advanceTimersByTime(day);
  expect(maintenanceActive()).toBe(false);
  schedule(-1000, day);
  scheduleMaintenanceWindow(undefined);
  expect(maintenanceActive()).toBe(false);
});

test("people can put an update off a few times, once a day, in each version", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  AppConfigProvider.currentMainConfig = { flexiUpgrade: { duration: "P1D", count: 2 } };
  const laterTomorrow = async () => {
    await recordFlexiUpdatePostponed();
    const again = isFlexiUpdateDue();
    vi.setSystemTime(Date.now() + 25 * 3600 * 1000);
    return again;
  };
  expect(isFlexiUpdateDue()).toBe(true);
  expect(await laterTomorrow()).toBe(false);
  expect(isFlexiUpdateDue()).toBe(true);
  expect(await laterTomorrow()).toBe(false);
  expect(isFlexiUpdateDue()).toBe(false);
  AppInfo.version = "2.5.0";
  expect(isFlexiUpdateDue()).toBe(true);
});
