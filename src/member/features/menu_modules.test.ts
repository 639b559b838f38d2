import { autorun } from "mobx";
import { afterEach, beforeEach, expect, test } from "vitest";
import { AppInfo } from "#/core/app_info";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { saveAccessControl } from "#/core/config/access_control";
import { SessionManager } from "#/member/session/session_manager";
import { buildQuickMenuModules } from "./menu_modules";

const modules = {
  status: {
    id: "another",
    icon: "never_used",
    label: "Status",
    icons: { home: "hm_flight_status.svg", side: "sm_flight_status.svg" },
    navigate: "/flight_status",
  },
  web: { label: "Site", icons: "https://talvora.example/site.svg", navigateForemost: "/webview" },
  gold: { label: "Gold" },
  later: { label: "Later" },
  broken: { label: "Broken", navigate: ["/home"] },
};
const conditions = {
  gold: { displayAtTier: ["GOLD"] },
  later: { displayVersion: [{ from: { androidBuild: "121" } }] },
};
const all = {
  label: "All",
  moduleIds: ["status", "gold", "later", "broken", 5, "nobody", "toString", "web"],
};
const template = {
  profileMapped: { GOLD: "best" },
  SILV: { menuGroups: { all, empty: {}, damaged: "all" } },
  best: { menuGroups: { all } },
};

beforeEach(async () => {
  SessionManager.profile = { lastName: "Vidal", ffTier: "SILV" };
  AppInfo.buildNumber = "120";
});
afterEach(() => SessionManager.forget());

const idsOf = () =>
  Object.fromEntries(
    buildQuickMenuModules("menuGroups", "side").map((module) => [
      module.key,
      module.modules.map(({ id }) => id),
    ]),
  );

test("an open menu follows the configuration and the tier, and does without what can't be read", async () => {
  await saveAccessControl({ modules, conditions, template });
  const seen: unknown[] = [];
  const stop = autorun(() => seen.push(idsOf()));
  SessionManager.profile = { lastName: "Ashworth", ffTier: "GOLD" };
  await saveAccessControl({ modules: { web: modules.web }, conditions, template });
  stop();
  expect(seen).toEqual([
    { all: ["status", "web"], empty: [] },
    { all: ["status", "gold", "web"] },
    { all: ["web"] },
  ]);
});

test("entries have the title and the picture of their page", async () => {
  await saveAccessControl({ modules, conditions, template });
  const [side, home] = (["side", "home"] as const).map(
    (page) => buildQuickMenuModules("menuGroups", page)[0],
  );
  expect(side).toEqual({
    key: "all",
    title: "All",
    groupId: "menuGroups",
    modules: [
      {
        id: "status",
        title: "Status",
        icon: resolveResourcePath("sm_flight_status.svg"),
        navigate: "/flight_status",
      },
      { id: "web", title: "Site", icon: "https://talvora.example/site.svg", navigateForemost: "/webview" },
    ],
  });
  expect(home?.modules[0]?.icon).toBe(resolveResourcePath("hm_flight_status.svg"));
});

test.each([
  ["nothing at all", {}],
  ["a list for a template", { modules, template: [] }],
  ["a text for groups", { modules, template: { SILV: { menuGroups: "all" } } }],
  ["a list of entries", { modules: [1], template: { SILV: { menuGroups: { all: { moduleIds: ["0"] } } } } }],
])("a configuration with %s has no entries", async (_, configuration) => {
  await saveAccessControl(configuration);
  expect(buildQuickMenuModules("menuGroups", "side").flatMap((module) => module.modules)).toEqual([]);
});
