import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchBookingCart } from "#/booking/engine/cart_calls";
import { createBookingContacts } from "#/booking/engine/contact_calls";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import type { CartContacts } from "#/booking/model/contacts";
import { AppPage } from "#/design/base/page/app_page";
import { startAt } from "#/toolkit/testing";
import { readBookingCountries } from "#/travel/lists/countries_and_airlines";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { ContactDetailsSection } from "./contact_details_section";
import { ContactFormState } from "./contact_form_state";
import { saveContacts } from "./save_contacts";

let booking: BookingStateDataProvider;

beforeEach(async () => {
  booking = await startBookingWithCart();
  await desk.clearLog();
});

const editable = { passengerPage: { inputFields: { email: { isEditable: true } } } };

const newForm = (config: PassengerPageConfig = editable) =>
  new ContactFormState(booking, config, readBookingCountries());

const countryOf = (code: string) => readBookingCountries().find(({ alpha2Code }) => alpha2Code === code);

const service = () => getBookingApiService(() => booking);

/** The contacts that the airline itself has. */
const storedContacts = async () => (await fetchBookingCart(service(), booking.cartId ?? "")).data.contacts;

/** Gives the cart contacts, as another device or the airline may have done. */
async function store(contacts: CartContacts): Promise<void> {
  const stored = await createBookingContacts(service(), booking.cartId, contacts);
  if (booking.cart) booking.cart = { ...booking.cart, data: { ...booking.cart.data, contacts: stored } };
  await desk.clearLog();
}

/** Every change of the contacts that the airline was asked for, the oldest first. */
const changes = async () =>
  (await desk.log())
    .filter(({ path }) => path.endsWith("/contacts"))
    .map(({ method }) => method)
    .reverse();

function enter(form: ContactFormState): void {
  form.changePhone({ country: countryOf("GB"), number: "7700900123" });
  form.email = "ada-marie+flights@example.com";
}

test("contacts are made once, changed later, and removed when people have emptied them", async () => {
  const form = newForm();
  enter(form);
  form.changeEmergency({ name: "Grace Marsh", country: countryOf("FR"), number: "123456789" });
  await saveContacts(booking, form);
  expect(await changes()).toEqual(["POST"]);

  form.changePhone({ number: "7700900124" });
  await saveContacts(booking, form);
  expect(await changes()).toEqual(["POST", "PATCH"]);
  expect(await storedContacts()).toMatchObject({
    travelerId: "TRV-1",
    mainContact: {
      phone: { countryPhoneExtension: "44", number: "7700900124" },
      email: { address: "ada-marie+flights@example.com" },
    },
    emergencyContact: { addresseeName: "Grace Marsh", countryPhoneExtension: "33", number: "123456789" },
  });

  form.clearEmergency();
  await saveContacts(booking, form);
  expect(await changes()).toEqual(["POST", "PATCH", "DELETE", "PATCH"]);
  expect((await storedContacts())?.emergencyContact).toBeUndefined();
  expect(booking.cart?.data.contacts).toEqual(await storedContacts());
});

test("what no field can show survives every save", async () => {
  const alternateContact = { email: { address: "office@example.com" } };
  const emergencyContact = { addresseeName: "Grace", countryPhoneExtension: "999", number: "5" };
  await store({ alternateContact, emergencyContact });
  const form = newForm();
  expect(form.isEmergencyOpen).toBe(false);
  enter(form);
  await saveContacts(booking, form);
  form.changeEmergency({ name: "Grace Marsh" });
  await saveContacts(booking, form);
  expect(await storedContacts()).toMatchObject({ alternateContact, emergencyContact });
  form.changeEmergency({ country: countryOf("FR") });
  await saveContacts(booking, form);
  expect(await storedContacts()).toMatchObject({
    alternateContact,
    emergencyContact: { addresseeName: "Grace Marsh", countryPhoneExtension: "33", number: "5" },
  });
});

test("a member finds the own number, under the likeliest of the countries that share its code", () => {
  const contactsOf = (number: string) => ({
    mainContact: { phone: { countryPhoneExtension: "+44", number } },
  });
  const lightLogin = [
    { contacts: contactsOf("1") },
    { contacts: contactsOf("7700900123"), isPrimaryTraveler: true },
  ];
  booking.entryRequest = { ...booking.entryRequest, lightLogin };
  expect(newForm().phone).toMatchObject({ country: { alpha2Code: "GB" }, number: "7700900123" });
});

test("after a lost answer, the next try makes nothing twice", async () => {
  const form = newForm();
  enter(form);
  await desk.arrange({ path: "*/contacts", noAnswer: "broken", once: true });
  await expect(saveContacts(booking, form)).rejects.toMatchObject({ source: "api" });
  // The airline has got the address all the same.
  await createBookingContacts(service(), booking.cartId, {
    mainContact: { email: { address: form.email } },
  });
  await saveContacts(booking, form);
  expect((await storedContacts())?.mainContact?.phone?.number).toBe("7700900123");
});

test("whom people take off after a lost answer, the airline doesn't call", async () => {
  const form = newForm();
  enter(form);
  form.changeEmergency({ name: "Grace Marsh", country: countryOf("FR"), number: "0123456789" });
  await desk.arrange({ path: "*/contacts", noAnswer: "lost", once: true });
  await expect(saveContacts(booking, form)).rejects.toMatchObject({ outcome: "unknown" });
  form.clearEmergency();
  await saveContacts(booking, form);
  expect(await changes()).toEqual(["POST", "DELETE", "PATCH"]);
  const { mainContact, emergencyContact } = (await storedContacts()) ?? {};
  expect([mainContact?.email?.address, emergencyContact]).toEqual([form.email, undefined]);
});

test.each([
  ["a refusal", { errors: [{ code: 700172, message: "No" }] }, { code: "700172" }],
  ["something else", { message: "The service is busy" }, { tag: "format" }],
])("%s isn't a success, whatever its status", async (_, body, failure) => {
  const form = newForm();
  enter(form);
  await desk.arrange({ path: "*/contacts", body, once: true });
  await expect(saveContacts(booking, form)).rejects.toMatchObject(failure);
  await saveContacts(booking, form);
  expect(await storedContacts()).toMatchObject({ mainContact: { email: { address: form.email } } });
});

test("an answer without contacts makes the app look for itself", async () => {
  const form = newForm();
  enter(form);
  form.email = "unanswered@example.com";
  await saveContacts(booking, form);
  expect(booking.cart?.data.contacts).toEqual(await storedContacts());
  await saveContacts(booking, form);
  expect(await changes()).toEqual(["POST", "PATCH"]);
});

const field = (name: string) => page.getByRole("textbox", { name });
const country = page.getByRole("combobox", { name: "Country code" });
const header = page.getByRole("button", { name: /Emergency contact$/ });

async function show(form: ContactFormState, config: PassengerPageConfig = editable): Promise<void> {
  const load = async () => ({
    default: () => (
      <AppPage title="Contacts">
        <ContactDetailsSection form={form} config={config} />
      </AppPage>
    ),
  });
  await startAt("/start", [{ name: "/start", load }]);
}

test("what people type and choose is what the form holds", async () => {
  const form = newForm();
  await show(form);
  await country.click();
  await page.getByRole("dialog").getByRole("textbox").fill("+33");
  await page.getByRole("button", { name: "France (+33)" }).click();
  await expect.element(country).toHaveValue("France (+33)");
  await country.click();
  await expect.element(page.getByRole("dialog")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await field("Phone number").fill("+44 7700 900-123");
  await expect.element(country).toHaveValue("United Kingdom (+44)");
  await expect.element(field("Phone number")).toHaveValue("7700900123");
  await field("Phone number").clear();
  await userEvent.type(field("Phone number"), "+336");
  await expect.element(country).toHaveValue("France (+33)");
  await expect.element(field("Phone number")).toHaveValue("6");
  await field("Phone number").fill("+33 01 23-45");
  await userEvent.keyboard("{Home}+");
  await field("E-mail address").fill(" ada-marie+flights@example ");
  await expect.element(field("E-mail address")).toBeInvalid();
  expect(form.isValid).toBe(false);
  await field("E-mail address").fill("ada-marie+flights@example.com");
  await expect.element(field("E-mail address")).not.toBeInvalid();
  expect(form).toMatchObject({
    isValid: true,
    phone: { country: { alpha2Code: "FR" }, number: "012345" },
    email: "ada-marie+flights@example.com",
  });
});

test("a folded emergency contact keeps what was typed, and isn't checked; a complete one stays open", async () => {
  const form = newForm();
  enter(form);
  await show(form);
  await header.click();
  const emergency = page.getByRole("group", { name: "Emergency contact" });
  const name = emergency.getByRole("textbox", { name: "Name" });
  const number = emergency.getByRole("textbox", { name: "Phone number" });
  await name.fill("   ");
  await expect.element(name).toHaveValue("");
  await name.fill("Grace 2 Marsh");
  expect(form.isValid).toBe(false);
  await header.click();
  await expect.element(name).not.toBeInTheDocument();
  expect(form.isValid).toBe(true);
  await header.click();
  await expect.element(name).toHaveValue("Grace Marsh");

  form.changeEmergency({ country: countryOf("GB") });
  await number.fill("7700900123");
  await expect.element(number).toHaveAccessibleDescription(/your own number/);
  await field("Phone number").first().fill("7700900124");
  await expect.element(number).not.toBeInvalid();
  expect(form.isValid).toBe(true);
  await header.click({ force: true });
  await expect.element(header).toHaveAttribute("aria-expanded", "true");
  await page.getByRole("button", { name: "Clear Emergency Contact" }).click();
  await expect.element(number).toHaveValue("");
  // Whoever wants no emergency contact can go on.
  await expect.element(number).not.toBeInvalid();
  expect(form.isValid).toBe(true);
  await name.fill("Grace");
  expect(form.isValid).toBe(false);
  await header.click();
  await expect.element(number).not.toBeInTheDocument();
});

test("on a short screen, the bar of the page stays where it is", async () => {
  await page.viewport(360, 300);
  await show(newForm());
  await expect.element(header).toBeVisible();
  const main = page.getByRole("main").element();
  const hidden = main.scrollHeight - main.clientHeight;
  await page.viewport(390, 844);
  expect(hidden).toBe(0);
});

test("the airline decides what people see first, and whether they may change the address", async () => {
  await store({ mainContact: { email: { address: "ada@example.com" } } });
  const config = {
    emergencyContactForm: { shouldExpand: true },
    otpAuthenticationCheckbox: { shouldDisplay: true },
  };
  await analyticsStep.run();
  const form = newForm(config);
  await show(form, config);
  await expect.element(header).toHaveAttribute("aria-expanded", "true");
  await expect.element(field("E-mail address")).toBeDisabled();
  await expect.element(field("E-mail address")).toHaveValue("ada@example.com");
  const consent = page.getByRole("checkbox");
  await consent.click();
  await consent.click();
  expect(form.twoFactorConsent).toBe(false);
  const taps = async () => (await trackedEvents()).flatMap(({ element }) => element || []);
  await expect.poll(taps).toEqual(["2FA Checkbox-off", "2FA Checkbox-on"]);
});
