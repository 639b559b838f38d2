import { beforeAll, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { getStaticConfig, retrieveJourneys } from "#/checkin/service/journey_calls";
import type { CheckInJourney, CheckInTraveler } from "#/checkin/service/records/journeys";
import { removeLocalKey } from "#/core/store/local_settings";
import { appNavigator } from "#/toolkit/navigator";
import { emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { loadMissingStaticLists } from "#/travel/lists/countries_and_airlines";
import texts from "#standin/checkin/forms/contacts.en_GB.json";
import { desk } from "#standin/core/desk_client";
import {
  findPassengerContactErrors,
  hasCompleteContact,
  haveContactsChanged,
  initialContactValues,
  showsCountryCode,
} from "./contact_rules";
import { showPassengerContactForm } from "./show_passenger_contact_form";

const textOf = (key: string) => texts[`check_in_journey_contact_${key}` as keyof typeof texts];
const field = (key: string) => page.getByRole("textbox", { name: textOf(key), exact: true });
const save = page.getByRole("button", { name: "Save", exact: true });

let journey: CheckInJourney;
const traveller = (place: number) => journey.travelers[place] as CheckInTraveler;
const calls = async () =>
  (await desk.log()).filter(({ path }) => /contacts|frequent-flyer/.test(path)).map(({ body }) => body);

async function retrieve(lastName = "Marlow"): Promise<void> {
  await loadMissingStaticLists(getStaticConfig);
  const found = await retrieveJourneys({ orderLocator: "GN6H5C", lastName });
  journey = found.body.data[0] as CheckInJourney;
  await startAt("/home", emptyPages("/home"));
}

async function open(
  place: number,
  options: { updateContactsNow?: boolean; hideFrequentFlyer?: boolean } = {},
) {
  const answer = showPassengerContactForm({ traveller: traveller(place), journey, ...options });
  await vi.waitFor(() => expect(appNavigator.stack.drawn).toHaveLength(2));
  return { answer };
}

async function chooseAirline(): Promise<void> {
  await page.getByRole("combobox", { name: textOf("freq_flyer_program") }).click();
  await page.getByRole("button", { name: /^Velmora/ }).click();
  await vi.waitFor(() => expect(appNavigator.stack.drawn).toHaveLength(2));
}

beforeAll(async () => {
  setTranslations("app", { en_GB: texts });
});

test("contacts are saved as typed, hyphens and plus signs included", async () => {
  await retrieve();
  const { answer } = await open(1, { updateContactsNow: true });
  await field("email").fill("ada-jane+trip@exam-ple.com ");
  await field("phone").fill("+47 98 76 54");
  await save.click();
  const contacts = {
    email: "ada-jane+trip@exam-ple.com",
    phoneNumber: "987654",
    countryPhoneExtension: "47",
  };
  expect(await answer).toEqual({ ...traveller(1), contacts });
  expect(await calls()).toEqual([[{ travelerId: "TRV-2", ...contacts }]]);
});

test("a phone number loses the 0 that people dial only at home, as in a booking", async () => {
  await retrieve();
  const { answer } = await open(1, { updateContactsNow: true });
  await field("phone").fill("+33 06 12 34 56 78");
  await save.click();
  expect(await answer).toMatchObject({
    contacts: { phoneNumber: "612345678", countryPhoneExtension: "33" },
  });
});

test("a number needs the code of its country, also where the airline has one without", async () => {
  await retrieve();
  const [told] = journey.travelers;
  journey = { ...journey, travelers: [{ ...told, contacts: { phoneNumber: "4712345" } }] };
  const { answer } = await open(0, { updateContactsNow: true });
  const code = page.getByRole("combobox", { name: textOf("country_code"), exact: true });
  expect(code.elements()).toEqual([]);
  await field("phone").fill("07700900123");
  await save.click();
  await expect.element(code).toBeInvalid();
  expect(await calls()).toEqual([]);
  await code.click();
  await page.getByRole("button", { name: /^United Kingdom/ }).click();
  await save.click();
  expect(await answer).toMatchObject({
    contacts: { phoneNumber: "7700900123", countryPhoneExtension: "44" },
  });
});

test("people with a narrow phone can read all of their number", async () => {
  await retrieve();
  await page.viewport(360, 640);
  try {
    await open(1);
    await page.getByRole("combobox", { name: textOf("country_code"), exact: true }).click();
    await page.getByRole("button", { name: /^United Kingdom/ }).click();
    await field("phone").fill("07700900123");
    const { scrollWidth, clientWidth } = field("phone").element();
    expect(scrollWidth).toBeLessThanOrEqual(clientWidth);
  } finally {
    await page.viewport(390, 844);
  }
});

test.each([
  ["the end of the airline's number, which has its code in itself,", "447700900142", "447700900143"],
  ["a number from a country that isn't in the list", undefined, "+99944123456"],
])("people can enter %s without choosing a code", async (_, phoneNumber, typed) => {
  await retrieve();
  const [told] = journey.travelers;
  journey = { ...journey, travelers: [{ ...told, contacts: phoneNumber ? { phoneNumber } : {} }] };
  const { answer } = await open(0, { updateContactsNow: true });
  await field("phone").fill(typed);
  await save.click();
  await answer;
  expect(await calls()).toMatchObject([[{ phoneNumber: typed, countryPhoneExtension: "" }]]);
});

test("the list of codes is asked for again when it is missing", async () => {
  await retrieve();
  await removeLocalKey("dsp_static_data");
  await open(1);
  await page.getByRole("combobox", { name: textOf("country_code"), exact: true }).click();
  await expect.element(page.getByRole("button", { name: /^United Kingdom/ })).toBeVisible();
});

test("without a change nothing is sent, and nobody has to do anything", async () => {
  await retrieve();
  const { answer } = await open(0, { updateContactsNow: true });
  await save.click();
  expect(await answer).toBeUndefined();
  expect(await calls()).toEqual([]);
});

test("contacts that are saved later are only answered", async () => {
  await retrieve();
  const { answer } = await open(0, { hideFrequentFlyer: true });
  await expect.element(field("freq_flyer_id")).not.toBeInTheDocument();
  await field("email").fill("ada");
  await save.click();
  const changed = (await answer) as CheckInTraveler;
  expect(changed.contacts?.email).toBe("ada");
  expect(hasCompleteContact(changed)).toBe(false);
  expect(await calls()).toEqual([]);
});

test("what one call has saved stays saved when the next one fails", async () => {
  await retrieve("Nocontacts");
  const { answer } = await open(1, { updateContactsNow: true });
  await field("freq_flyer_id").fill("VC48-K213");
  await save.click();
  // A membership number without a programme would get lost.
  await expect.element(page.getByText(textOf("validation_field_required"))).toBeVisible();
  expect(await calls()).toEqual([]);
  await chooseAirline();
  await field("email").fill("ada@example.com");
  await save.click();
  await vi.waitFor(() => expect(currentToast()?.message).toBeTruthy());
  await save.click();
  await vi.waitFor(async () => expect(await calls()).toHaveLength(3));
  const card = { frequentFlyerId: "VC48K213", companyCode: "0V" };
  const [again, first, number] = await calls();
  expect(number).toEqual({ travelerId: "TRV-2", ...card });
  expect(again).toEqual(first);
  await expect.element(page.getByRole("status")).not.toBeInTheDocument();
  appNavigator.back();
  // The address hasn't arrived.
  await page.getByRole("button", { name: "alert_positive" }).click();
  expect(await answer).toEqual({ ...traveller(1), frequentFlyer: card });
});

test("after an answer that got lost, the form closes if the airline has the contacts", async () => {
  await retrieve();
  const { answer } = await open(1, { updateContactsNow: true });
  await field("email").fill("ada@example.com");
  await desk.arrange({ path: "*/contacts", noAnswer: "lost", once: true });
  await save.click();
  expect((await answer)?.contacts?.email).toBe("ada@example.com");
});

test("what the airline may have is sent again, also when people type the old text back", async () => {
  await retrieve();
  const { answer } = await open(0, { updateContactsNow: true });
  const before = traveller(0).contacts?.email ?? "";
  await field("email").fill("other@example.com");
  await desk.arrange({ path: "*/contacts", noAnswer: "lost", once: true });
  await desk.arrange({ path: "*/details", noAnswer: "broken", once: true });
  await save.click();
  await vi.waitFor(() => expect(currentToast()?.message).toBeTruthy());
  await field("email").fill(before);
  await save.click();
  await answer;
  const [last] = await calls();
  expect(last).toMatchObject([{ email: before }]);
});

test("what the airline has made of a lost change is taken back, when people type the old text again", async () => {
  await retrieve();
  const { answer } = await open(0, { updateContactsNow: true });
  const before = traveller(0).contacts?.email ?? "";
  await field("email").fill("Other@example.com");
  await desk.arrange({ path: "*/contacts", noAnswer: "lost", once: true });
  const told = JSON.parse(JSON.stringify({ data: journey }).replace(before, "other@example.com"));
  await desk.arrange({ path: "*/details", body: told, once: true });
  await save.click();
  await vi.waitFor(() => expect(currentToast()?.message).toBeTruthy());
  await field("email").fill(before);
  await save.click();
  await answer;
  const [last] = await calls();
  expect(last).toMatchObject([{ email: before }]);
});

test("nothing closes the form while it saves", async () => {
  await retrieve();
  const { answer } = await open(1, { updateContactsNow: true });
  await field("email").fill("ada@example.com");
  const release = await desk.hold({ path: "*/contacts" });
  await save.click();
  await expect.element(page.getByRole("status")).toBeVisible();
  appNavigator.back();
  await release();
  expect((await answer)?.contacts?.email).toBe("ada@example.com");
});

const member = {
  USER_ID: "800214776",
  PREF_AIR_FREQ_AIRLINE_1_1: "ZQ",
  perEmailAddress: "ada@example.com",
  cellPhoneNumber: "7700900142",
  cellPhoneIntCode: "44",
};

test.each([
  ["nothing", {}, { email: "ada@example.com", phoneNumber: "7700900142", countryPhoneExtension: "44" }],
  [
    "a number without its code",
    { contacts: { email: "", phoneNumber: "4712345" } },
    { email: "ada@example.com", phoneNumber: "4712345", countryPhoneExtension: undefined },
  ],
  [
    "a membership elsewhere",
    { frequentFlyer: { frequentFlyerId: "77" } },
    { frequentFlyerId: "77", companyCode: "" },
  ],
])("where the journey knows %s, the member fills in what belongs together", (_, known, filled) => {
  expect(initialContactValues(known, member)).toMatchObject(filled);
});

test("a long number is one only without a dialling code of its own", () => {
  const values = initialContactValues({ contacts: { phoneNumber: "1234567890123456" } });
  expect(findPassengerContactErrors(values, {}).phoneNumber).toBeUndefined();
  const contacts = { countryPhoneExtension: "999", phoneNumber: "1", email: "a@b.co" };
  expect(findPassengerContactErrors(values, { contacts }).phoneNumber).toBeTruthy();
  expect(showsCountryCode({ contacts: { phoneNumber: "1" } })).toBe(false);
  expect(haveContactsChanged(initialContactValues({ contacts }), { contacts })).toBe(false);
  for (const known of [{}, { contacts: { email: "a@b.co", phoneNumber: "", countryPhoneExtension: "" } }])
    expect(haveContactsChanged(initialContactValues(known), known)).toBe(false);
});
