import { beforeEach, expect, test, vi } from "vitest";
import { type Locator, page, userEvent } from "vitest/browser";
import { pointsRoutes } from "#/loyalty/points/points_routes";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { pointsBalance } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import upkeep from "#/member/upkeep/upkeep_built_in_texts";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast, forgetToasts } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { hostedPage } from "#/web/view/testing";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { desk } from "#standin/core/desk_client";
import alerts from "#standin/design/alerts.en_GB.json";
import controls from "#standin/design/controls.en_GB.json";
import forms from "#standin/design/forms.en_GB.json";
import texts from "#standin/loyalty/nominees.en_GB.json";
import services from "#standin/loyalty/point_services.en_GB.json";
import own from "./nominee_built_in_texts";
import { nomineesRoutes } from "./nominees_routes";

const FIRST = "/member";
const numbers = { gold: "800214776", silver: "800391558", "no-tier": "800600011", "no-profile": "800600012" };

const dialog = page.getByRole("dialog");
const toasted = (text: string) => vi.waitFor(() => expect(currentToast()?.message).toBe(text));
const cards = page.getByRole("article");

async function startAs(member: string, ...opened: RouteName[]): Promise<void> {
  await startAt(FIRST, [...emptyPages(FIRST), ...nomineesRoutes, ...pointsRoutes, ...webViewRoutes]);
  await openAs(member, ...opened);
}

/** Opens pages for a member to whom whoever was signed in before has left the phone. */
async function openAs(member: string, ...opened: RouteName[]): Promise<void> {
  await completeLogin(await desk.memberTokens({ member }));
  void appNavigator.replaceAll(FIRST as RouteName, {} as never);
  for (const route of opened) void appNavigator.open(route, {} as never);
  await arrivedAt(FIRST, ...opened);
}

/** The sent calls that change something, the oldest first. */
async function changes(): Promise<readonly (readonly [method: string, path: string, body: unknown])[]> {
  const calls = (await desk.log()).filter(
    ({ method, path }) => method !== "GET" && /nominee|pool/.test(path),
  );
  return calls
    .map(({ method, path, body }) => [method, path.split("/").at(-1) ?? "", body] as const)
    .reverse();
}

/** The fields of a form as it arrived; of a file, its name. */
const fieldsOf = (body: unknown) =>
  Object.fromEntries(
    (body as { name: string; value?: string; fileName?: string }[]).map((part) => [
      part.name,
      part.fileName ?? part.value,
    ]),
  );

/** Picks a document, as the phone's picker would. */
function pick(place: number, name: string): void {
  const input = document.querySelectorAll<HTMLInputElement>("main:last-of-type input[type=file]")[place];
  if (!input) throw new Error(`There is no field for ${name}`);
  const chosen = new DataTransfer();
  chosen.items.add(new File(["a scan"], name, { type: "image/jpeg" }));
  input.files = chosen.files;
  input.dispatchEvent(new Event("change", { bubbles: true }));
}

const numberField = page.getByRole("textbox", { name: texts.add_nominee_pelora_id });
const save = button(texts.add_nominee_save);
const submit = button(texts.add_nominee_submit_button);
const poolBox = page.getByRole("checkbox", { name: texts.add_nominee_add_to_pool_hint });

async function choose(field: Locator, option: string): Promise<void> {
  await field.click();
  await dialog.getByRole("button", { name: option, exact: true }).click();
  await expect.element(dialog).not.toBeInTheDocument();
}

beforeEach(async () => {
  setTranslations("app", { en_GB: { ...alerts, ...controls, ...forms, ...services, ...texts } });
});

test("somebody without nominees registers two, and transfers points to one of them", async () => {
  await startAs("blue", "/points_services");
  await button(/Choose a point service/).click();
  await dialog.getByRole("button", { name: services.point_services_pelora_transfer_points }).click();
  await button(`tap on ${services.point_services_pelora_transfer_points_add_nominee_title}`).click();
  await arrivedAt(FIRST, "/points_services", "/nominee");
  await button(texts.nominee_add_nominee).click();
  await numberField.fill(numbers["no-tier"]);
  pick(0, "passport.jpg");
  await save.click();
  await expect.element(save).not.toBeInTheDocument();
  // Saved isn't submitted.
  await button(`go back from ${texts.add_nominee_title}`).click();
  await expect.element(dialog).toHaveTextContent("Leave without submitting your nominees?");
  await dialog.getByRole("button", { name: alerts.alert_negative }).click();
  await button(texts.add_nominee_add_button).click();
  await numberField.last().fill(numbers["no-profile"]);
  await poolBox.last().click();
  await choose(page.getByRole("combobox", { name: texts.add_nominee_contribution }), "80");
  pick(1, "licence.pdf");
  pick(2, "consent.pdf");
  await save.click();
  await expect.element(save).not.toBeInTheDocument();
  await submit.click();
  await dialog.getByRole("button", { name: texts.add_nominee_confirmation_dialog_positive }).click();
  await expect.element(dialog).toHaveTextContent(texts.add_nominee_submit_success_title);
  // Nothing can be handed in twice, however people leave the dialog.
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.element(submit).not.toBeInTheDocument();
  expect((await changes()).map(([method, path]) => [method, path])).toEqual([
    ["POST", "0"],
    ["POST", "1"],
    ["POST", "add-new-nominees"],
  ]);

  await desk.switch({ acceptsNominees: true });
  appNavigator.back();
  await expect.element(cards.first()).toHaveTextContent(/Aoife Byrne.*Add to pool/);
  await expect.element(cards.nth(1)).toHaveTextContent(/Victor Mäkinen.*In your pool/);
  appNavigator.back();
  await arrivedAt(FIRST, "/points_services");
  await button(/Choose a nominee/).click();
  await dialog.getByRole("button", { name: `Aoife Byrne · ${numbers["no-tier"]} Active` }).click();
  await page.getByRole("checkbox").click();
  await button(services.point_services_button).click();
  await arrivedAt(FIRST, "/points_services", "/webview");
  await (await hostedPage()).getByRole("button", { name: "Pay", exact: true }).click();
  await arrivedAt(FIRST, "/points_services", "/points_services_confirmation_order");
  const order = (await desk.log()).find(({ path }) => path.endsWith("/order"));
  expect(order?.body).toMatchObject({ quantity: 1000, beneficiaryId: numbers["no-tier"] });
  await openAs("no-tier");
  await vi.waitFor(() => expect(pointsBalance(SessionManager.profile)).toBe("1000"));
});

test.each([
  ["12345", "add_nominee_invalid_pelora_id_error_alert"],
  [numbers.gold, "add_nominee_own_pelora_id_error_alert"],
  [numbers.silver, "add_nominee_id_already_in_pool_error_alert"],
  ["800377120", "add_nominee_is_yours_add_to_pool"],
  ["800512840", "add_nominee_id_has_sponsor_error_alert"],
  ["800100093", "add_nominee_id_already_in_pool_error_alert"],
  ["800455031", "add_nominee_submitted_already"],
] as const)("the refused number %s names its reason, and can be corrected", async (number, reason) => {
  await startAs("gold", "/add_nominee");
  await save.click();
  await expect.element(page.getByText(texts.add_nominee_pelora_id_empty_error)).toBeVisible();
  await expect
    .element(page.getByText(texts.add_nominee_identity_document_empty_error))
    .not.toBeInTheDocument();
  await numberField.fill(number);
  await save.click();
  await expect.element(page.getByText(texts.add_nominee_identity_document_empty_error)).toBeVisible();
  pick(0, "passport.JPG");
  await save.click();
  await toasted({ ...texts, ...own.en_GB }[reason]);
  await numberField.fill(numbers["no-tier"]);
  await save.click();
  await expect.element(submit).toBeVisible();
  expect((await changes()).map(([, index]) => index)).toEqual(["0", "0"]);
});

test("the airline gets what a card shows, and nothing that was taken back", async () => {
  await startAs("gold", "/add_nominee");
  const type = page.getByRole("combobox", { name: texts.add_nominee_request_type });
  await choose(type, texts.add_nominee_replacement_type);
  await page.getByRole("textbox", { name: texts.add_nominee_current_nominee_id_hint }).fill(numbers.silver);
  await choose(type, texts.add_nominee_new_type);
  await numberField.fill(numbers["no-tier"]);
  await poolBox.click();
  pick(0, "passport.jpg");
  pick(1, "consent.pdf");
  await poolBox.click();
  await save.click();
  await expect.element(submit).toBeVisible();
  const [[, , body] = []] = await changes();
  expect(fieldsOf(body)).toEqual({
    type: "New",
    newNomineePeloraId: numbers["no-tier"],
    identityDocument: "passport.jpg",
    shouldAddToPool: "",
    submissionId: "",
  });
  expect(body).toContainEqual(expect.objectContaining({ type: "application/octet-stream" }));
});

test("an answer without an id keeps the known submission, and opens none", async () => {
  await startAs("blue", "/add_nominee");
  const answer = { path: "*/add-new-nominees/*", method: "POST", body: { data: {} }, once: true };
  await desk.arrange(answer);
  await numberField.fill(numbers["no-tier"]);
  pick(0, "passport.jpg");
  await save.click();
  await toasted("Oops! Something went wrong");
  await save.click();
  await expect.element(submit).toBeVisible();
  await button(texts.add_nominee_add_button).click();
  await numberField.last().fill(numbers["no-profile"]);
  pick(1, "passport.jpg");
  await desk.arrange(answer);
  await save.click();
  await expect.element(save).not.toBeInTheDocument();
  await button(texts.add_nominee_remove).first().click();
  await dialog.getByRole("button", { name: texts.add_nominee_remove_dialog_positive }).click();
  await expect.element(numberField).toHaveValue(numbers["no-profile"]);
  const sent = await changes();
  expect(sent.map(([method, index]) => method + index)).toEqual(["POST0", "POST0", "POST1", "DELETE0"]);
  const { submissionId } = fieldsOf(sent[2]?.[2]);
  expect(submissionId).toBeTruthy();
  expect(sent[3]?.[2]).toEqual({ submissionId, nomineePeloraId: numbers["no-tier"] });
});

test("nobody is handed in whose saving was never answered", async () => {
  await startAs("blue", "/add_nominee");
  await numberField.fill(numbers["no-tier"]);
  pick(0, "passport.jpg");
  await save.click();
  await expect.element(submit).toBeVisible();
  await button(texts.add_nominee_add_button).click();
  await numberField.last().fill(numbers["no-profile"]);
  pick(1, "passport.jpg");
  await desk.arrange({ path: "*/add-new-nominees/1", method: "POST", noAnswer: "broken", once: true });
  await save.click();
  await toasted("No internet");
  await button(texts.add_nominee_cancel).click();
  await submit.click();
  await dialog.getByRole("button", { name: texts.add_nominee_confirmation_dialog_positive }).click();
  await expect.element(dialog).toHaveTextContent(texts.add_nominee_submit_success_title);
  const sent = (await changes()).map(([method, path]) => [method, path].join(" "));
  expect(sent.slice(-2)).toEqual(["DELETE 1", "POST add-new-nominees"]);
});

test("nor anybody in whose place another one was to be saved, without an answer either", async () => {
  await startAs("blue", "/add_nominee");
  await saveNominee(numbers["no-tier"]);
  await expect.element(submit).toBeVisible();
  await button(texts.add_nominee_add_button).click();
  for (const [number, noAnswer] of [
    [numbers["no-profile"], "lost"],
    ["800100094", "broken"],
  ] as const) {
    forgetToasts();
    await desk.arrange({ path: "*/add-new-nominees/1", method: "POST", noAnswer, once: true });
    await saveNominee(number, 1);
    await toasted("No internet");
  }
  await button(texts.add_nominee_cancel).click();
  await handIn();
  await expect.element(dialog).toHaveTextContent(texts.add_nominee_submit_success_title);
  await desk.switch({ acceptsNominees: true });
  void appNavigator.replaceAll("/nominee");
  await expect.element(page.getByRole("article", { name: "Aoife Byrne" })).toBeVisible();
  await expect.element(page.getByRole("article", { name: "Victor Mäkinen" })).not.toBeInTheDocument();
});

const yes = dialog.getByRole("button", { name: alerts.alert_positive });

async function saveNominee(number: string, place = 0): Promise<void> {
  await numberField.last().fill(number);
  pick(place, "passport.jpg");
  await save.click();
}

async function handIn(): Promise<void> {
  await submit.click();
  await dialog.getByRole("button", { name: texts.add_nominee_confirmation_dialog_positive }).click();
}

interface Change {
  readonly what: string;
  readonly route: RouteName;
  /** The paths of the call that changes something, and of the one that reads it. */
  readonly paths: readonly [change: string, reading: string];
  readonly begin?: () => Promise<void>;
  readonly change: () => Promise<void>;
  readonly tellsThatItIsDone: () => Promise<unknown>;
}

const clemence = page.getByRole("switch", { name: "Clémence Vidal" });

const lostChanges: readonly Change[] = [
  {
    what: "a nominee's status",
    route: "/nominee",
    paths: ["*/nominees/*", "*/member/nominees"],
    change: () => clemence.click(),
    tellsThatItIsDone: () => expect.element(clemence).not.toBeChecked(),
  },
  {
    what: "a contributor",
    route: "/friends_and_family_pool",
    paths: ["*/contributors/*", "*/points/pool"],
    async change() {
      await button(texts.pool_point_remove_pool_alert).last().click();
      await yes.click();
    },
    tellsThatItIsDone: () => expect.element(cards).toHaveLength(1),
  },
  {
    what: "a pool",
    route: "/friends_and_family_pool",
    paths: ["*/points/pool", "*/points/pool"],
    async change() {
      await button(`delete ${texts.pool_point_delete_pool}`).click();
      await yes.click();
    },
    tellsThatItIsDone: () => expect.element(page.getByText(texts.pool_point_empty)).toBeVisible(),
  },
  {
    what: "a submission",
    route: "/add_nominee",
    paths: ["*/add-new-nominees", "*/member/nominees"],
    begin: () => saveNominee(numbers["no-tier"]),
    change: handIn,
    tellsThatItIsDone: () => expect.element(dialog).toHaveTextContent(texts.add_nominee_submit_success_title),
  },
];

test.each(lostChanges)("page and airline tell the same of $what after a lost answer", async (lost) => {
  const [path, reading] = lost.paths;
  await startAs("gold", lost.route);
  await lost.begin?.();
  await desk.arrange({
    path,
    method: lost.route === "/add_nominee" ? "POST" : "PATCH",
    noAnswer: "lost",
    once: true,
  });
  await lost.change();
  await lost.tellsThatItIsDone();
  expect(currentToast()?.type).not.toBe("error");
  await desk.arrange({ path: reading, method: "GET" });
});

test.each(lostChanges)("$what isn't changed twice when nobody knew at first", async (lost) => {
  const [path, reading] = lost.paths;
  await startAs("gold", lost.route);
  await lost.begin?.();
  if (lost.route === "/add_nominee") await expect.element(submit).toBeVisible();
  else await expect.element(cards.first()).toBeVisible();
  const before = (await changes()).length;
  forgetToasts();
  await desk.arrange({
    path,
    method: lost.route === "/add_nominee" ? "POST" : "PATCH",
    noAnswer: "lost",
    once: true,
  });
  await desk.arrange({ path: reading, method: "GET", status: 503 });
  await lost.change();
  await toasted(upkeep.en_GB.member_change_unknown);
  await desk.arrange({ path: reading, method: "GET" });
  await lost.change();
  await lost.tellsThatItIsDone();
  expect(await changes()).toHaveLength(before + 1);
});

/** Hands in nominees while nobody answers, and nobody can look how it has ended. */
async function handInWithoutWord(): Promise<void> {
  await desk.arrange({ path: "*/add-new-nominees", method: "POST", noAnswer: "lost", once: true });
  await desk.arrange({ path: "*/member/nominees", method: "GET", status: 503 });
  await handIn();
  await toasted(upkeep.en_GB.member_change_unknown);
  await desk.arrange({ path: "*/member/nominees", method: "GET" });
}

test.each([
  [
    "removes somebody",
    async () => {
      await button(texts.add_nominee_remove).click();
      await dialog.getByRole("button", { name: texts.add_nominee_remove_dialog_positive }).click();
    },
  ],
  [
    "saves somebody else",
    async () => {
      await button(texts.add_nominee_add_button).click();
      await saveNominee(numbers["no-profile"], 1);
    },
  ],
])("whoever %s after a silence reads that the nominees before are on their way", async (_, change) => {
  await startAs("blue", "/add_nominee");
  await saveNominee(numbers["no-tier"]);
  await expect.element(submit).toBeVisible();
  await handInWithoutWord();
  await change();
  await expect.element(dialog).toHaveTextContent(texts.add_nominee_submit_success_title);
});

test("whoever was removed without an answer isn't handed in, and whoever wasn't saved stays", async () => {
  await startAs("blue", "/add_nominee");
  await saveNominee(numbers["no-tier"]);
  await expect.element(submit).toBeVisible();
  await button(texts.add_nominee_add_button).click();
  await saveNominee(numbers["no-profile"], 1);
  await expect.element(save).not.toBeInTheDocument();
  await button(texts.add_nominee_add_button).click();
  await numberField.last().fill("800100094");
  await desk.arrange({ path: "*/add-new-nominees/*", method: "DELETE", noAnswer: "lost", once: true });
  await button(texts.add_nominee_remove).first().click();
  await dialog.getByRole("button", { name: texts.add_nominee_remove_dialog_positive }).click();
  await expect.element(numberField).toHaveLength(2);
  await handIn();
  await expect.element(dialog).toHaveTextContent(texts.add_nominee_submit_success_title);
  await userEvent.keyboard("{Escape}");
  await expect.element(numberField).toHaveValue("800100094");
  void appNavigator.replaceAll("/nominee");
  await desk.switch({ acceptsNominees: true });
  await expect.element(page.getByRole("article", { name: "Victor Mäkinen" })).toBeVisible();
  await expect.element(page.getByRole("article", { name: "Aoife Byrne" })).not.toBeInTheDocument();
});

test("nobody is named twice, nor shown to be on the way whom the airline hasn't taken yet", async () => {
  await startAs("blue", "/add_nominee");
  await saveNominee(numbers["no-tier"]);
  await expect.element(submit).toBeVisible();
  await button(texts.add_nominee_add_button).click();
  await saveNominee(numbers["no-tier"], 1);
  await toasted(own.en_GB.add_nominee_on_another_card);
  await desk.arrange({ path: "*/add-new-nominees", method: "POST", body: { message: "Later" }, once: true });
  await handIn();
  await toasted("Oops! Something went wrong");
  await handIn();
  await expect.element(dialog).toHaveTextContent(texts.add_nominee_submit_success_title);
  expect((await changes()).map(([, path]) => path)).toEqual(["0", "add-new-nominees", "add-new-nominees"]);
});

test("whoever is shown as saved is handed in, also when nobody knows of a removal", async () => {
  await startAs("blue", "/add_nominee");
  await saveNominee(numbers["no-tier"]);
  await expect.element(submit).toBeVisible();
  for (let tries = 0; tries < 2; tries++)
    await desk.arrange({ path: "*/add-new-nominees/*", method: "DELETE", noAnswer: "lost", once: true });
  await button(texts.add_nominee_remove).click();
  await dialog.getByRole("button", { name: texts.add_nominee_remove_dialog_positive }).click();
  await toasted("No internet");
  await handIn();
  await expect.element(dialog).toHaveTextContent(texts.add_nominee_submit_success_title);
});

test("who leaves while something is sent hears nothing more of it", async () => {
  await startAs("blue", "/add_nominee");
  const release = await desk.hold({ path: "*/add-new-nominees/0" });
  await numberField.fill(numbers["no-tier"]);
  pick(0, "passport.jpg");
  await save.click();
  await vi.waitFor(async () => expect(await changes()).toHaveLength(1));
  await button(`go back from ${texts.add_nominee_title}`).click();
  // People are asked before they leave: saved or not, nobody has submitted the nominee.
  await button("Yes").click();
  await arrivedAt(FIRST);
  await release();
  const isSaved = async () =>
    (await desk.log()).some(({ path, status }) => /nees\/0$/.test(path) && status === 200);
  await vi.waitFor(async () => expect(await isSaved()).toBe(true));
  // Whatever was to be said would have been said by the time another answer has arrived.
  void appNavigator.open("/nominee");
  await expect.element(cards.first()).toBeVisible();
  expect(currentToast()).toBeUndefined();
});

test("a switch shows what the airline has stored, and so does the nominee's own page", async () => {
  await startAs("gold", "/nominee");
  const clemence = page.getByRole("switch", { name: "Clémence Vidal" });
  await expect.element(clemence).toBeChecked();
  await expect.element(page.getByRole("switch")).toHaveLength(2);
  await desk.switch({ offline: true });
  await clemence.click();
  await toasted(upkeep.en_GB.member_change_unknown);
  await expect.element(clemence).toBeChecked();
  await desk.switch({ offline: false });
  await clemence.click();
  await expect.element(clemence).not.toBeChecked();
  expect(await changes()).toEqual([["PATCH", "NOM-1000", { status: "deactivated" }]]);
  await openAs("silver", "/nominee");
  await expect.element(page.getByRole("article", { name: "Imogen Ashworth" })).toHaveTextContent("Inactive");
});

test("the beneficiary removes a contributor and deletes the pool, which then nobody has any more", async () => {
  await startAs("silver", "/friends_and_family_pool");
  await expect.element(cards).toHaveLength(2);
  await expect.element(button(texts.pool_point_remove_pool_alert)).toHaveLength(1);
  await expect.element(button(`delete ${texts.pool_point_delete_pool}`)).not.toBeInTheDocument();

  await openAs("gold", "/friends_and_family_pool");
  await button(texts.pool_point_remove_pool_alert).last().click();
  await yes.click();
  await expect.element(cards).toHaveLength(1);
  await button(`delete ${texts.pool_point_delete_pool}`).click();
  await yes.click();
  await expect.element(page.getByText(texts.pool_point_empty)).toBeVisible();
  await expect.element(cards).not.toBeInTheDocument();
  await openAs("silver", "/friends_and_family_pool");
  await expect.element(page.getByText(texts.pool_point_empty)).toBeVisible();
});

test("an answer that leaves out the contributors of a pool takes only those away who have been removed", async () => {
  await startAs("gold", "/friends_and_family_pool");
  await expect.element(cards).toHaveLength(2);
  const data = { isBeneficiary: true, pool: { name: "Ashworth" } };
  await desk.arrange({ path: "*/points/pool", method: "GET", body: { data } });
  const remove = async () => {
    await button(texts.pool_point_remove_pool_alert).last().click();
    await yes.click();
  };
  await remove();
  await expect.element(cards).toHaveLength(1);
  await remove();
  await expect.element(page.getByText(texts.pool_point_empty)).toBeVisible();
});

test("people aren't told that they can have no nominees when the airline doesn't say how many", async () => {
  await desk.arrange({
    path: "*/modules/member/nominees",
    body: { tncUrl: "https://www.talvora.localhost/terms" },
  });
  await startAs("gold", "/nominee");
  await expect.element(page.getByText("(2)")).toBeVisible();
  await expect.element(page.getByText("Read the terms here.")).toBeVisible();
});

test("a pool without dates shows all the rest, and a failure can be tried again", async () => {
  const contributors = [{ id: "800700032", contribution: { percentage: 80 }, startDate: "2027-01-01" }];
  await desk.arrange({ path: "*/points/pool", status: 503, once: true });
  await desk.arrange({
    path: "*/points/pool",
    body: { data: { isBeneficiary: true, pool: { name: "Sutherland", contributors } } },
  });
  await startAs("platinum", "/friends_and_family_pool");
  await button("Try again").click();
  await expect.element(page.getByRole("textbox", { name: texts.pool_point_name })).toHaveValue("Sutherland");
  await expect.element(page.getByRole("textbox", { name: texts.pool_point_start_date })).toHaveValue("");
  await expect.element(cards).toHaveTextContent(/80Valid from \d+\/\d+\/\d+$/);
});

test("an application for the pool shows on the card once people are back", async () => {
  await startAs("platinum", "/nominee");
  const elena = page.getByRole("article", { name: "Elena Sutherland" });
  await elena.getByRole("button", { name: texts.nominee_add_to_pool }).click();
  const send = button(texts.add_to_pool_points_submit_title);
  await choose(button(/Relationship/), texts.add_nominee_relation_friend);
  pick(0, "consent.exe");
  await expect.element(page.getByRole("alert")).toHaveTextContent(forms.contact_us_file_extension_tip);
  await expect.element(send).toBeDisabled();
  await page.getByRole("checkbox").click();
  await desk.arrange({ path: "*/add-to-pool", status: 400, once: true });
  await send.click();
  await toasted("Oops! Something went wrong Please try again.");
  await send.click();
  await expect.element(dialog).toHaveTextContent(texts.add_to_pool_points_success_submit_title);
  await arrivedAt(FIRST, "/nominee");
  const [, [, , body] = []] = await changes();
  expect(fieldsOf(body)).toEqual({
    relationship: "Friend",
    contribution: "50",
    nomineePeloraId: "800100094",
    signedContentForm: "consent.exe",
  });
  await userEvent.keyboard("{Escape}");
  await expect.element(elena).toHaveTextContent(texts.nominee_pool_status_has_pool);
});

test("an application isn't offered again while it is being sent, though its page has closed", async () => {
  await startAs("platinum", "/nominee");
  const elena = page.getByRole("article", { name: "Elena Sutherland" });
  await elena.getByRole("button", { name: texts.nominee_add_to_pool }).click();
  await expect.element(page.getByRole("heading", { name: "Elena Sutherland · 800100094" })).toBeVisible();
  pick(0, "consent.pdf");
  await page.getByRole("checkbox").click();
  const release = await desk.hold({ path: "*/add-to-pool" });
  await button(texts.add_to_pool_points_submit_title).click();
  await button(`go back from ${texts.add_to_pool_points_title}`).click();
  await expect.element(elena).toHaveTextContent(own.en_GB.nominee_pool_status_sending);
  await release();
  await expect.element(elena).toHaveTextContent(texts.nominee_pool_status_has_pool);
});

test.each([
  ["the nominee is in the pool", undefined],
  ["the airline still looks at it", "no_pool"],
])("an application without an answer, where %s, isn't told as refused", async (_, poolStatus) => {
  await startAs("platinum", "/nominee");
  const elena = page.getByRole("article", { name: "Elena Sutherland" });
  await elena.getByRole("button", { name: texts.nominee_add_to_pool }).click();
  await expect.element(page.getByRole("heading", { name: "Elena Sutherland · 800100094" })).toBeVisible();
  pick(0, "consent.pdf");
  await page.getByRole("checkbox").click();
  await desk.arrange({ path: "*/add-to-pool", noAnswer: "lost", once: true });
  if (poolStatus) {
    const items = [{ id: "NOM-1", peloraId: "800100094", status: "activated", poolStatus }];
    await desk.arrange({ path: "*/member/nominees", method: "GET", body: { data: { items } } });
  }
  await button(texts.add_to_pool_points_submit_title).click();
  if (poolStatus) await toasted(own.en_GB.add_to_pool_points_unanswered);
  else await expect.element(dialog).toHaveTextContent(texts.add_to_pool_points_success_submit_title);
});

test("whoever has no pool yet finds the way to start one", async () => {
  await startAs("blue", "/friends_and_family_pool");
  await button(texts.nominee_add_nominee).click();
  await arrivedAt(FIRST, "/friends_and_family_pool", "/add_nominee");
});

test("somebody of seventeen sees sponsors and terms, and neither nominees nor pool", async () => {
  await startAs("seventeen", "/nominee");
  await expect.element(page.getByRole("article", { name: "Rajan Sutherland" })).toBeVisible();
  await expect.element(page.getByText(texts.nominee_not_eligible)).toBeVisible();
  await expect.element(button(texts.nominee_add_nominee)).not.toBeInTheDocument();
  appNavigator.back();
  await arrivedAt(FIRST);
  void appNavigator.open("/friends_and_family_pool");
  await expect.element(page.getByText(texts.pool_point_age_eligible)).toBeVisible();
  await button(/, collapsed$/).click();
  await expect.element(page.getByText(texts.pool_point_valid_tnc_one)).toBeVisible();
});

test("nobody else sees whom a member has named", async () => {
  await startAs("gold", "/nominee");
  for (const route of ["/add_nominee", "/friends_and_family_pool", "/add_to_pool_point"] as const) {
    void appNavigator.open(route, {});
    await arrivedAt(FIRST, "/nominee", route);
    await logout();
    await arrivedAt(FIRST);
    await startAs("gold", "/nominee");
  }
});
