import { beforeAll, expect, test } from "vitest";
import { findByName } from "#/checkin/forms/find_known_people";
import { RegulatoryDetailsConfig } from "#/checkin/forms/records/regulatory_config";
import type { RegulatoryDetailsField } from "#/checkin/forms/records/regulatory_details";
import { regulatoryFormTexts } from "#/checkin/forms/regulatory_form_texts";
import { noteNamesakes } from "#/checkin/service/traveller_names";
import { parseRecord } from "#/core/http/decoding";
import { memberTokens } from "#/core/http/member_tokens";
import { SessionManager } from "#/member/session/session_manager";
import { setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import { type FieldContext, flattenSectionValues, textOf } from "./field_contents";
import { findFieldError } from "./field_errors";
import { FieldLists } from "./field_lists";
import { isCalled, type KnownPerson, travellerAsPerson } from "./known_people";
import { prefillSectionValues } from "./prefill";
import { buildSectionValues } from "./section_values";
import { areRequiredFieldsFilled, shownFields } from "./shown_fields";
import { findUnusable } from "./unusable_fields";

let context: FieldContext;
beforeAll(async () => {
  setTranslations("app", {
    en_GB: {
      check_in_pax_info_validation_field_invalid: "invalid @field",
      check_in_pax_info_validation_field_required: "required @field",
      check_in_pax_info_validation_input_length_fixed: "exactly @length",
      check_in_pax_info_validation_input_length_range: "@min to @max",
      check_in_pax_info_validation_input_length_max: "at most @max",
      check_in_pax_info_validation_input_length_min: "at least @min",
      check_in_pax_info_validation_invalid_date: "invalid date",
      check_in_pax_info_value: "Value",
      check_in_pax_info_travelDocument_choice_passport_value: "Passport value",
    },
  });
  context = { lists: new FieldLists(), texts: regulatoryFormTexts() };
});

const SECTION = "travelDocument";
const configOf = (fieldsType: object, overrides: object = {}) =>
  parseRecord(RegulatoryDetailsConfig, { fieldsType, fieldsTypeOverrides: { [SECTION]: overrides } });

const sectionOf = (...requiredDetailsFields: RegulatoryDetailsField[]) => ({
  sectionName: SECTION,
  requiredDetailsFields,
});

function errorWith(type: object, value: unknown, more: RegulatoryDetailsField = {}): string | undefined {
  const section = sectionOf({ fieldName: "value", value, ...more });
  const [field] = shownFields(
    section,
    configOf({ value: type }),
    buildSectionValues(section.requiredDetailsFields),
  );
  return field && findFieldError(field, context);
}

test.each<[object, unknown, string | undefined]>([
  [{ type: "text" }, "", "required Value"],
  [{ type: "text", pattern: "[A-Z0-9]{6,9}" }, "", "required Value"],
  [{ type: "text", pattern: "[A-Z0-9]{6,9}" }, "AB12345X", undefined],
  [{ type: "text", pattern: "[A-Z0-9]{6,9}" }, "ab12345", "invalid value"],
  [{ type: "text", pattern: "[A-Z0-9]{6,9}" }, "AB12345X ", undefined],
  [{ type: "text" }, " ", "required Value"],
  [{ type: "text", pattern: "[A-Z]{2}|[0-9]{3}" }, "ABx", "invalid value"],
  [{ type: "text", pattern: "[A-Z" }, "anything", undefined],
  [{ type: "text", minLength: 9, maxLength: 9 }, "12345678", "exactly 9"],
  [{ type: "text", minLength: 2, maxLength: 3 }, "1234", "2 to 3"],
  [{ type: "text", maxLength: 3 }, "1234", "at most 3"],
  [{ type: "textbox", minLength: 3 }, "12", "at least 3"],
  [{ type: "text", minLength: 0, maxLength: 0 }, "12", undefined],
  [{ type: "date-picker", minDate: "2025-01-01T12:00:00Z" }, "2024-12-31", "invalid date"],
  [{ type: "date-picker", minDate: "2025-01-01T12:00:00Z" }, "2025-01-01T00:00:00+13:00", undefined],
  [{ type: "date-picker", maxDate: "2025-01-01" }, "2025-01-02", "invalid date"],
  [{ type: "date-picker" }, "soon", "required Value"],
  [{ type: "dropdown", selections: { values: ["a", "b"] } }, "b", undefined],
  [{ type: "dropdown", selections: { values: ["a", "b"] } }, "c", "required Value"],
  [{ type: "country-phone-dropdown", pattern: "x" }, "999", undefined],
])("%j holding %j is judged as %s", (type, value, error) => {
  expect(errorWith(type, value)).toBe(error);
});

test("a locked field shows what it holds, and can't block its section; radio buttons stay open", () => {
  const list = { type: "dropdown", lockIfDataExists: true, selections: { values: ["a"] } };
  expect(errorWith(list, "gone")).toBeUndefined();
  expect(errorWith(list, null)).toBe("required Value");
  expect(errorWith({ ...list, type: "radio" }, "gone", { isLocked: true })).toBe("required Value");
  const section = sectionOf({ fieldName: "value", value: "gone", isLocked: true });
  const fields = shownFields(section, configOf({ value: list }), { value: "gone" });
  expect(fields.map((field) => textOf(field, context))).toEqual(["gone"]);
  expect(flattenSectionValues(fields, context)).toEqual({ value: "gone" });
});

const text = { type: "text" };

test("a value is sent without the space that a keyboard has added, also beside an empty list of alternatives", () => {
  const section = sectionOf(
    { fieldName: "value", value: "AB 123 ", fieldChoices: [] },
    { fieldName: "name", value: { lastName: "Marsh " } },
  );
  const config = configOf({ value: text, name: { type: "name-text" } });
  const fields = shownFields(section, config, buildSectionValues(section.requiredDetailsFields));
  expect(flattenSectionValues(fields, context)).toEqual({ value: "AB 123", name: { lastName: "Marsh" } });
  // What people are typing keeps its last blank, or no second word could follow.
  expect(fields.map((field) => textOf(field, context))).toEqual(["AB 123 ", "Marsh "]);
});

test("only fields in sight are sent, and what hangs on a hidden field follows it", () => {
  const config = configOf(
    {
      country: text,
      state: { ...text, dependOn: "country", criteria: ["AU"] },
      city: { ...text, dependOn: "state", criteria: ["NSW"] },
      always: { ...text, dependOn: "country", criteria: [] },
      odd: { type: "signature-pad" },
    },
    { always: { pattern: "x" } },
  );
  const names = ["state", "city", "always", "odd"];
  const section = sectionOf(
    { fieldName: "country", isHidden: true },
    ...names.map((fieldName) => ({ fieldName })),
  );
  const sent = (country: string) => {
    const values = { country, state: "NSW", city: "Sydney", always: "x", odd: 1 };
    return Object.keys(flattenSectionValues(shownFields(section, config, values), context));
  };
  expect(sent("AU")).toEqual(["state", "city", "always"]);
  expect(sent("NO")).toEqual(["always"]);
  expect(findUnusable(section, config)?.toString()).toBe(
    "RegulatoryDetailsException: In travelDocument, odd has no known type",
  );
});

const choice = (passport: unknown, card: unknown): RegulatoryDetailsField => ({
  fieldName: "choice",
  fieldChoices: [
    { typeName: "empty" },
    {
      typeName: "passport",
      requiredDetailsFields: [{ fieldName: "value", value: passport }, { fieldName: "more" }],
    },
    { typeName: "card", requiredDetailsFields: [{ fieldName: "value", value: card }] },
  ],
});

test.each([
  [[choice(undefined, undefined)], false],
  [[choice("1", undefined)], false],
  [[choice("1", "2")], true],
  [[choice(undefined, "2"), { fieldName: "value" }], false],
  [[{ fieldName: "value", isHidden: true }], true],
  [[{ fieldName: "value", fieldChoices: [] }], true],
  [[], true],
])("%j is complete: %s", (fields, isComplete) => {
  const config = configOf({ value: text, more: text });
  expect(areRequiredFieldsFilled(sectionOf(...fields), config)).toBe(isComplete);
});

test("of alternatives, the chosen one is sent beside the other fields", () => {
  const section = sectionOf(choice(undefined, "2"));
  const values = buildSectionValues(section.requiredDetailsFields);
  const bodyWith = (selectedChoiceTypeName: string) => {
    const held = { choice: { ...(values.choice as object), selectedChoiceTypeName } };
    return flattenSectionValues(shownFields(section, configOf({ value: text }), held), context);
  };
  expect(values.choice).toMatchObject({ selectedChoiceTypeName: "card" });
  expect(bodyWith("card")).toEqual({ value: "2" });
  expect(bodyWith("empty")).toEqual({ choice: { selectedChoiceTypeName: "empty", empty: {} } });
});

const known: KnownPerson = {
  nationality: "GB",
  gender: "female",
  birthDate: "1985-02-14",
  passport: { number: "533", expiryDate: "2031-08-09", issuanceCountryCode: "IE" },
};

const documents = (selected: string | undefined, passport: object) => ({
  documentTypeDropdown: { ...(selected && { selectedChoiceTypeName: selected }), passport, card: {} },
});
const blank = { number: null, expiryDate: null, issuanceCountryCode: null, nationalityCode: null };

test.each([
  ["nationalityInformation", { nationalityCode: null }, { nationalityCode: "GB" }],
  [
    "personalDetails",
    { birthDate: "1990-01-01", gender: null },
    { birthDate: "1990-01-01", gender: "female" },
  ],
  ["destinationAddress", { nationalityCode: null }, { nationalityCode: null }],
  [
    "travelDocument",
    documents(undefined, blank),
    documents("passport", { ...known.passport, nationalityCode: "GB" }),
  ],
  // This passport is another one than the one that is known.
  [
    "travelDocument",
    documents("passport", { ...blank, number: "999" }),
    documents("passport", { ...blank, number: "999", nationalityCode: "GB" }),
  ],
  ["travelDocument", documents("card", blank), documents("card", blank)],
  ["travelDocument", { number: null }, { number: null }],
])("%s with %j is filled in as %j", (sectionName, values, filled) => {
  expect(prefillSectionValues(values, { sectionName }, known)).toEqual(filled);
});

test.each(["[A-Z0-9]{6,9}", "[A-Z\\d]{6,9}"])(
  "a known number is filled in as a field with the pattern %s takes it",
  (pattern) => {
    const config = configOf({ number: { type: "text", pattern } });
    const person = { passport: { number: "ab 123-456" } };
    const values = documents("passport", blank);
    expect(prefillSectionValues(values, { sectionName: SECTION }, person, config)).toEqual(
      documents("passport", { ...blank, number: "AB123456" }),
    );
  },
);

test("of two passengers with one name, nobody is taken for the member", async () => {
  const name = { firstName: "Ana", lastName: "Lim" };
  await memberTokens.signIn(await desk.memberTokens());
  await SessionManager.saveMemberProfile(name);
  const travelers = ["TRV-1", "TRV-2"].map((id) => ({ id, name: { firstName: "ANA", lastName: "LIM" } }));
  const members = () => travelers.map((traveller) => findByName(traveller).member?.firstName);
  expect(members()).toEqual(["Ana", "Ana"]);
  await noteNamesakes([{ travelers, flights: [], journeyElements: [] }]);
  expect(members()).toEqual([undefined, undefined]);
});

test("people are known by their whole name, and an unreadable date is none", () => {
  const ana = { firstName: "Ana", lastName: "Lim" };
  expect(["ANA LIM", "Ana Lima", "Ana  Lim", ""].map((name) => isCalled(name, ana))).toEqual([
    true,
    false,
    false,
    false,
  ]);
  expect(isCalled("", {})).toBe(false);
  expect(isCalled("CLEMENCE VIDAL", { firstName: "Clémence", lastName: "Vidal" })).toBe(true);
  const titles = { titleMale: ["Mr", "Dr"], titleFemale: ["Ms", "Dr"] };
  const traveller = { dateOfBirth: "14 May", title: "MS" } as Parameters<typeof travellerAsPerson>[0];
  expect(travellerAsPerson(traveller, titles)).toMatchObject({ birthDate: undefined, gender: "female" });
  expect(travellerAsPerson({ ...traveller, title: "Dr" }, titles).gender).toBeUndefined();
});

test("the most specific text wins, and a missing one is told once with its plainest key", () => {
  const missing: string[] = [];
  const texts = regulatoryFormTexts((key) => missing.push(key));
  expect(texts.choiceFieldLabel(SECTION, "choice", "passport", "value")).toBe("Passport value");
  expect(texts.choiceFieldLabel(SECTION, "choice", "card", "value")).toBe("Value");
  expect(texts.fieldLabel(SECTION, "value")).toBe("Value");
  expect(missing).toEqual([]);
  expect(texts.fieldLabel(SECTION, "odd")).toBe("odd");
  expect(texts.sectionDescription(SECTION, "Ada")).toBe("");
  expect(missing).toEqual(["check_in_pax_info_odd", "check_in_pax_info_travelDocument_desc"]);
});
