import axe from "axe-core";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { fetchPassengerPageConfig } from "#/booking/config/page_config_calls";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { currentBookingState } from "#/booking/engine/current_booking";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import type { LightLoginTraveler } from "#/booking/model/light_login";
import { PassengersGalleryCtrl } from "#/booking/passengers/passengers_example";
import { addDays, nearestDay, partsOf, today } from "#/core/dates/calendar_days";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setLocale } from "#/toolkit/translations";
import texts from "#standin/booking/texts/passenger_form.en_GB.booking.json";
import { desk } from "#standin/core/desk_client";
import { formatFieldDate } from "./rules/passenger_errors";
import { computePassportValidityDate } from "./rules/passport_dates";

const textOf = (key: string) => texts[`booking_pax_info_form_${key}` as keyof typeof texts];
const field = (key: string) => page.getByRole("textbox", { name: textOf(key), exact: true });
const picker = (key: string) => page.getByRole("combobox", { name: textOf(key), exact: true });
const [save, firstName, lastName] = [
  button(textOf("positive_cta")),
  field("first_and_middle_name"),
  field("last_name"),
];
const documentNumber = field("document_number");
const wantsDocuments = page.getByRole("checkbox");
const travelDocument = button(textOf("document_details_section_title"));

let booking = new PassengersGalleryCtrl();

async function start(lightLogin?: LightLoginTraveler[]): Promise<void> {
  booking = new PassengersGalleryCtrl();
  await booking.start();
  const state = currentBookingState();
  state.entryRequest = { ...state.entryRequest, lightLogin };
  await startAt("/home", emptyPages("/home"));
}

async function open(place: number): Promise<void> {
  void booking.form?.openPassenger(place);
  await arriveAt(2);
}

/** Waits until so many pages and sheets are open together. */
const arriveAt = (count: number) =>
  vi.waitFor(async () => {
    await arrivedAt("/home");
    expect(appNavigator.stack.drawn).toHaveLength(count);
  });

/** Chooses an entry of a list. Long ones are searched first. */
async function choose(
  opener: ReturnType<typeof page.getByRole>,
  entry: string | RegExp,
  search?: string,
): Promise<void> {
  await opener.click();
  await arriveAt(3);
  if (search) await page.getByRole("dialog").last().getByRole("textbox").fill(search);
  await page.getByRole("dialog").last().getByRole("button", { name: entry }).first().click();
  await arriveAt(2);
}

async function enterAda(): Promise<void> {
  await choose(picker("title"), "Ms");
  await firstName.fill("Ada Jane");
  await lastName.fill("Marsh");
}

const traveller = (place: number) => currentBookingState().cart?.data.travelers?.[place];

test.each([
  ["LHR", "ZQ10", "ZQ11", 16], // from and to Britain, teenagers aren't adults yet
  ["FRA", "ZQ52", "ZQ53", 12],
])("people are as old as on their last flight, from %s", async (destination, there, back, adult) => {
  const { signal } = new AbortController();
  const trip = await startBookingWithCart(signal, {
    travelers: ["ADT", "CHD"],
    destination,
    offers: (out, home) => [`${there}-${out}*ECOFLEX`, `${back}-${home}*ECOFLEX`],
  });
  const config = await fetchPassengerPageConfig(
    getBookingApiService(() => trip),
    signal,
  );
  const dob = config?.data?.passengerPage?.inputFields?.dob;
  const { year, ...dayOfYear } = partsOf(addDays(today(), 27));
  const bornBefore = (age: number) =>
    nearestDay({ year: year - age, ...dayOfYear }, { from: "1900-01-01", to: today() });
  expect(dob?.ADT?.to).toBe(bornBefore(adult));
  expect(dob?.CHD).toEqual({ from: addDays(bornBefore(12), 1), to: bornBefore(2) });
  expect(dob?.INF).toEqual({ from: addDays(bornBefore(2), 1), to: today() });
});

test("passengers are numbered, also when the airline leaves out their types", async () => {
  await start();
  const state = currentBookingState();
  const { data, ...cart } = state.cart ?? { data: {} };
  const travelers = data.travelers?.map((one) => ({ ...one, passengerTypeCode: undefined }));
  state.cart = { ...cart, data: { ...data, travelers } };
  await open(1);
  await expect.element(page.getByRole("dialog")).toHaveTextContent(/Adult 2/);
});

test("the cart holds exactly what was entered, and a passport is valid long enough", async () => {
  await start();
  await open(0);
  await expect.element(save).toBeDisabled();
  await enterAda();
  await expect.element(save).toBeEnabled();
  await wantsDocuments.click();
  await expect.element(save).toBeDisabled();
  // The title "Ms" has told the gender already.
  await expect.element(page.getByRole("radio", { name: textOf("gender_female") })).toBeChecked();
  await choose(picker("date_of_birth"), textOf("date_picker_cta"));
  await choose(picker("nationality"), /^Malta/, "mal");
  await documentNumber.fill("N 12-5");
  await choose(picker("expiry_date"), textOf("date_picker_cta"));
  const firstDay = addDays(computePassportValidityDate(currentBookingState().cart) ?? "", 1);
  await expect.element(picker("expiry_date")).toHaveValue(formatFieldDate(firstDay));
  await choose(picker("document_issuance_country"), /^Norway/, "NO");
  await choose(picker("frequent_flyer_section_program"), /^Velmora/);
  await field("frequent_flyer_section_number").fill("AB-12");
  await save.click();
  await arriveAt(1);
  expect(traveller(0)).toMatchObject({
    name: { title: "MS", firstName: "Ada Jane", lastName: "Marsh" },
    gender: "female",
    passport: {
      documentNumber: "N 12-5",
      expiryDate: firstDay,
      nationalityCode: "MT",
      issuanceCountryCode: "NO",
    },
    frequentFlyerCard: { companyCode: "0V", cardNumber: "AB12" },
  });
});

test("what is switched off or folded away blocks nothing, and is there again afterwards", async () => {
  await start();
  await open(0);
  await enterAda();
  await wantsDocuments.click();
  await documentNumber.fill("N125");
  await travelDocument.click();
  await expect.element(documentNumber).not.toBeInTheDocument();
  await travelDocument.click();
  await expect.element(documentNumber).toHaveValue("N125");
  await wantsDocuments.click();
  await wantsDocuments.click();
  await expect.element(documentNumber).toHaveValue("N125");
  await wantsDocuments.click();
  await save.click();
  await arriveAt(1);
  expect(traveller(0)).toMatchObject({ name: { lastName: "Marsh" } });
  expect(traveller(0)?.passport).toBeUndefined();
});

const known: LightLoginTraveler[] = [
  {
    name: { title: "MRS", firstName: "Míra", lastName: "Holt" },
    dateOfBirth: "1980-05-01",
    nationalityCode: "GB",
    passport: { documentNumber: "HOLT1", documentIssueCountry: "GB", expiry: addDays(today(), 2000) },
    frequentFlyerCard: { companyCode: "ZQ", cardNumber: "800" },
    isPrimaryTraveler: true,
  },
  { name: { title: "MR", firstName: "Ned", lastName: "Holt" }, dateOfBirth: "1981-05-01" },
  { name: { firstName: "Pip", lastName: "Holt" }, dateOfBirth: addDays(today(), -2000) },
];

test("a member is filled in first; the details of two people never mix, and nobody travels twice", async () => {
  await start(known);
  await open(0);
  await expect.element(firstName).toHaveValue("Mira");
  await wantsDocuments.click();
  await expect.element(documentNumber).toHaveValue("HOLT1");
  await choose(button("Mrs Míra Holt"), "Mr Ned Holt");
  await expect.element(firstName).toHaveValue("Ned");
  await expect.element(documentNumber).toHaveValue("");
  await expect.element(field("frequent_flyer_section_number")).toHaveValue("");
  await choose(picker("title"), "Dr");
  await expect.element(page.getByRole("radio", { name: textOf("gender_male"), exact: true })).toBeChecked();
  await button("Clear selected passenger").click();
  for (const name of [firstName, lastName]) await expect.element(name).toHaveValue("");
  await choose(button("Pick passenger"), "Mr Ned Holt");
  await wantsDocuments.click();
  await save.click();
  await arriveAt(1);

  await open(1);
  await expect.element(firstName).toHaveValue("");
  await button("Pick passenger").click();
  await arriveAt(3);
  const offered = page.getByRole("dialog").last().getByRole("listitem");
  expect(offered.elements().map(({ textContent }) => textContent)).toEqual(["Mrs Míra Holt"]);
  await userEvent.keyboard("{Escape}");
  await arriveAt(2);
  await userEvent.keyboard("{Escape}");
  await arriveAt(1);

  await open(0);
  await expect.element(button("Mr Ned Holt")).toBeVisible();
  await lastName.fill("Holte");
  await expect.element(button("Pick passenger")).toBeVisible();
  await expect.element(firstName).toHaveValue("Ned");
});

test("what is wrong with a profile stands beside its field at once, and below, what Save waits for", async () => {
  const { passport } = known[0] ?? {};
  const expiry = addDays(today(), 60);
  const name = { title: "DR", firstName: "Mira", lastName: "Holt" };
  await start([{ ...known[0], name, nationalityCode: "ZZ", passport: { ...passport, expiry } }]);
  await open(0);
  await wantsDocuments.click();
  await expect.element(picker("expiry_date")).toHaveAccessibleDescription(/must be valid until/);
  await expect.element(page.getByText("Still missing: Gender")).toBeInViewport();
  await page.getByRole("radio", { name: textOf("gender_female"), exact: true }).click();
  await expect.element(page.getByText("Still missing: Nationality")).toBeInViewport();
  await choose(picker("nationality"), "Norway", "Norway");
  await expect.element(page.getByText(`Please check: ${textOf("expiry_date")}`)).toBeInViewport();
  await expect.element(save).toBeDisabled();
});

test("a card that people clear and documents that they take back leave the cart", async () => {
  await start(known);
  await open(0);
  await wantsDocuments.click();
  await save.click();
  await arriveAt(1);
  await open(0);
  await button("clear frequent flyer").click();
  await wantsDocuments.click();
  await save.click();
  await arriveAt(1);
  const { id, passengerTypeCode, ...details } = traveller(0) ?? {};
  expect(details).toEqual({ name: { title: "MRS", firstName: "Mira", lastName: "Holt" } });
});

test("whoever takes another's place in the cart gets none of that person's documents", async () => {
  await start(known);
  await open(0);
  await wantsDocuments.click();
  await save.click();
  await arriveAt(1);
  expect(traveller(0)).toMatchObject({
    passport: { documentNumber: "HOLT1" },
    frequentFlyerCard: { cardNumber: "800" },
  });
  await open(0);
  await choose(button("Mrs Míra Holt"), "Mr Ned Holt");
  await wantsDocuments.click();
  await save.click();
  await arriveAt(1);
  const { id, passengerTypeCode, ...details } = traveller(0) ?? {};
  expect(details).toEqual({ name: { title: "MR", firstName: "Ned", lastName: "Holt" } });
});

test("nor do they, when nobody knows who stood there last", async () => {
  await start(known);
  await open(0);
  await choose(button("Mrs Míra Holt"), "Mr Ned Holt");
  await save.click();
  await arriveAt(1);
  await open(0);
  await choose(button("Mr Ned Holt"), "Mrs Míra Holt");
  await wantsDocuments.click();
  await desk.arrange({ path: "*/travelers/*", noAnswer: "lost", once: true });
  await save.click();
  await expect.element(page.getByRole("alert")).toBeInViewport();
  await choose(button("Mrs Míra Holt"), "Mr Ned Holt");
  await wantsDocuments.click();
  await save.click();
  await arriveAt(1);
  const { id, passengerTypeCode, ...details } = traveller(0) ?? {};
  expect(details).toEqual({ name: { title: "MR", firstName: "Ned", lastName: "Holt" } });
});

test.each([
  ["is somebody else", "Yes, clear the details", "Bo", undefined],
  ["was misspelt", "No, keep them", "Myra", { passport: { documentNumber: "HOLT1" } }],
])(
  "a name typed over another one, with the passport folded away: it %s",
  async (_, answer, name, details) => {
    await start(known);
    await open(0);
    await wantsDocuments.click();
    await save.click();
    await arriveAt(1);
    await open(0);
    await travelDocument.click();
    await firstName.fill(name);
    await save.click();
    await button(answer).click();
    if (!details) {
      await arriveAt(2);
      await expect.element(documentNumber).toHaveValue("");
      await wantsDocuments.click();
      await save.click();
    }
    await arriveAt(1);
    const { id, passengerTypeCode, ...saved } = traveller(0) ?? {};
    expect(saved).toMatchObject({ name: { firstName: name, lastName: "Holt" }, ...details });
    if (!details) expect(saved).toEqual({ name: { title: "MRS", firstName: name, lastName: "Holt" } });
  },
);

test("a failure leaves the form as it is, and while it saves nothing closes it", async () => {
  await start();
  await open(0);
  await enterAda();
  await desk.arrange({ path: "*/travelers/*", noAnswer: "broken", once: true });
  await save.click();
  await expect.element(page.getByRole("alert")).toBeInViewport();
  await expect.element(lastName).toHaveValue("Marsh");

  await lastName.fill("Namesake");
  await save.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent(texts.dsp_error_title_700152);

  const release = await desk.hold({ path: "*/travelers/*", once: true });
  await lastName.fill("Marsh");
  await save.click();
  await userEvent.keyboard("{Escape}");
  appNavigator.back();
  expect(appNavigator.stack.drawn).toHaveLength(2);
  await release();
  await arriveAt(1);
  expect(traveller(0)?.name?.lastName).toBe("Marsh");
});

test("an infant's form asks for less", async () => {
  await start();
  await open(4);
  await expect.element(picker("date_of_birth")).toBeVisible();
  for (const missing of [picker("title"), picker("frequent_flyer_section_program")])
    await expect.element(missing).not.toBeInTheDocument();
});

test("without rules names can't be edited, and mandatory documents have no switch", async () => {
  await desk.switch({ passengerFieldRules: false, travelDocuments: "mandatory" });
  await start();
  await open(0);
  for (const name of ["first_name", "middle_name", "last_name"])
    await expect.element(field(name)).toBeDisabled();
  await expect.element(documentNumber).toBeEnabled();
  await expect.element(wantsDocuments).not.toBeInTheDocument();
});

test("everybody can use the form, also on a small phone with large type", async () => {
  await desk.switch({ travelDocuments: "mandatory" });
  await start(known);
  await page.viewport(360, 640);
  await open(0);
  const { violations } = await axe.run(document, { runOnly: ["wcag2a", "wcag2aa", "wcag21aa", "wcag22aa"] });
  expect(violations.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`)).toEqual([]);
  document.documentElement.style.fontSize = "200%";
  for (const locale of ["en_GB", "fr_FR"]) {
    setLocale(locale);
    await expect.poll(layoutFaults).toEqual([]);
  }
});
