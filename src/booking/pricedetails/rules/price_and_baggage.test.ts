import { beforeAll, expect, test } from "vitest";
import type { OrderService } from "#/booking/model/order_lines";
import { setTranslations } from "#/toolkit/translations";
import baggageTexts from "#standin/booking/texts/baggage_policy.en_GB.booking.json";
import extrasTexts from "#standin/booking/texts/extras.en_GB.booking.json";
import titles from "#standin/booking/texts/passengers.en_GB.booking.json";
import priceTexts from "#standin/booking/texts/price_details.en_GB.booking.json";
import { baggageTravellerLabel, includedBaggageText, policyDetailText } from "./baggage_texts";
import { describeExtras } from "./extra_texts";
import { buildCartPriceDetails, buildOrderPriceDetails } from "./price_details";

beforeAll(() =>
  setTranslations("app", { en_GB: { ...titles, ...extrasTexts, ...priceTexts, ...baggageTexts } }),
);

const ada = { id: "1", passengerTypeCode: "ADT", name: { title: "MS", firstName: "Ada", lastName: "Marsh" } };
const dan = {
  id: "2",
  passengerTypeCode: "INF",
  accompanyingTravelerId: "1",
  name: { firstName: "Dan", middleName: "Lee", lastName: "Marsh" },
};

const line = (type: string, more: OrderService): OrderService => ({
  descriptions: [{ type: "shortText", content: type }],
  travelerId: "1",
  flightIds: ["F1"],
  isChargeable: true,
  ...more,
});

const config = {
  categories: {
    SEAT: { code: "SEAT", displayPriority: 2 },
    BAGGAGE: { code: "BAGGAGE", displayPriority: 1, localization: { title: "Bags" } },
    VALUE_BUNDLE: { code: "VALUE_BUNDLE" },
    INSURANCE: { code: "INSURANCE", displayPriority: 3 },
  },
  services: {
    SEAT: { category: "SEAT", localization: { title: "Seat" } },
    XBSS: { category: "VALUE_BUNDLE" },
    LOUG: { category: "NOWHERE" },
  },
};

test("an order's extras are told by category, traveller and flight", () => {
  const seat = (seatNumber: string, isChargeable: boolean) => ({ seatNumber, travelerId: "1", isChargeable });
  const original = { currencyCode: "GBP", amount: 4000 };
  const order = {
    travelers: [dan, ada],
    airBounds: [{ flights: [{ id: "F1" }, { id: "F2" }] }],
    specialServiceRequests: [],
    services: [
      line("XBAG", { price: { total: 8000 }, parameters: [{ value: "23KG" }] }),
      line("XBAG", {
        flightIds: ["F2"],
        price: { total: 500 },
        isChargeable: false,
        parameters: [{ value: "2PC" }],
      }),
      line("XBSS", { packServiceId: "P", price: { total: 3500 }, isChargeable: false }),
      line("LOUG", { price: { total: 4800 } }),
    ],
    seats: [
      {
        flightId: "F1",
        seatSelections: [seat("12A", false), seat("12B", true)],
        prices: { totalPrice: { original, discount: { ...original, amount: 3000 } } },
      },
    ],
  };
  const dictionaries = {
    flight: { F1: { departure: { locationCode: "QVZ" }, arrival: { locationCode: "LHR" } } },
  };
  const details = buildOrderPriceDetails(
    { data: order, dictionaries } as Parameters<typeof buildOrderPriceDetails>[0],
    {
      serviceConfig: config,
      insurances: [{ productCode: "Basic", prices: { totalPrice: { original: { amount: 999 } } } }],
      insuranceCommission: 50,
    },
  );
  const told = describeExtras(details, (amount) => `£${amount}`);
  const label = "Ms Ada Marsh with Dan Marsh";
  const first = { id: "F1", heading: "QVZ - LHR:" };
  expect(told).toMatchObject([
    {
      title: "Bags",
      price: "£8000",
      travellers: [
        {
          label,
          flights: [
            { ...first, services: [{ label: "Extra baggage, 23 kg", price: "£8000" }] },
            { heading: " - :", services: [{ label: "Extra baggage", price: "Included" }] },
          ],
        },
      ],
    },
    {
      title: "Seats",
      price: "£3000",
      travellers: [
        {
          label,
          flights: [
            {
              ...first,
              services: [
                { label: "1 × Seat", price: "Included" },
                { label: "1 × Seat", price: "£3000" },
              ],
            },
          ],
        },
      ],
    },
    {
      title: "Travel insurance",
      insurances: [{ label: "Basic cover. We earn 50% of it (£499).", price: "£999" }],
      travellers: [],
    },
    {
      title: "Value bundle",
      travellers: [
        {
          flights: [
            { services: [{ label: "20 kg of baggage and a seat", price: "service_include_bundle_price" }] },
          ],
        },
      ],
    },
  ]);
  expect(told).toHaveLength(4);
});

test("of two prices for adults the later one counts, and a type that nobody knows comes first", () => {
  const price = (base: number, ...travelerIds: string[]) => ({ travelerIds, prices: [{ base }] });
  const unitPrices = [price(1, "1"), price(2, "2"), price(3, "1", "3"), price(4, "4"), price(5, "nobody")];
  const travelers = [ada, dan, { id: "4", passengerTypeCode: "YTH" }];
  const { typePrices } = buildCartPriceDetails({
    data: { travelers, airOffers: [{ offerItems: [{ prices: { unitPrices } }] }] },
  });
  expect(typePrices).toEqual([
    { type: "YTH", count: 1, price: { base: 4 } },
    { type: "ADT", count: 2, price: { base: 3 } },
    { type: "INF", count: 1, price: { base: 2 } },
  ]);
});

test.each([
  [undefined, undefined],
  [{ type: "piece", quantity: 0 }, undefined],
  [{ type: "piece", quantity: 1 }, "1 piece"],
  [{ type: "piece", quantity: 2 }, "2 pieces"],
  [{ type: "weight", quantity: 23, weightUnit: "kilogram" }, "23\u00a0kg in all"],
  [{ type: "trolley", quantity: 2 }, "2"],
])("an allowance of %j reads %s", (details, text) => {
  expect(includedBaggageText(details)).toBe(text);
});

test("limits are told in kilograms and inches first, and only those that have a name", () => {
  const limit = (type: string, value: string, unit: string) => ({ type, value, unit, qualifier: "maximum" });
  const policyDetails = [
    limit("size", "158", "centimeter"),
    limit("weight", "50", "pound"),
    limit("weight", "23", "kilogram"),
    limit("size", "62", "inch"),
    limit("colour", "1", "inch"),
  ];
  const reasonForIssuance = { category: { group: "checked" } };
  expect(policyDetailText({ reasonForIssuance, policyDetails })?.replaceAll("\u00a0", " ")).toBe(
    "Checked Bag: Weight up to 23 kg (50 lb) and size up to 62 in (158 cm)",
  );
  const [heavy, ...others] = [limit("weight", "4", "stone"), { type: "weight", unit: "pound" }];
  const unheard = [{ ...heavy, qualifier: "roughly" }, ...others];
  expect(
    policyDetailText({ reasonForIssuance: { category: { group: "pram" } }, policyDetails: unheard }),
  ).toBe("Weight 4 stone");
  expect(policyDetailText({ policyDetails })).toBeUndefined();
  expect(policyDetailText({ reasonForIssuance, policyDetails: [] })).toBeUndefined();
});

test("who has no name yet is numbered, and an infant is named with its adult", () => {
  const { name: _, ...nobody } = ada;
  expect(baggageTravellerLabel(ada, [ada, dan])).toBe("Ms Ada Marsh - adult (with Dan Lee Marsh, infant)");
  const namesake = { ...ada, id: "ADT-9" };
  expect(baggageTravellerLabel(namesake, [ada, namesake])).toBe("2. Ms Ada Marsh - adult");
  expect(baggageTravellerLabel(nobody, [dan, nobody])).toBe(
    "Passenger 2 - adult (with Dan Lee Marsh, infant)",
  );
});
