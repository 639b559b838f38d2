import { beforeEach, expect, test } from "vitest";
import { AppInfo } from "#/core/app_info";
import { saveAccessControl } from "#/core/config/access_control";
import { readLocalString } from "#/core/store/local_settings";
import { firstMenuLabels, markMenuLabelsSeen, menuItemLabels } from "./menu_labels";

const now = new Date("2026-05-01T12:00");
const may = { start: "2026-05-01", end: "2026-05-01T12:00" };
const from = (androidBuild: string) => ({ from: { androidBuild } });
const versions = (first: string, last: string) => ({
  from: { androidVersion: first },
  to: { androidVersion: last },
});

const configure = (...labels: object[]) =>
  saveAccessControl({
    aside: {
      status: Object.fromEntries(
        labels.map((label, place) => [`label ${place}`, { label: "New", ...label }]),
      ),
    },
  });

beforeEach(async () => {
  AppInfo.version = "4.11.3";
  AppInfo.buildNumber = "120";
});

test.each([
  ["until its last second", { date: may, displayVersion: from("120") }, true],
  ["after it", { date: { ...may, end: "2026-05-01T11:59:59" }, displayVersion: from("1") }, false],
  [
    "before its first day",
    { date: { start: "2026-05-02", end: "2026-06-01" }, displayVersion: from("1") },
    false,
  ],
  ["without dates", { displayVersion: from("1") }, false],
  ["with a date that is none", { date: { ...may, start: "soon" }, displayVersion: from("1") }, false],
  ["without versions", { date: may }, false],
  ["before its build", { date: may, displayVersion: from("121") }, false],
  ["in its versions", { date: may, displayVersion: versions("4.10", "4.12") }, true],
  ["after its versions", { date: may, displayVersion: versions("4.10", "4.11") }, false],
  ["with a version that is none", { date: may, displayVersion: versions("next", "4.12") }, false],
])("a label %s", async (_, label, isShown) => {
  await configure(label, { date: may, displayVersion: from("1"), label: "Always" });
  expect(menuItemLabels("status", now)).toEqual(isShown ? ["New", "Always"] : ["Always"]);
  expect(firstMenuLabels([{}, { id: "other" }, { id: "status" }], now)).toContain("Always");
});

test.each([
  ["the same", from("100"), from("100"), false],
  ["a later build", from("100"), from("110"), true],
  ["the same versions", versions("4.10", "4.12"), versions("4.11", "4.12"), false],
  ["later versions, seen without an end", { from: { androidVersion: "4.10" } }, versions("4.11", "5"), true],
])("a label that people have seen comes back with %s: %#", async (_, seen, configured, isShown) => {
  await configure({ date: may, displayVersion: seen });
  expect(menuItemLabels("status", now)).toEqual(["New"]);
  await markMenuLabelsSeen("status");
  expect(menuItemLabels("status", now)).toEqual([]);
  await configure({ date: may, displayVersion: configured });
  expect(menuItemLabels("status", now)).toEqual(isShown ? ["New"] : []);
});

test("the phone keeps the versions of all labels that were seen", async () => {
  await configure({ date: may, displayVersion: from("100") }, { date: may });
  await markMenuLabelsSeen("status");
  const bounds = { androidBuild: "100", androidVersion: null, iosBuild: null, iosVersion: null };
  expect(JSON.parse(readLocalString("ac_device_property") ?? "")).toEqual({
    aside: { status: { "label 0": { displayVersion: { from: bounds } } } },
  });
});
