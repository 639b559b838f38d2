import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { choose, open, sentTo, signIn, startAs } from "#/member/profile/testing";
import { logout } from "#/member/session/logout";
import type { MemberProfile } from "#/member/session/member_profile";
import { fetchMembership, getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { MemberSession, SessionManager } from "#/member/session/session_manager";
import upkeep from "#/member/upkeep/upkeep_built_in_texts";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/member/personal_info.en_GB.json";
import { findMissingData, populateFromProfile, withPersonalDetails } from "./personal_details";
import { findPersonalErrors, isComplete } from "./personal_errors";

const labelOf = (key: string) => texts[`my_account_member_${key}` as keyof typeof texts];
const field = (key: string) => page.getByRole("textbox", { name: labelOf(key), exact: true });
const picker = (key: string) => page.getByRole("combobox", { name: labelOf(key), exact: true });
const [edit, save] = [button(texts.my_account_edit), button(texts.my_account_member_save)];

async function passCheck(answer = "Proven"): Promise<void> {
  await edit.click();
  await arrivedAt("/home", "/personal_information", "/webview");
  await button(answer).click();
  await arrivedAt("/home", "/personal_information");
}

const sent = () => sentTo("/VTX-Auth/membership", "PUT");

test("title, passport and address are changed, everything else stays, and a restart finds them", async () => {
  await startAs("gold");
  await open("/personal_information");
  await passCheck("Not proven");
  await expect.element(edit).toBeVisible();
  await passCheck();
  await choose(picker("title"), "Dr");
  await page.getByRole("radio", { name: "Male", exact: true }).click();
  await field("passport_num").fill("");
  await expect.element(picker("issuance_country")).toBeDisabled();
  await field("passport_num").fill("N 12");
  await save.click();
  expect(await sent()).toEqual([]);
  await choose(picker("issuance_country"), /^Norway/, "norw");
  await choose(picker("passport_expiry"), "OK");
  await field("city").fill("Hove");
  const before = SessionManager.profile;
  await save.dblClick();
  await expect.element(edit).toBeVisible();
  const [request, ...others] = (await sent()) as MemberProfile[];
  expect(others).toEqual([]);
  const changes = {
    title: "DR",
    gender: "M",
    passportNumber: "N 12",
    passportExpiryDate: expect.stringMatching(/^\d{8}0000$/),
    issuanceCountry: "NO",
    homCity: "Hove",
  };
  const { cobrandCards, ...sentBack } = before;
  const isSaid = ([, value]: [string, unknown]) => value !== null;
  expect(request).toEqual({ ...Object.fromEntries(Object.entries(sentBack).filter(isSaid)), ...changes });
  const afterRestart = new MemberSession();
  await afterRestart.restoreMemberProfileCache();
  expect(afterRestart.profile).toEqual({ ...before, ...changes });
});

/** The profile as the airline has it. */
async function fetchProfile(): Promise<MemberProfile> {
  await desk.clearAnswers();
  return fetchMembership(getPeloraRemoteDataSource());
}

test.each([
  ["the phone knows the rest", "sign in, then lose"],
  ["the phone has never known it", "lose, then sign in"],
])("a save after half a profile erases nothing, when %s", async (_, order) => {
  await startAs("gold");
  const whole = await fetchProfile();
  const { passportNumber, perEmailAddress, cellPhoneNumber, homAddressLine2, ...half } = whole;
  const answerHalf = () => desk.arrange({ path: "*/membership", method: "POST", body: half });
  if (order.startsWith("lose")) {
    await answerHalf();
    await logout();
    await signIn("gold");
  }
  await open("/personal_information");
  await answerHalf();
  await passCheck();
  const isKnown = order.startsWith("sign in");
  await expect.element(field("passport_num")).toHaveValue(isKnown ? passportNumber : "");
  await field("city").fill("Hove");
  await save.click();
  await expect.element(edit).toBeVisible();
  expect(await fetchProfile()).toEqual({ ...whole, homCity: "Hove" });
});

test("a profile from before a change takes nothing of it back, however late it comes", async () => {
  await startAs("gold");
  await open("/personal_information");
  await passCheck();
  await field("city").fill("Hove");
  const body = { ...(await fetchProfile()), PREF_AIR_FREQ_MILES_1_1: "7" };
  const release = await desk.hold({ path: "*/membership", method: "POST", once: true, body });
  const late = refreshProfile(getPeloraRemoteDataSource());
  await expect.poll(async () => (await desk.log())[0]?.status).toBeNull();
  await save.click();
  await expect.element(edit).toBeVisible();
  await release();
  await late;
  expect(SessionManager.profile).toMatchObject({ homCity: "Hove", PREF_AIR_FREQ_MILES_1_1: "7" });
});

test("half a profile that nobody knows the rest of can't be edited", async () => {
  await startAs("gold");
  await logout();
  await desk.arrange({ path: "*/membership", method: "POST", body: { lastName: "Reid" } });
  await signIn("gold");
  await open("/personal_information");
  await edit.click();
  await expect.element(page.getByText(texts.personal_info_missing_mandatory_desc)).toBeVisible();
  await expect.element(save).not.toBeInTheDocument();
});

test("a failed save keeps the entries and says so; a failed reading afterwards shows what was saved", async () => {
  await startAs("gold");
  await open("/personal_information");
  await passCheck();
  await field("city").fill("Hove");
  await desk.switch({ offline: true });
  await save.click();
  await expect.poll(() => currentToast()?.message).toBe(upkeep.en_GB.member_change_unknown);
  await expect.element(field("city")).toHaveValue("Hove");
  await desk.switch({ offline: false });
  // The first call looks how the first try has ended.
  await desk.arrange({ path: "*/membership", method: "POST", once: true });
  await desk.arrange({ path: "*/membership", method: "POST", status: 503 });
  await save.click();
  await expect.element(edit).toBeVisible();
  await expect.element(page.getByText("Hove")).toBeVisible();
});

test("an address whose saving went unanswered is found in the airline's capitals", async () => {
  await startAs("gold");
  await open("/personal_information");
  await passCheck();
  await field("city").fill("Hove ");
  const body = { ...(await fetchProfile()), homCity: "HOVE" };
  await desk.arrange({ path: "*/membership", method: "PUT", noAnswer: "lost", once: true });
  await desk.arrange({ path: "*/membership", method: "POST", body, once: true });
  await save.click();
  await expect.element(edit).toBeVisible();
  expect(currentToast()).toBeUndefined();
});

test.each([
  ["*/AESencryption", "the check can't be opened"],
  ["*/membership", "the profile can't be fetched anew"],
])("without an answer of %s, %s and nobody edits", async (path) => {
  await startAs("gold");
  await open("/personal_information");
  await desk.arrange({ path, status: 500 });
  if (path.includes("membership")) await passCheck();
  else await edit.click();
  await expect.poll(() => currentToast()?.message).toMatch("Oops! Something went wrong");
  await arrivedAt("/home", "/personal_information");
  await expect.element(edit).toBeVisible();
});

test("whoever lacks something that can't be entered here is told so at once", async () => {
  await startAs("no-tier");
  void appNavigator.open("/personal_information", { initialEdit: true });
  const notice = page.getByText(texts.personal_info_missing_mandatory_desc);
  await expect.element(notice).toHaveTextContent(/Missing: Postcode$/);
});

const lists = {
  title: [],
  airlines: [],
  country: ["GB", "FR", "US", "DV"].map((value) => ({ value, name: `The ${value}` })),
  countrycode: [],
  stateCodes: { US: [{ stateCode: "OR", stateName: "Oregon" }] },
  titleMale: ["MR", "DR"],
  titleFemale: ["MS", "DR"],
};

const complete: MemberProfile = {
  title: "MS",
  gender: "F",
  firstName: "Ada",
  lastName: "Marsh",
  birthDate: "198505170000",
  nationality: "FR",
  homAddressLine1: "1 Quay Street",
  homCountry: "GB",
  homCity: "Hove",
  homZipCode: "BN1",
};

test.each<[MemberProfile, boolean, string]>([
  [{}, true, ""],
  [{ birthDate: "19850517" }, true, ""],
  [{ birthDate: "soon" }, false, "profile"],
  [{ homZipCode: null }, false, "address"],
  [{ homAddressLine2: 'The "Anchor"' }, true, "address"],
  [{ title: "MISS" }, true, "profile"],
  [{ nationality: "ZZ" }, true, "profile"],
  [{ nationality: null }, true, "profile"],
  [{ homCountry: "US" }, true, "address"],
  [{ homCountry: "US", homState: "OR" }, true, ""],
  [{ nationality: "GB" }, true, ""],
  // People who have just joined were never asked for it.
  [{ nationality: "DV" }, true, "profile"],
  [{ nationality: "DV", nationalId: "12345678901" }, true, "profile"],
  [{ nationality: "DV", nationalId: "123456789012" }, true, ""],
  [{ passportNumber: "N1" }, true, "travelDocument"],
])("with %o it can be edited: %s, and this is incomplete: %s", (more, canEdit, incomplete) => {
  const profile = { ...complete, ...more };
  expect(findMissingData(profile).length === 0).toBe(canEdit);
  const errors = findPersonalErrors(profile, populateFromProfile(profile), lists);
  const wrong = Object.entries(errors).flatMap(([section, found]) => (isComplete(found) ? [] : [section]));
  expect(wrong.join()).toBe(incomplete);
});

test.each<[MemberProfile, Partial<ReturnType<typeof populateFromProfile>>, MemberProfile]>([
  [{ passportExpiryDate: "some day", passportNumber: "N1" }, {}, {}],
  [
    { passportExpiryDate: "20300101", passportNumber: "N1" },
    { passportNumber: "N2" },
    { passportNumber: "N2" },
  ],
  [
    { passportExpiryDate: "20300101", passportNumber: "N1", issuanceCountry: "FR" },
    { passportNumber: "" },
    { passportNumber: "", passportExpiryDate: "", issuanceCountry: "" },
  ],
  [{ title: "DR", gender: null }, {}, {}],
  [{}, { title: "MR" }, { title: "MR", gender: "M" }],
  [
    { nationality: "DV", nationalId: "123456789012" },
    { nationality: "FR" },
    { nationality: "FR", nationalId: "" },
  ],
  [{ nationality: "GB", nationalId: "123456789012" }, { homCity: "Lewes" }, { homCity: "Lewes" }],
])("of %o, %o changes %o and nothing else", (more, entries, changes) => {
  const profile = { ...complete, ...more };
  const details = { ...populateFromProfile(profile), ...entries };
  expect(withPersonalDetails(profile, details, lists)).toEqual({ ...profile, ...changes });
});
