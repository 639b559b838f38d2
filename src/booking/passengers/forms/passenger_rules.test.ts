import { beforeAll, expect, test } from "vitest";
import type { CartResponse } from "#/booking/model/cart";
import type { BookingTraveler } from "#/booking/model/traveler";
import { addDays, today } from "#/core/dates/calendar_days";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/booking/texts/passenger_form.en_GB.booking.json";
import { buildOfferedTravellers, buildPassengerRecords } from "./records/known_passengers";
import type { PassengerFormValues } from "./records/passenger_form_values";
import type { PassengerLists } from "./records/passenger_lists";
import { buildPassengerRequest } from "./records/passenger_request";
import { collectPassengerFormValues } from "./rules/collect_passenger_form_values";
import { mayBeSomebodyElse } from "./rules/other_person";
import { findPassengerErrors } from "./rules/passenger_errors";
import { computePassportValidityDate, passportExpiryRange } from "./rules/passport_dates";
import { savedTravellerCandidates } from "./rules/saved_traveller_choice";

beforeAll(() => setTranslations("booking", { en_GB: texts }));

const [malta, norway] = [{ alpha2Code: "MT" }, { alpha2Code: "NO" }];
const pelora = { airlineCode: "ZQ", inputType: "number" } as const;
const lists: PassengerLists = {
  countries: [{ alpha2Code: "X", name: "Wrong" }, malta, norway],
  titles: [{ code: "MRS" }, { code: "MR", gender: "M" }],
  programmes: [pelora],
};

test("passengers come by type and number, infants with their adult, and the cart keeps its own order", () => {
  const travelers: BookingTraveler[] = [
    { id: "PT9", passengerTypeCode: "STU" },
    { id: "PT3", passengerTypeCode: "ADT", dateOfBirth: "2001-02-30", name: { title: "mr" } },
    { id: "PT1", passengerTypeCode: "INF", accompanyingTravelerId: "PT2" },
    { id: "PT2", passengerTypeCode: "ADT", name: { lastName: "Marsh" }, passport: { nationalityCode: "mt" } },
    { id: "PT10", passengerTypeCode: "CHD" },
  ];
  const before = [...travelers];
  const passengers = buildPassengerRecords(lists, travelers);
  expect(passengers.map(({ travellerId }) => travellerId)).toEqual(["PT2", "PT3", "PT10", "PT1", "PT9"]);
  expect(travelers).toEqual(before);
  expect(passengers[0]).toMatchObject({ lastName: "Marsh", nationality: malta });
  expect(passengers[1]).toMatchObject({ title: { code: "MR" }, dateOfBirth: undefined });
  expect(passengers[3]?.accompanyingAdult?.lastName).toBe("Marsh");
});

test("of a known traveller, codes have to be the whole code", () => {
  const [traveller] = buildOfferedTravellers(lists, [
    {
      name: { title: "MR", lastName: "Marsh" },
      passport: { documentIssueCountry: "N" },
      frequentFlyerCard: { companyCode: "Z", cardNumber: "1" },
      isPrimaryTraveler: true,
    },
  ]);
  expect(traveller).toMatchObject({ title: { code: "MR" }, gender: "male", isMember: true });
  expect([traveller?.documentCountry, traveller?.programme]).toEqual([undefined, undefined]);
});

test.each([
  ["Zoé", "Mac Donald", true],
  ["ANNE MARIE", "MACDONALD", false],
  ["Anne", "Mac Donald", false],
])("whether %s %s may be somebody else than Anné-Marie Mac Donald", (firstName, lastName, isAsked) => {
  const documentNumber = "N1";
  const before = { firstName: "Anné-Marie", lastName: "Mac Donald", documentNumber };
  expect(mayBeSomebodyElse({ firstName, lastName, documentNumber }, before)).toBe(isAsked);
});

test.each([
  ["Jürgen Groß", "Jurgen Gross", false],
  ["Jürgen Groß", "Juergen Gross", false],
  ["Søren Kjær", "Soren Kjaer", false],
  ["Łukasz Yıldız", "Lukasz Yildiz", false],
  ["Jürgen Groß", "Jutta Gross", true],
])("for %s, whether %s may be somebody else", (before, now, isAsked) => {
  const named = (name: string) => {
    const [firstName = "", lastName = ""] = name.split(" ");
    return { firstName, lastName, documentNumber: "N1" };
  };
  expect(mayBeSomebodyElse(named(now), named(before))).toBe(isAsked);
});

test.each<[string, PassengerFormValues, object]>([
  ["nothing", { firstName: "", passengerType: "ADT" }, { passengerTypeCode: "ADT" }],
  ["a last name", { lastName: "Marsh " }, { name: { lastName: "Marsh" } }],
  ["a nationality", { nationality: norway }, { passport: { nationalityCode: "NO" } }],
  ["a short EK number", card("EK", "123456789"), cardRequest("EK", "00123456789")],
  ["a longer EK number", card("EK", "1234567890"), cardRequest("EK", "01234567890")],
  ["a whole EK number", card("EK", "12345678901"), cardRequest("EK", "12345678901")],
  ["another number", card("ZQ", "123456789"), cardRequest("ZQ", "123456789")],
])("the request for %s", (_, passenger, request) => {
  expect(JSON.parse(JSON.stringify(buildPassengerRequest(passenger, {}, lists)))).toEqual(request);
});

test("of the same person, what people have taken back goes out empty, and what the form couldn't show stays", () => {
  const stored = {
    name: { firstName: "Ada", middleName: "Jane", lastName: "Marsh", title: "MRS" },
    dateOfBirth: "1990-01-31",
    gender: "female",
    passport: { id: "P1", documentNumber: "N1", nationalityCode: "MT", issuanceCountryCode: "ATLANTIS" },
    frequentFlyerCard: { id: "C1", companyCode: "ZQ", cardNumber: "5", tierLevel: "GOLD" },
  } as BookingTraveler;
  const passenger = { title: { code: "MRS" }, firstName: "Ada Jane", lastName: "Marsh" };
  expect(JSON.parse(JSON.stringify(buildPassengerRequest(passenger, stored, lists)))).toEqual({
    name: { firstName: "Ada Jane", middleName: "", lastName: "Marsh", title: "MRS" },
    dateOfBirth: "",
    gender: "",
    passport: { documentNumber: "", nationalityCode: "" },
    frequentFlyerCard: { companyCode: "", cardNumber: "", tierLevel: "" },
  });
});

function card(airlineCode: string, frequentFlyerNumber: string): PassengerFormValues {
  return { programme: { airlineCode }, frequentFlyerNumber };
}

function cardRequest(companyCode: string, cardNumber: string): object {
  return { frequentFlyerCard: { companyCode, cardNumber } };
}

const range = { from: "2030-01-16", to: "2045-01-01" };
const adult: PassengerFormValues = {
  passengerType: "ADT",
  title: { code: "MS" },
  firstName: "Ada",
  lastName: "Marsh",
};
const documents = {
  dateOfBirth: "1990-01-31",
  gender: "female",
  nationality: malta,
  documentNumber: "N1",
  documentExpiry: "2040-01-01",
  documentCountry: malta,
} as const;
const plain = { mode: "optional", documents: false, travelDocument: true } as const;
const full = { mode: "mandatory", documents: true, travelDocument: true } as const;

test.each<[string, PassengerFormValues, typeof plain | typeof full, object]>([
  ["whole", adult, plain, {}],
  ["whole with documents", { ...adult, ...documents }, full, {}],
  [
    "without documents",
    adult,
    full,
    Object.fromEntries(Object.keys(documents).map((name) => [name, texts.booking_pax_info_form_required])),
  ],
  [
    "an infant",
    { passengerType: "INF", firstName: "Bo", lastName: "Li", dateOfBirth: "2029-01-01" },
    plain,
    {},
  ],
  [
    "a child",
    { ...adult, passengerType: "CHD" },
    plain,
    { dateOfBirth: texts.booking_pax_info_form_required },
  ],
  ["accents", { ...adult, firstName: "Zoë" }, plain, { firstName: expect.stringContaining("names: only") }],
  [
    "a short name",
    { ...adult, lastName: "M" },
    plain,
    { lastName: "Last name: at least 2 letters. The guide above says how to enter a shorter one." },
  ],
  [
    "a long name",
    { ...adult, lastName: "M".repeat(41) },
    plain,
    { lastName: "Last name: 40 characters at most" },
  ],
  ["an unseen middle name", { ...adult, middleName: "É" }, plain, {}],
  [
    "a programme only",
    { ...adult, programme: pelora },
    plain,
    { frequentFlyerNumber: texts.booking_pax_info_form_required },
  ],
  [
    "a number only",
    { ...adult, frequentFlyerNumber: "1" },
    plain,
    { programme: texts.booking_pax_info_form_required },
  ],
  [
    "a wrong number",
    { ...adult, programme: pelora, frequentFlyerNumber: "A1" },
    plain,
    { frequentFlyerNumber: texts.booking_pax_info_form_invalid_frequent_flyer_number },
  ],
  [
    "a passport that ends too early",
    { ...adult, ...documents, documentExpiry: "2030-01-15" },
    full,
    { documentExpiry: expect.stringContaining("16/01/2030") },
  ],
  [
    "a passport that never ends",
    { ...adult, ...documents, documentExpiry: "2045-01-02" },
    full,
    { documentExpiry: expect.stringContaining("01/01/2045") },
  ],
])("what is wrong with a passenger: %s", (_, passenger, shown, errors) => {
  const found = Object.entries(findPassengerErrors(passenger, shown, range)).filter(([, error]) => error);
  expect(Object.fromEntries(found)).toEqual(errors);
});

test("only what is in order and wanted goes into the cart, and the rest stays there", () => {
  const stored = { ...adult, ...documents, ...card("ZQ", "5"), tierLevel: "GOLD" };
  const save = (changes: PassengerFormValues, shown: object, isSomebodyElse = false) =>
    collectPassengerFormValues({ ...stored, ...changes }, stored, {
      shown: { ...full, ...shown },
      expiryRange: range,
      isSomebodyElse,
    });
  const folded = { travelDocument: false };
  expect(save({ documentNumber: "N2" }, folded)).toMatchObject({ documentNumber: "N2", tierLevel: "GOLD" });
  expect(save({ documentNumber: "N2", documentExpiry: undefined }, folded)).toMatchObject(documents);
  const nobodys = { documentNumber: undefined, documentExpiry: undefined, documentCountry: undefined };
  expect(save({ documentNumber: "" }, folded, true)).toMatchObject(nobodys);
  expect(save({}, { documents: false })).toMatchObject({ documentNumber: undefined, dateOfBirth: undefined });
  const unasked = { mode: "hidden", documents: false };
  expect(save({ documentNumber: "N2" }, unasked)).toMatchObject(documents);
  expect(save({ documentNumber: "N2" }, unasked, true)).toMatchObject(nobodys);
  expect(save({ middleName: "" }, {}).middleName).toBeUndefined();
  expect(save({ frequentFlyerNumber: "6" }, {}).tierLevel).toBeUndefined();
  // The card of a saved traveller isn't to be seen in an infant's form.
  expect(save({ passengerType: "INF" }, {}, true).frequentFlyerNumber).toBeUndefined();
});

const cartFlying = (dateTime: string): CartResponse => ({
  data: { airOffers: [{ offerItems: [{ air: { bounds: [{}, { flights: [{ id: "1" }, { id: "2" }] }] } }] }] },
  dictionaries: { flight: { 2: { departure: { dateTime } } } },
});

test.each([
  ["2027-08-31T23:50:00", "2028-02-29"],
  ["2026-08-31T23:50:00+09:00", "2027-02-28"],
  ["2027-07-15", "2028-01-15"],
  ["2027-06-15", "2027-12-15"],
])("after a last flight on %s, a passport has to be valid longer than %s", (departure, date) => {
  expect(computePassportValidityDate(cartFlying(departure))).toBe(date);
  expect(passportExpiryRange(date).from).toBe(addDays(date, 1));
});

test("without a known flight, a passport has to be valid tomorrow", () => {
  expect(passportExpiryRange(computePassportValidityDate(undefined)).from).toBe(addDays(today(), 1));
});

test("saved travellers are offered by their age, and once", () => {
  const born = (savedTravellerIndex: number, dateOfBirth?: string) => ({ savedTravellerIndex, dateOfBirth });
  const travellers = [born(0, "1980-01-01"), born(1, "2015-06-30"), born(2, "2015-07-01"), born(3)];
  const inputFields = {
    dob: { ADT: { to: "2010-01-01" }, CHD: { from: "2010-01-02", to: "2015-06-30" }, INF: undefined },
  };
  const offered = (
    index: number,
    passengerType: "ADT" | "CHD" | "INF",
    rules: object | undefined = inputFields,
  ) =>
    savedTravellerCandidates(travellers, {
      index,
      passengerType,
      choices: new Map([[2, 0]]),
      inputFields: rules,
    }).map(({ savedTravellerIndex }) => savedTravellerIndex);
  expect([offered(2, "ADT"), offered(3, "ADT"), offered(3, "CHD"), offered(3, "INF")]).toEqual([
    [0],
    [],
    [1],
    [2],
  ]);
  expect(offered(3, "CHD", {})).toEqual([1, 2, 3]);
});
