import { describe, expect, test } from "vitest";
import { page } from "vitest/browser";
import { prepareEntryRequest } from "#/booking/entry/prepare_entry_request";
import { saveAccessControl } from "#/core/config/access_control";
import type { CallOptions } from "#/core/http/base_service";
import { memberTokens } from "#/core/http/member_tokens";
import { settings } from "#/core/settings";
import { loadLocalSettings } from "#/core/store/local_settings";
import { accountRoutes } from "#/member/account/account_routes";
import { storedConsents } from "#/member/account/consents/consents_service";
import { storedInterests } from "#/member/profile/preferences/interests_service";
import { storedPreferences } from "#/member/profile/preferences/travel_preferences_service";
import { choose, startAs } from "#/member/profile/testing";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { MemberSession, SessionManager } from "#/member/session/session_manager";
import { updateSavedTraveller } from "#/member/travellers/travellers_service";
import { appNavigator } from "#/toolkit/navigator";
import { PanelEntry } from "#/toolkit/stack_entry";
import { arrivedAt, button } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import account from "#standin/account/account.en_GB.json";
import { desk } from "#standin/core/desk_client";
import alerts from "#standin/design/alerts.en_GB.json";
import { firstMembers } from "#standin/member/first_members";
import travellers from "#standin/member/my_travellers.en_GB.json";
import personal from "#standin/member/personal_info.en_GB.json";
import preferences from "#standin/member/preferences.en_GB.json";
import texts from "./upkeep_built_in_texts";

/** The passport of the first traveller whom "gold" has saved. */
const PASSPORT = firstMembers()[0]?.travellers[0]?.passportNumber ?? "";
const MEMBER = "/api/rest/mobileservices/member";

const dialog = page.getByRole("dialog");
const inDialog = (name: string) => dialog.getByRole("button", { name, exact: true });
const saveIn = (tab: string) =>
  page.getByRole("tabpanel", { name: tab }).getByRole("button", { name: "Save" });

const email = page.getByRole("switch", { name: `E-mail, ${account.consents_by_pelora}`, exact: true });
const seat = page.getByRole("combobox", { name: preferences.travel_pref_seating });
const beaches = button(preferences.member_interest_beaches);
const passport = page.getByRole("textbox", { name: travellers.my_travellers_passport_number, exact: true });
const city = page.getByRole("textbox", { name: personal.my_account_member_city, exact: true });
const channel = page.getByRole("button", { name: account.account_settings_otp_delivery_channel_title });

/** What the airline has, asked without the page. */
const ask = async <Answer,>(path: string, call: CallOptions<unknown> = {}) =>
  (await getPeloraRemoteDataSource().call(settings.hosts.gateway + path, call)).body as Answer;

/** What the phone would know after a restart. */
async function stored(): Promise<MemberSession> {
  const session = new MemberSession();
  await session.restoreMemberProfileCache();
  return session;
}

interface Change {
  readonly what: string;
  readonly route:
    | "/consents"
    | "/travel_preferences"
    | "/my_travellers"
    | "/personal_information"
    | "/account_settings";
  readonly tab?: string;
  /** The path by which the value is read and changed. */
  readonly path: string;
  readonly reading?: "POST";
  /** What stood on the page, and what people want there. */
  readonly values: readonly [before: string, after: string];
  /** Has the page say this value, whatever it says now. */
  readonly enter: (value: string) => Promise<unknown>;
  readonly save: () => Promise<unknown>;
  readonly shown: () => Promise<string | null | undefined>;
  readonly atAirline: () => Promise<string | null | undefined>;
  readonly onPhone?: () => Promise<string | null | undefined>;
}

const changes: readonly Change[] = [
  {
    what: "a consent",
    route: "/consents",
    path: `${MEMBER}/consents`,
    values: ["true", "false"],
    enter: async (value) => {
      await expect.element(email).toBeEnabled();
      if (email.element().ariaChecked !== value) await email.click();
    },
    save: () => button(account.update).click(),
    shown: async () => email.element().ariaChecked,
    atAirline: async () => {
      const { data } = await ask<{ data: { pelora: { email: boolean } } }>(`${MEMBER}/consents`);
      return String(data.pelora.email);
    },
    onPhone: async () => String((await storedConsents.read())?.data?.pelora?.email),
  },
  {
    what: "a seat",
    route: "/travel_preferences",
    path: `${MEMBER}/travel-preferences`,
    values: ["W", "M"],
    enter: (value) => choose(seat, seatName(value)),
    save: () => saveIn(preferences.travel_pref_title).click(),
    shown: async () => {
      const text = (seat.element() as HTMLInputElement).value;
      return ["W", "M"].find((code) => seatName(code) === text);
    },
    atAirline: async () =>
      (await ask<{ data: { preferredSeating: string } }>(`${MEMBER}/travel-preferences`)).data
        .preferredSeating,
    onPhone: async () => (await storedPreferences.read())?.preferredSeating,
  },
  {
    what: "an interest",
    route: "/travel_preferences",
    tab: preferences.account_interest_title,
    path: "/api/zq/mobile-app/member/interests",
    values: ["false", "true"],
    enter: async (value) => {
      await expect.element(beaches).toBeVisible();
      if (beaches.element().ariaPressed !== value) await beaches.click();
    },
    save: () => saveIn(preferences.account_interest_title).click(),
    shown: async () => beaches.element().ariaPressed,
    atAirline: async () =>
      String(
        (await ask<{ data: string[] }>("/api/zq/mobile-app/member/interests")).data.includes(
          "member_interest_beaches",
        ),
      ),
    onPhone: async () => String(storedInterests.read()?.data.includes("member_interest_beaches")),
  },
  {
    what: "a traveller's passport",
    route: "/my_travellers",
    path: `${MEMBER}/travellers`,
    values: [PASSPORT, "N1"],
    enter: async (value) => {
      if (!passport.query()) {
        await button(/Daniel/).click();
        await inDialog(travellers.my_travellers_edit).click();
      }
      await passport.fill(value);
    },
    save: () => button(travellers.my_travellers_update).click(),
    shown: async () => {
      await button(/Daniel/).click();
      const text = dialog.element().textContent;
      appNavigator.back();
      await arrivedAt("/home", "/my_travellers");
      return [PASSPORT, "N1"].find((number) => text?.includes(number));
    },
    atAirline: async () =>
      (await ask<{ data: { items: { passportNumber: string }[] } }>(`${MEMBER}/travellers`)).data.items[0]
        ?.passportNumber,
    onPhone: async () => (await stored()).savedTravellers.items?.[0]?.passportNumber,
  },
  {
    what: "an address",
    route: "/personal_information",
    path: "/VTX-Auth/membership",
    reading: "POST",
    values: ["Brighton", "Hove"],
    enter: async (value) => {
      if (!city.query()) {
        await button(personal.my_account_edit).click();
        await button("Proven").click();
      }
      await city.fill(value);
    },
    save: () => button(personal.my_account_member_save).click(),
    shown: async () => ["Brighton", "Hove"].find((name) => page.getByText(name, { exact: true }).query()),
    atAirline: async () => {
      const body = { access_token: `Bearer ${memberTokens.auth?.access_token}` };
      const call = { method: "post", changes: undefined, body } as const;
      return (await ask<{ homCity: string }>("/VTX-Auth/membership", call)).homCity;
    },
    onPhone: async () => (await stored()).profile.homCity,
  },
  {
    what: "the way of one-time passwords",
    route: "/account_settings",
    path: "/api/rest/dp/pelora/login-settings",
    values: ["SMS", "WhatsApp"],
    enter: async (value) => {
      await channel.click();
      await dialog.getByRole("radio", { name: value }).click();
    },
    save: () => inDialog(account.update).click(),
    shown: async () => ["SMS", "WhatsApp"].find((name) => channel.element().textContent?.includes(name)),
    atAirline: async () => {
      const { data } = await ask<{ data: { preferredChannel: string } }>(
        "/api/rest/dp/pelora/login-settings",
      );
      return { sms: "SMS", whatsapp: "WhatsApp" }[data.preferredChannel];
    },
  },
];

const seatName = (code: string) =>
  ({ W: preferences.travel_pref_seat_w, M: preferences.travel_pref_seat_m })[code] ?? "";

async function open({ route, tab }: Change): Promise<void> {
  void appNavigator.open(route, {});
  await arrivedAt("/home", route);
  if (tab) await page.getByRole("tab", { name: tab }).click();
}

/**
 * Leaves the page. Nobody knows whether what was entered is saved, so people are asked. From a traveller, back leads to the
 * others first.
 */
async function leave(): Promise<void> {
  const { stack } = appNavigator;
  while (stack.pages.length > 1) {
    appNavigator.back();
    await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
    if (stack.top instanceof PanelEntry) await inDialog(alerts.alert_positive).click();
    await expect.poll(() => stack.drawn.every(({ phase }) => phase === "shown")).toBe(true);
  }
}

async function restart(): Promise<void> {
  SessionManager.forget();
  await loadLocalSettings();
  await SessionManager.restoreMemberProfileCache();
}

/** How people go on after "nobody knows", and which of the two values holds then. */
const endings: readonly (readonly [string, 0 | 1, (change: Change) => Promise<void>])[] = [
  [
    "another try",
    1,
    async ({ enter, save, values }) => {
      await enter(values[1]);
      await save();
    },
  ],
  [
    "a change of mind",
    0,
    async ({ enter, save, values }) => {
      await enter(values[0]);
      await save();
    },
  ],
  ["back", 1, (change) => leave().then(() => open(change))],
  [
    "a restart",
    1,
    (change) =>
      leave()
        .then(restart)
        .then(() => open(change)),
  ],
];

describe.each(changes)("page, phone and airline tell the same of $what", (change) => {
  const { path, reading = "GET", values, enter, save } = change;

  async function begin(answer: object = { noAnswer: "lost" }): Promise<void> {
    await loadLocalSettings();
    await saveAccessControl({
      features: { preferred_login_settings: { label: "login_settings" } },
      template: { GOLD: { featureIds: ["preferred_login_settings"] } },
    });
    await startAs("gold", accountRoutes);
    await open(change);
    await enter(values[1]);
    await desk.arrange({ path: `*${path}*`, method: "PUT", ...answer, once: true });
  }

  async function tellsTheSame(value: string): Promise<void> {
    await expect.poll(change.atAirline).toBe(value);
    await expect.poll(change.shown).toBe(value);
    if (change.onPhone) await expect.poll(change.onPhone).toBe(value);
  }

  test("when only the answer to a change is lost", async () => {
    await begin();
    await save();
    await tellsTheSame(values[1]);
    expect(currentToast()?.message).not.toBe(texts.en_GB.member_change_unknown);
  });

  test("when the airline puts people off with the status of a success", async () => {
    await begin({ body: { message: "Later" } });
    await save();
    await expect.poll(() => currentToast()?.message).toContain(texts.en_GB.member_change_refused);
    await expect.poll(change.atAirline).toBe(values[0]);
    if (change.onPhone) await expect.poll(change.onPhone).toBe(values[0]);
    await enter(values[1]);
    await save();
    await tellsTheSame(values[1]);
  });

  test.each(endings)("when nobody knew at first, after %s", async (_, held, goOn) => {
    await begin();
    await desk.arrange({ path: `*${path}`, method: reading, status: 503 });
    await save();
    await expect.poll(() => currentToast()?.message).toBe(texts.en_GB.member_change_unknown);
    await desk.arrange({ path: `*${path}`, method: reading });
    await goOn(change);
    await tellsTheSame(values[held]);
  });
});

test("a traveller's new passport reaches the first booking after a restart, though nobody has looked at the travellers", async () => {
  await startAs("gold");
  const [daniel] = SessionManager.savedTravellers.items ?? [];
  await desk.arrange({ path: "*/travellers/*", method: "PUT", noAnswer: "lost", once: true });
  const update = updateSavedTraveller(getPeloraRemoteDataSource(), { ...daniel, passportNumber: "N1" });
  await expect(update).rejects.toHaveProperty("outcome", "unknown");
  await restart();
  expect(SessionManager.savedTravellers.items?.[0]?.passportNumber).toBe(daniel?.passportNumber);
  const { lightLogin } = await prepareEntryRequest(
    { metadata: { search: {} } },
    new AbortController().signal,
  );
  expect(lightLogin?.[1]?.passport?.documentNumber).toBe("N1");
});
