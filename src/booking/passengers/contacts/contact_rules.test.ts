import { beforeAll, expect, test } from "vitest";
import { setTranslations } from "#/toolkit/translations";
import { planContactChanges } from "./contact_changes";
import { type ContactFormData, knownContacts, NO_EMERGENCY_CONTACT } from "./contact_form_data";
import { findEmergencyErrors } from "./emergency_errors";

const britain = { name: "United Kingdom", alpha2Code: "GB", dialingCode: "44" };
const france = { name: "France", alpha2Code: "FR", dialingCode: "33" };

beforeAll(() =>
  setTranslations("app", {
    en_GB: {
      booking_pax_info_form_required: "required",
      booking_pax_info_form_duplicate: "duplicate",
      booking_pax_info_form_exceed_max_limit: "@length at most",
    },
  }),
);

test.each<[string, Partial<ContactFormData["emergency"]>, string | undefined]>([
  ["another number", { country: britain, number: "2" }, undefined],
  ["the travellers' own", { country: britain, number: "1" }, "duplicate"],
  ["the same one in another country", { country: france, number: "1" }, undefined],
  ["15 digits", { country: france, number: "1".repeat(15) }, undefined],
  ["16 digits", { country: france, number: "1".repeat(16) }, "15 at most"],
  ["nothing", {}, "required"],
])("in an emergency the airline can call %s: %s", (_, emergency, error) => {
  const phone = { country: britain, number: "1" };
  expect(findEmergencyErrors({ phone, emergency: { ...NO_EMERGENCY_CONTACT, ...emergency } }).number).toBe(
    error,
  );
});

const countryOf = (code: string | undefined) =>
  [britain, france].find(({ dialingCode }) => dialingCode === code);
const member = {
  mainContact: { phone: { countryPhoneExtension: "33", number: "7" }, email: { address: "ada@example.com" } },
  emergencyContact: { addresseeName: "Grace", countryPhoneExtension: "33", number: "8" },
};

test("what the cart doesn't know comes from the member, but never half a number", () => {
  const cart = {
    mainContact: { phone: { countryPhoneExtension: "999", number: "5" } },
    emergencyContact: { countryPhoneExtension: "999" },
  };
  expect(knownContacts(cart, member, countryOf)).toEqual({
    phone: { country: undefined, number: "5" },
    email: "ada@example.com",
    emergency: NO_EMERGENCY_CONTACT,
  });
  expect(knownContacts({}, member, countryOf)).toEqual({
    phone: { country: france, number: "7" },
    email: "ada@example.com",
    emergency: { name: "Grace", country: france, number: "8" },
  });
});

test("half of the main contact is saved, too, for the first adult", () => {
  const values = {
    phone: { country: britain, number: "" },
    email: "a@b.co",
    emergency: NO_EMERGENCY_CONTACT,
  };
  const phone = { ...values, phone: { country: britain, number: "1" }, email: "" };
  const travelers = ["PT1 INF", "PT3 ADT", "PT2 ADT"].map((traveler) => {
    const [id, passengerTypeCode] = traveler.split(" ");
    return { id, passengerTypeCode };
  });
  expect(planContactChanges(values, { travelers }, false).created).toEqual({
    travelerId: "PT2",
    mainContact: { email: { address: "a@b.co" } },
  });
  expect(planContactChanges(phone, { travelers }, false).created).toEqual({
    travelerId: "PT2",
    mainContact: { phone: { countryPhoneExtension: "44", number: "1" } },
  });
});
