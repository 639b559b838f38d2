import * as v from "valibot";
import { beforeEach, expect, test } from "vitest";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { OrderConfirmationResponse } from "#/booking/model/confirmed_order";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { completeConfirmation, paidCurrency } from "#/booking/payment/open_orders/confirmation_request";
import { writeRecord } from "#/core/records";
import { setTranslations } from "#/toolkit/translations";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import cartTexts from "#standin/booking/texts/cart.en_GB.json";
import texts from "#standin/booking/texts/confirmation.en_GB.json";
import formTextsInFrench from "#standin/booking/texts/passenger_form.fr_FR.booking.json";
import checkInTexts from "#standin/checkin/confirmation/confirmation.en_GB.json";
import { describeContacts, describePassengers } from "./passenger_texts";
import { describePayment } from "./payment_message";
import { buildPurchase } from "./purchase";
import { buildServiceSummary } from "./service_summary";
import { itineraryText, tripText } from "./trip_texts";

beforeEach(() => setTranslations("app", { en_GB: { ...checkInTexts, ...cartTexts, ...texts } }));

const read = (data: object, currency: object = { USD: { decimalPlaces: 2 } }) =>
  v.parse(OrderConfirmationResponse, {
    data,
    dictionaries: {
      currency,
      flight: {
        F1: {
          departure: { locationCode: "QVZ", dateTime: "2027-01-20T00:30:00+03:00" },
          arrival: { locationCode: "LHR" },
        },
        F2: { departure: { locationCode: "LHR" }, arrival: { locationCode: "QVZ" } },
      },
    },
  });

test.each([
  ["yen", "JPY", 0, 81_500, undefined, "JPY 81,500"],
  ["dinars", "KWD", 3, 123_450, undefined, "KWD 123.450"],
  ["euros for yen", "JPY", 0, 81_500, { rate: 0.006, code: "EUR", decimals: 2 }, "EUR 489.00"],
] as const)(
  "in %s, the total has the right places and name",
  (_, code, decimalPlaces, total, paid, expected) => {
    const conversionDetails = paid && {
      conversionRate: paid.rate,
      convertedAmount: { value: 48_900, currencyCode: paid.code },
    };
    const answer = read(
      {
        prices: { totalPrice: [{ default: { total, currencyCode: code } }] },
        seats: [{ prices: { totalPrice: { original: { amount: 0, currency: code } } } }],
        paymentRecords: [
          { paymentTransactions: [{ selectedCurrencyConversionProposal: { conversionDetails } }] },
        ],
      },
      { [code]: { decimalPlaces }, ...(paid && { [paid.code]: { decimalPlaces: paid.decimals } }) },
    );
    const cost = tripCost({ orderDetails: answer, chosenPaymentCurrency: paidCurrency(answer) });
    expect(formatTripAmount(cost)).toBe(expected);
  },
);

test.each([
  ["prices", {}],
  ["a total", { prices: { totalPrice: [{ default: { base: 100_000 } }] } }],
  ["the currency of its total", { prices: { totalPrice: [{ default: { total: 123_456 } }] } }],
])("a confirmation without %s costs what its order costs, and reaches the same people", (_, data) => {
  const order = read({
    prices: { totalPrice: [{ default: { total: 123_456, currencyCode: "USD" } }] },
    contacts: { mainContact: { email: { address: "ada@example.com" } } },
    travelers: [traveler("1", "ADT", "Ada")],
  });
  const phone = { countryPhoneExtension: "44", number: "7700900123" };
  const answer = v.parse(OrderConfirmationResponse, {
    data: { ...data, contacts: { mainContact: { phone } } },
    dictionaries: { currency: null },
  });
  const confirmed = completeConfirmation(answer, order as unknown as OrderDetailsResponse);
  expect(formatTripAmount(tripCost({ orderDetails: confirmed }))).toBe("USD 1,234.56");
  expect(describePassengers(confirmed, []).map(({ name }) => name)).toEqual(["Ada Lee"]);
  expect(describeContacts(confirmed)).toMatchObject([
    { phone: "+447700900123", emails: ["ada@example.com"] },
  ]);
});

const traveler = (id: string, passengerTypeCode: string, firstName: string, more: object = {}) => ({
  id,
  passengerTypeCode,
  name: { firstName, lastName: "Lee" },
  ...more,
});

test("passengers are told by type, each with the own ticket, and the order stays as it was", () => {
  const passport = { documentNumber: "P1", expiry: "2030-01-02T00:00:00.000", nationalityCode: "GBR" };
  const answer = read({
    travelers: [
      traveler("3", "INF", "Baby", { accompanyingTravelerId: "1" }),
      traveler("2", "CHD", "Mary Ann", { accompanyingTravelerId: "nobody" }),
      traveler("1", "ADT", "John", { gender: "MALE", passport }),
    ],
    travelDocuments: [
      { id: "T0", documentType: "eticket", status: "issued", travelerIds: ["1"] },
      { id: "T1", documentType: "eticket", status: "ISSUED", travelerIds: ["1", "3"] },
    ],
  });
  const told = describePassengers(answer, [{ alpha3Code: "GBR", name: "United Kingdom" }] as never);
  expect(told.map(({ name, initials, companion, ticket }) => [name, initials, companion, ticket])).toEqual([
    ["John Lee", "JL", undefined, "T1"],
    ["Mary Ann Lee", "ML", undefined, undefined],
    ["Baby Lee", "BL", "travelling with John Lee", "T1"],
  ]);
  expect(told[0]?.details.map(({ value }) => value)).toEqual(["Male", "United Kingdom", "P1", "02/01/2030"]);
  expect(answer.data.travelers.map(({ id }) => id)).toEqual(["3", "2", "1"]);
});

test("a passenger's gender reads as in the form in which people have chosen it", () => {
  setTranslations("app", { en_GB: formTextsInFrench });
  const answer = read({ travelers: [traveler("1", "ADT", "Jeanne", { gender: "FEMALE" })] });
  expect(describePassengers(answer, [])[0]?.details.map(({ value }) => value)).toEqual(["Féminin"]);
});

test("a contact shows what there is", () => {
  const contactsOf = (contacts: object) => describeContacts(read({ contacts }));
  expect(contactsOf({ mainContact: { email: { address: "Ada@Example.com" } } })).toMatchObject([
    { phone: "", emails: ["ada@example.com"] },
  ]);
  const emergencyContact = { number: "123", addresseeName: "Eva" };
  const mainContact = { phone: { countryPhoneExtension: "44", number: "7700" } };
  expect(contactsOf({ mainContact, emergencyContact })).toMatchObject([
    { phone: "+447700" },
    { name: "Eva", phone: "123" },
  ]);
});

const service = (id: string, code: string, more: object = {}) => ({
  id,
  travelerId: "1",
  flightIds: ["F1"],
  descriptions: [{ type: "shortText", content: code }],
  ...more,
});

test("extras are told by category, without the parts of a bundle and without a hold", () => {
  const price = { total: 1500, currencyCode: "JPY" };
  const answer = read(
    {
      travelers: [traveler("1", "ADT", "John")],
      insurances: [{ productCode: "BASIC", confirmationNumber: "POL1" }],
      seats: [
        { flightId: "F2", seatSelections: [{ travelerId: "1", seatNumber: "30C" }] },
        { flightId: "F1", seatSelections: [{ travelerId: "1", seatNumber: "12A" }] },
      ],
      services: [
        service("S1", "XBAG"),
        service("S2", "XBAG", { flightIds: ["F2"] }),
        service("S3", "PACK", { packDetails: { subServiceIds: ["S4"] } }),
        service("S4", "LOUG"),
        service("S5", "COSX", { price, isChargeable: true }),
        service("S6", "TIME"),
        service("S7", "EYCH", { quantity: 2 }),
        service("S8", "EYCH"),
      ],
    },
    { JPY: { decimalPlaces: 0 } },
  );
  const codes = ["C0AA", "PACK", "LOUG", "COSX", "TIME", "EYCH"];
  const byCode = (entry: (code: string) => object) =>
    Object.fromEntries(codes.map((code) => [code, entry(code)]));
  const config = {
    data: { services: byCode((category) => ({ category })), categories: byCode((code) => ({ code })) },
  } as never;
  const limits = { weight: ["kilogram", "pound"], size: ["inch", "centimeter"] };
  const policyDetails = Object.entries(limits).flatMap(([type, units]) =>
    units.map((unit) => ({ type, unit, value: "7" })),
  );
  const allowance = {
    flightIds: ["F1"],
    travelerIds: ["1"],
    details: { baggageCharacteristics: [{ policyDetails }] },
  };
  const items = buildServiceSummary(answer, {
    config,
    trip: { bounds: [{ flights: [{ id: "F1" }, { id: "F2" }] }], dictionaries: answer.dictionaries },
    baggagePolicy: { data: { freeCarryOnAllowance: [allowance], freeCheckedBaggageAllowance: [] } } as never,
    orderedServices: [
      { ...service("S2 before", "XBAG", { flightIds: ["F2"] }), parameters: [{ value: "5KG" }] },
      { ...service("S1", "XBAG"), parameters: [{ value: "20KG" }] },
    ],
  });
  expect(items.map(({ code }) => code)).toEqual(["INSURANCE", "SEAT", "C0AA", "PACK", "COSX", "EYCH"]);
  const linesOf = (code: string) => items.find((item) => item.code === code)?.travellerGroups[0]?.lines;
  expect(linesOf("SEAT")?.map(({ route, detail }) => [route, detail])).toEqual([
    ["QVZ-LHR", "12A"],
    ["LHR-QVZ", "30C"],
  ]);
  expect(linesOf("C0AA")?.map(({ detail }) => detail.split("\n").length)).toEqual([2, 1]);
  expect(linesOf("C0AA")?.map(({ detail }) => /\d+\skg/.exec(detail)?.[0])).toEqual([
    "20\u00a0kg",
    "5\u00a0kg",
  ]);
  expect(linesOf("EYCH")?.map(({ detail }) => detail)).toEqual([expect.stringContaining("3 x ")]);
  expect(items.at(-2)?.contribution).toBe(1500);
});

test.each([
  [{ concealedCardNumber: "X42" }, true, false, texts.booking_confirmation_payment_success],
  [{ mopLabel: "label_voucher" }, true, false, texts.booking_confirmation_payment_success_voucher],
  [{ mopLabel: "wallet" }, false, false, texts.booking_confirmation_payment_success_ticketing_fail_non_card],
  [{ concealedCardNumber: "X42" }, false, true, texts.booking_confirmation_payment_success_TTT],
] as const)(
  "after %j with tickets %s and hold %s, people read what holds",
  (paid, hasTickets, isOnHold, text) => {
    const payment = { status: true, ...paid } as PaymentResult;
    const said = describePayment({
      payment,
      hasTickets,
      isOnHold,
      paidOn: "2027-01-20",
      email: "",
      session: {},
    });
    const plain = (words: string) => words.replace(/@\w+|X42|20 Jan 2027/g, "").replace(/\s+/g, " ");
    const expected = text
      .replace("@email", "your e-mail address")
      .replace("@paymentType", "your payment method");
    expect(plain(said.message)).toBe(plain(expected));
  },
);

test.each([
  ["VI", "USD 5,019.00 was charged to your Visa card X42 on 20 Jan 2027."],
  ["QQ", "USD 5,019.00 was charged to QQ X42 on 20 Jan 2027."],
])("a payment by a card of %s reads as people would say it", (cardVendor, said) => {
  const payment = { status: true, currencyCode: "USD", paymentAmount: "5019.00", concealedCardNumber: "X42" };
  const facts = { paidOn: "2027-01-20", isOnHold: false, hasTickets: true, email: "", session: {} };
  expect(
    describePayment({ payment: { ...payment, cardVendor } as PaymentResult, ...facts }).message,
  ).toContain(said);
});

test("the text about a direct return names both ends of the way out, and its local date", () => {
  const { dictionaries } = read({});
  const bounds = [
    { originLocationCode: "QVZ", destinationLocationCode: "LHR", flights: [{ id: "F1" }] },
    { originLocationCode: "LHR", destinationLocationCode: "QVZ", flights: [{ id: "F2" }] },
  ];
  expect(itineraryText({ bounds, dictionaries }, undefined)).toContain("from QVZ to LHR on 20/01/2027.");
  const cost = {
    total: 5000,
    flights: {},
    currencyCode: "USD",
    decimals: 2,
    orderDecimals: 2,
    exchangeRate: 1,
  };
  // An unknown fare isn't the total.
  expect(itineraryText({ bounds, dictionaries }, cost as never)).toContain("Total price USD 50.00\n");
  const flights = { base: 3000, total: 4500 };
  expect(itineraryText({ bounds, dictionaries }, { ...cost, flights } as never)).toBe(
    "from QVZ to LHR on 20/01/2027.\nDetails\n\n" +
      "Total price USD 50.00 Fare USD 30.00 Taxes and charges USD 15.00\n\nMy trip",
  );
});

test.each([
  ["QVZ-LHR", "One-way trip to LHR"],
  ["QVZ-LHR LHR-QVZ", "Return trip to LHR from"],
  ["QVZ-LHR LHR-HND", "Trip to LHR, HND from"],
  ["QVZ-LHR LHR-HND HND-QVZ", "Trip to LHR, HND from"],
])("%s is a %s", (journey, words) => {
  const bounds = journey.split(" ").map((way) => {
    const [originLocationCode, destinationLocationCode] = way.split("-");
    return { originLocationCode, destinationLocationCode };
  });
  const booking = { entryAirports: { airportsByCode: new Map() }, entryRequest: {} } as never;
  expect(tripText({ bounds, dictionaries: undefined } as never, booking)).toContain(words);
});

test("a purchase tells what was paid and how, without the card", () => {
  const payment = {
    status: true,
    mopId: "CARD",
    error: null,
    errorCode: null,
    currencyCode: "USD",
    ppId: "PP-1",
    priceTotal: "1,234.50",
    paymentAmount: "soon",
    cardBin: "4242",
    cardVendor: "Master Card",
  };
  const airBounds = [{ originLocationCode: "QVZ", destinationLocationCode: "LHR", flights: [{ id: "F1" }] }];
  const services = [service("S1", "PACK", { packDetails: { subServiceIds: ["S2"] } }), service("S2", "LOUG")];
  const state = {
    orderDetails: {
      ...read({}),
      data: { id: "ABC123", airBounds, travelers: [traveler("1", "ADT", "John")], services },
    },
    extraServiceConfig: {
      data: {
        services: { PACK: { category: "packs" }, LOUG: { category: "lounges" } },
        categories: { packs: { code: "packs" }, lounges: { code: "lounges" } },
      },
    },
    selectedAirBounds: new Map(),
    entryRequest: { search: {} },
  } as unknown as BookingStateDataProvider;
  const purchaseBy = (mopLabel: string) => buildPurchase(state, { ...payment, mopLabel });
  expect(purchaseBy("label_mop_creditcardtok").order).toMatchObject({
    priceTotal: 1234.5,
    payments: [{ paymentType: "credit-card:master-card", binRange: "4242" }],
  });
  expect(purchaseBy("label_voucher").order.payments).toEqual([
    { paymentType: "voucher-payment", binRange: "" },
  ]);
  // Shortly after midnight at the airport, it is still the day before in UTC.
  const [bundle, ticket] = purchaseBy("").productListItems;
  expect(bundle?.name).toBe("PACK");
  expect(ticket).toMatchObject({ name: "QVZ-LHR", quantity: 1 });
  expect(ticket?._experience?.analytics.customDimensions.eVars.eVar37).toBe("19-01-2027");
});

test("a confirmed order that is written has all its keys", () => {
  const { data } = read({ travelers: [{ passport: { expiry: "2030-01-02" } }] });
  const written = writeRecord(OrderConfirmationResponse.entries.data, data) as { travelers: object[] };
  expect(written).toMatchObject({ contacts: null, seats: [] });
  expect(written.travelers[0]).toMatchObject({ passport: { expiryDate: "2030-01-02", id: null } });
});
