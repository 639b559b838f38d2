import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { choose, open, sentTo, signIn, startAs } from "#/member/profile/testing";
import { logout } from "#/member/session/logout";
import upkeep from "#/member/upkeep/upkeep_built_in_texts";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/member/preferences.en_GB.json";
import { fetchMemberInterests } from "./interests_service";
import { fetchTravelPreferences, storedPreferences } from "./travel_preferences_service";

const seat = page.getByRole("combobox", { name: texts.travel_pref_seating });
const saveIn = (tab: string) =>
  page.getByRole("tabpanel", { name: tab }).getByRole("button", { name: "Save" });
const save = saveIn(texts.travel_pref_title);
const saveInterests = saveIn(texts.account_interest_title);
const dialog = page.getByRole("dialog");

const chooseSeat = (option: string) => choose(seat, option);

const sentPreferences = () => sentTo("/travel-preferences", "PUT");

test("a new seat leaves a diet that no list knows, and a failed save keeps the choice", async () => {
  await startAs("silver");
  await open("/travel_preferences");
  await expect.element(seat).toHaveValue(texts.travel_pref_seat_a);
  await expect.element(save).toBeDisabled();
  await chooseSeat(texts.travel_pref_seat_w);
  await desk.switch({ offline: true });
  await save.click();
  await expect.poll(() => currentToast()?.message).toBe(upkeep.en_GB.member_change_unknown);
  await expect.element(seat).toHaveValue(texts.travel_pref_seat_w);
  await desk.switch({ offline: false });
  // The first call looks how the first try has ended.
  await desk.arrange({ path: "*/member/travel-preferences", method: "GET", once: true });
  await desk.arrange({ path: "*/member/travel-preferences", method: "GET", status: 503 });
  await save.dblClick();
  await expect.element(dialog).toHaveTextContent(texts.travel_prefs_success_title);
  const changed = { preferredSeating: "W", dietaryRequirement: "RAW9" };
  expect(await sentPreferences()).toEqual([changed]);
  expect(await storedPreferences.read()).toEqual(changed);
  await userEvent.keyboard("{Escape}");
  await expect.element(seat).toHaveValue(texts.travel_pref_seat_w);
  await expect.element(save).toBeDisabled();
});

test("who has saved can leave at once, however long the airline takes to tell it again", async () => {
  await startAs("gold");
  await open("/travel_preferences");
  await chooseSeat(texts.travel_pref_seat_a);
  await desk.arrange({
    path: "*/mobileservices/member/travel-preferences",
    method: "GET",
    noAnswer: "silent",
  });
  await save.click();
  await expect.element(dialog).toHaveTextContent(texts.travel_prefs_success_title);
  await userEvent.keyboard("{Escape}");
  await button(`go back from ${texts.preferences_title}`).click();
  await arrivedAt("/home");
});

test("nothing is saved before it is known what else would be replaced", async () => {
  await startAs("silver");
  await desk.arrange({ path: "*/mobileservices/member/travel-preferences", method: "GET", status: 503 });
  await open("/travel_preferences");
  await chooseSeat(texts.travel_pref_no_pref);
  await save.click();
  await expect.poll(() => currentToast()?.message).toMatch("Your change hasn't been saved.");
  expect(await sentPreferences()).toEqual([]);
});

test("on a new phone, a new seat leaves a diet that the airline hasn't told", async () => {
  await startAs("gold");
  const path = "*/mobileservices/member/travel-preferences";
  await desk.arrange({ path, method: "GET", body: { data: { preferredSeating: "W" } } });
  await open("/travel_preferences");
  await chooseSeat(texts.travel_pref_seat_a);
  await save.click();
  await expect.element(dialog).toHaveTextContent(texts.travel_prefs_success_title);
  expect(await sentPreferences()).toEqual([{ preferredSeating: "A" }]);
  await desk.clearAnswers();
  expect(await fetchTravelPreferences()).toEqual({ preferredSeating: "A", dietaryRequirement: "VGML" });
});

test("an option that can't be read costs only itself", async () => {
  await startAs("silver");
  const preferredSeating = { X: "broken", W: { code: "W", key: "travel_pref_seat_w" } };
  const body = { dietaryRequirement: {}, preferredSeating };
  await desk.arrange({ path: "*/config/member/travel-preferences", body });
  await open("/travel_preferences");
  await chooseSeat(texts.travel_pref_seat_w);
  await expect.element(seat).toHaveValue(texts.travel_pref_seat_w);
});

test("the page asks before it drops a choice", async () => {
  await startAs("gold");
  await open("/travel_preferences");
  await chooseSeat(texts.travel_pref_seat_m);
  const back = button(`go back from ${texts.preferences_title}`);
  await back.click();
  await button("No").click();
  await arrivedAt("/home", "/travel_preferences");
  await back.click();
  await button("Yes").click();
  await arrivedAt("/home");
});

const chips = () =>
  page
    .getByRole("listitem")
    .elements()
    .map((chip) => chip.textContent);

test("the chosen interests stand first, the focus stays on the one tapped, and the order lasts for the run", async () => {
  await startAs("gold");
  await open("/travel_preferences");
  await page.getByRole("tab", { name: texts.account_interest_title }).click();
  await expect.poll(chips).toEqual(expect.arrayContaining([texts.member_interest_beaches]));
  expect(chips().slice(0, 3)).toEqual(["Food and wine", "Music", "Sports and outdoors"]);
  await button("Beaches").click();
  expect(chips().slice(0, 3)).toEqual(["Food and wine", "Music", "Beaches"]);
  await expect.element(button("Beaches")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  expect(chips().slice(0, 3)).toEqual(["Food and wine", "Music", "Beaches"]);
  await expect.element(button("Beaches")).toHaveFocus();
  await button("Food and wine").click();
  await saveInterests.click();
  await expect.poll(() => currentToast()?.message).toBe(texts.account_interest_update_success);
  expect(await sentTo("/interests", "PUT")).toEqual([{ data: ["member_interest_music"] }]);
  await desk.clearLog();
  appNavigator.back();
  await arrivedAt("/home");
  await open("/travel_preferences");
  await page.getByRole("tab", { name: texts.account_interest_title }).click();
  await expect.poll(() => chips().slice(0, 3)).toEqual(["Music", "Food and wine", "Beaches"]);
  expect(await sentTo("/config/member/interests", "GET")).toEqual([]);
});

test("interests whose saving went unanswered are found in whatever order the airline lists them", async () => {
  await startAs("gold");
  await open("/travel_preferences");
  await page.getByRole("tab", { name: texts.account_interest_title }).click();
  await button("Beaches").click();
  await desk.arrange({ path: "*/member/interests", method: "PUT", noAnswer: "lost", once: true });
  const data = ["beaches", "food", "music"].map((name) => `member_interest_${name}`);
  await desk.arrange({ path: "*/member/interests", method: "GET", body: { data }, once: true });
  await saveInterests.click();
  await expect.poll(() => currentToast()?.message).toBe(texts.account_interest_update_success);
});

test("who lets go of all interests reads why they can't save that", async () => {
  await startAs("gold");
  await open("/travel_preferences");
  await page.getByRole("tab", { name: texts.account_interest_title }).click();
  await button("Music").click();
  await expect.element(saveInterests).toBeEnabled();
  await button("Food and wine").click();
  await expect.element(saveInterests).toBeDisabled();
  await expect.element(page.getByText("Please keep at least one.")).toBeVisible();
});

test("an interest is suggested to those who have never chosen, but not saved for them", async () => {
  await startAs("blue");
  await desk.arrange({ path: "*/config/member/interests", delay: 300 });
  await open("/travel_preferences");
  await page.getByRole("tab", { name: texts.account_interest_title }).click();
  await expect.element(button("Sports and outdoors")).toHaveAttribute("aria-pressed", "true");
  await expect.element(saveInterests).toBeDisabled();
  await button("Music").click();
  await expect.element(saveInterests).toBeEnabled();
});

test("an answer that comes after its member has left is for nobody", async () => {
  await startAs("gold");
  const { signal } = new AbortController();
  const paths = ["*/member/interests", "*/member/travel-preferences"];
  const releases = await Promise.all(paths.map((path) => desk.hold({ path, method: "GET" })));
  const answers = Promise.all([fetchMemberInterests(signal), fetchTravelPreferences(signal)]);
  for (const end of ["/member/interests", "/member/travel-preferences"])
    await expect.poll(() => sentTo(end, "GET")).toHaveLength(1);
  await logout();
  await signIn("silver");
  for (const release of releases) await release();
  expect(await answers).toEqual([undefined, undefined]);
  expect(await storedPreferences.read()).toBeUndefined();
});

test("who signs in while the page is open finds their own preferences there", async () => {
  await startAs("gold");
  await open("/travel_preferences");
  await page.getByRole("tab", { name: texts.account_interest_title }).click();
  await expect.element(button("Music")).toBeInTheDocument();
  await logout();
  await signIn("silver");
  await expect.element(saveInterests).toBeDisabled();
  await page.getByRole("tab", { name: texts.travel_pref_title }).click();
  await expect.element(seat).toHaveValue(texts.travel_pref_seat_a);
});

test("nobody waits for the answer to the member before", async () => {
  await startAs("gold");
  const preferences = "/mobileservices/member/travel-preferences";
  const release = await desk.hold({ path: `*${preferences}`, method: "GET", once: true });
  await open("/travel_preferences");
  // The first member's call has to be there before the logout, or the next member's answer would be held.
  await expect.poll(() => sentTo(preferences, "GET")).toHaveLength(1);
  await logout();
  await signIn("silver");
  await expect.element(seat).toHaveValue(texts.travel_pref_seat_a);
  await release();
});
