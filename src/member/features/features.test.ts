import { autorun } from "mobx";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppInfo } from "#/core/app_info";
import { saveAccessControl } from "#/core/config/access_control";
import { SessionManager } from "#/member/session/session_manager";
import { isVersionAfter } from "./app_ranges";
import { checkInEligibleAirlines } from "./check_in_airlines";
import { isFeatureUnderMaintenance } from "./feature_maintenance";
import { getPeloraBirthdayStatus, isMemberAdult } from "./member_age";
import { evaluateMemberConditions } from "./member_conditions";
import { getMemberFeature } from "./member_feature";

const features = {
  lounge: { label: "Lounge", icons: { card: "https://talvora.example/card.svg" }, data: { seats: 4 } },
};
const template = (tier: string) => ({ profileMapped: { [tier]: "best" }, best: { featureIds: ["lounge"] } });

beforeEach(async () => {
  AppInfo.version = "5.11.3";
  AppInfo.buildNumber = "120";
});
afterEach(() => {
  SessionManager.forget();
});

test("an open page follows a new tier and a new configuration", async () => {
  const seen: (string | undefined)[] = [];
  const stop = autorun(() => seen.push(getMemberFeature("lounge")?.title));
  await saveAccessControl({ features, template: template("GOLD") });
  SessionManager.profile = { lastName: "Ashworth", ffTier: "GOLD" };
  await saveAccessControl({ features, template: template("PLAT") });
  SessionManager.profile = { lastName: "Ashworth", ffTier: "PLAT" };
  stop();
  expect(seen).toEqual([undefined, undefined, "Lounge", undefined, "Lounge"]);
  expect(getMemberFeature("lounge")).toEqual({
    id: "lounge",
    title: "Lounge",
    icon: "https://talvora.example/card.svg",
    data: { seats: 4 },
  });
});

test.each([
  ["no feature list", { features, template: { guest: {} } }],
  ["no icon of this kind", { features: { lounge: { icons: {} } }, template: template("guest") }],
  ["no template", { features }],
])("a configuration with %s switches the feature off", async (_, configuration) => {
  await saveAccessControl(configuration);
  expect(getMemberFeature("lounge")).toBeUndefined();
});

test("a wrong entry in the list of features switches no other off", async () => {
  await saveAccessControl({ features, template: { guest: { featureIds: [5, "lounge"] } } });
  expect(getMemberFeature("lounge")?.title).toBe("Lounge");
});

test("people check in with the own airline and with those that their feature names", async () => {
  expect(checkInEligibleAirlines()).toEqual(["ZQ"]);
  await saveAccessControl({
    features: {
      checkin_eligible_airlines: { label: "Check-in", data: { airlines: [{ code: "0V" }, {}, "9B"] } },
    },
    template: { guest: { featureIds: ["checkin_eligible_airlines"] } },
  });
  expect(checkInEligibleAirlines()).toEqual(["0V", "ZQ"]);
});

const from = (androidBuild: string) => ({ from: { androidBuild } });
const to = (androidBuild: string) => ({ to: { androidBuild } });

test.each([
  ["no conditions", undefined, "120", "", true],
  ["another tier", { displayAtTier: ["GOLD", "PLAT"] }, "120", "SILV", false],
  ["a guest", { displayAtTier: ["GOLD", "PLAT"] }, "120", "", true],
  ["a later range", { displayVersion: [{ ...from("100"), ...to("110") }, to("130")] }, "120", "", true],
  ["too early for the first range", { displayVersion: [from("100"), to("95")] }, "90", "", false],
  ["build numbers, not texts", { displayVersion: [from("9")] }, "10", "", true],
  ["a range of another kind", { displayVersion: [from("200"), { from: 5 }] }, "120", "", true],
  ["unreadable bounds", { displayVersion: [from("soon")] }, "10", "", true],
])("conditions: %s", (_, conditions, build, tier, shown) => {
  expect(evaluateMemberConditions(conditions, { build, tier })).toBe(shown);
});

test.each([
  ["1.10", "1.9", true],
  ["1.2.0", "1.2", true],
  ["1.2", "1.2.0", false],
  ["1.2", "1.2", false],
  ["", "1.2", false],
])("version %s after %s: %s", (version, other, expected) => {
  expect(isVersionAfter(version, other)).toBe(expected);
});

const range = (first: object, last: object) => ({ displayVersion: { from: first, to: last } });

test.each([
  ["from its build on", range({ androidBuild: "120" }, {}), true],
  ["before its build", range({ androidBuild: "121" }, {}), false],
  ["up to its build", range({}, { androidBuild: "120" }), true],
  ["within the versions", range({ androidVersion: "5.10.0" }, { androidVersion: "5.12" }), true],
  ["after the last version", range({}, { androidVersion: "5.11" }), false],
  ["in the builds, not in the versions", range({ androidBuild: "1", androidVersion: "6" }, {}), true],
  ["without bounds", range({}, {}), false],
  ["malformed", { displayVersion: "all" }, false],
])("maintenance %s", async (_, entry, expected) => {
  await saveAccessControl({ maintenance: { lounge: entry } });
  expect(isFeatureUnderMaintenance("lounge")).toBe(expected);
  expect(isFeatureUnderMaintenance("toString")).toBe(false);
});

test.each([
  ["2026-02-28", "200802290000", false, false],
  ["2026-03-01", "200802290000", true, true],
  ["2028-03-01", "200802290000", true, false],
  ["2026-07-09", "20080709", true, true],
  ["2026-07-08", "20080709", false, false],
  ["2026-07-09", "2008-07-09", false, undefined],
  ["2026-07-09", null, false, undefined],
])("on %s, somebody born on %s: adult %s, birthday %s", (today, birthDate, adult, birthday) => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(`${today}T00:30`) });
  SessionManager.profile = { birthDate };
  expect([isMemberAdult(), getPeloraBirthdayStatus("home_page_ctrl")]).toEqual([adult, birthday]);
});
