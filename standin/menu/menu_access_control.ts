import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";
import { menuEntries } from "./menu_entries";
import { menuSwitches } from "./menu_switches";

type Groups = Readonly<Record<string, readonly string[]>>;

const travel = {
  plan: ["book_flight", "flight_schedule", "promotions", "hotels", "cars"],
  trips: [
    "my_trips",
    "check_in",
    "boarding_pass",
    "flight_status",
    "manage_booking",
    "fix_plan",
    "baggage",
    "lounges",
  ],
};
const help = {
  help: [
    "notifications",
    "contact_pelora",
    "voucher_help",
    "app_feedback",
    "conditions",
    "travel_guide",
    "next_version",
    "an_entry_that_nobody_knows",
  ],
};
const account = [
  "profile",
  "personal_information",
  "contact_information",
  "my_travellers",
  "travel_preferences",
  "consents",
  "claim_missing_points",
  "account_settings",
  "delete_account",
];
const points = [
  "transactions",
  "points_services",
  "points_services_history",
  "zq_voucher",
  "my_vouchers",
  "nominees",
  "points_pool",
  "companion",
  "invite_earn",
];

const guestMenus = menus(
  {
    quick: ["flight_status", "boarding_pass", "baggage"],
    flying: ["flight_status", "boarding_pass", "baggage", "check_in", "lounges"],
    planning: ["book_flight", "flight_schedule", "promotions", "zq_voucher", "voucher_help"],
  },
  // The form to write to Pelora asks for no address: only members get an answer.
  { ...travel, help: help.help.filter((entry) => entry !== "contact_pelora") },
);
const memberShortcuts = {
  quick: ["flight_status", "boarding_pass", "zq_voucher"],
  flying: ["flight_status", "boarding_pass", "check_in", "baggage", "lounges", "book_flight"],
  points: ["zq_voucher", "points_services", "transactions", "my_travellers", "promotions"],
};
const loginMenus = menus(memberShortcuts, { ...travel, my_account: account, points, ...help });
const tierMenus = menus(memberShortcuts, {
  ...travel,
  my_account: account,
  // The conditions of the gold desk say for whom it is.
  points: [...points, "gold_desk"],
  ...help,
});

function menus(quickGroups: Groups, menuGroups: Groups) {
  const groupsOf = (groups: Groups) =>
    Object.fromEntries(
      Object.entries(groups).map(([id, moduleIds]) => [id, { label: `menu_group_${id}`, moduleIds }]),
    );
  return {
    quickGroups: groupsOf(quickGroups),
    menuGroups: groupsOf(menuGroups),
    menuSocialGroups: { social: { moduleIds: ["photos", "videos", "newsletter"] } },
  };
}

/** More entries than any menu has by now. */
const manyEntries: ReturnType<typeof menuEntries> = Object.fromEntries(
  Array.from({ length: 60 }, (_, place) => [
    `page_${place}`,
    { label: "flight_status_title", icon: "rules", navigate: "/flight_status" },
  ]),
);
const many = { label: "menu_group_help", moduleIds: Object.keys(manyEntries) };

/** The shortcuts of the home page and the side menu. */
export default (call: Call) => {
  const { menus } = call.memory(menuSwitches);
  if (menus === "empty") return {};
  const isLong = menus === "sixty more entries";
  const everyBuild = { displayVersion: { from: { androidBuild: "1" }, to: {} } };
  return {
    modules: Object.fromEntries(
      Object.entries({ ...menuEntries(call), ...(isLong && manyEntries) }).map(
        ([id, { icon, hasHomeIcon, ...entry }]) => [
          id,
          {
            label: `menu_${id}`,
            ...entry,
            icons: hasHomeIcon ? { home: `hm_${icon}.svg`, side: `sm_${icon}.svg` } : `sm_${icon}.svg`,
          },
        ],
      ),
    ),
    conditions: {
      gold_desk: { displayAtTier: ["GOLD"] },
      next_version: { displayVersion: [{ from: { androidBuild: "1000" } }] },
    },
    template: {
      guest: isLong ? { ...guestMenus, menuGroups: { ...guestMenus.menuGroups, many } } : guestMenus,
      login: loginMenus,
      blue: tierMenus,
      silver: tierMenus,
      gold: tierMenus,
      platinum: tierMenus,
    },
    aside: labels(call, menus === "a new label"),
    ...(menus === "boarding passes under maintenance" && { maintenance: { boarding_pass: everyBuild } }),
  };
};

/** The labels of entries. They are due now, and go once their entry has been opened. */
function labels(call: Call, hasMore: boolean): object {
  const say = inLanguageOf(call);
  const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
  const date = { start: inDays(-30), end: inDays(30) };
  const displayVersion = { from: { androidVersion: "0.9" }, to: { androidVersion: "9.9" } };
  const label = (label: string) => ({ label, date, displayVersion });
  return {
    lounges: { new: label(say(["New", "Nouveau"])) },
    invite_earn: { new: label(say(["New", "Nouveau"])) },
    ...(hasMore && { flight_status: { gates: label(say(["Now with gates", "Avec les portes"])) } }),
  };
}
