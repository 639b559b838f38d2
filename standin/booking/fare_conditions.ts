import type {
  FareConditionDetail,
  FareConditionItem,
  FareConditionsResponse,
  RawFareCondition,
  RawFareConditionsResponse,
} from "#/booking/model/fare_conditions";
import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";
import { addDays } from "../timetable/airport_time";
import { fareRules } from "./fare_rules";
import { amountIn, type FareCode, type Offer } from "./fares";
import { fareName } from "./names";
import type { Order } from "./orders";
import { currencyOfSale, dictionariesOf } from "./served_bounds";

/** In dollars and for each person, what it costs to change or to give back a fare before the departure. Without a fee, people can't. */
export const FEES: Readonly<Record<FareCode, { readonly change?: number; readonly refund?: number }>> = {
  ECOLIGHT: {},
  ECOVALUE: { change: 60, refund: 100 },
  ECOFLEX: { change: 0, refund: 0 },
  BUSVALUE: { change: 60, refund: 100 },
  BUSFLEX: { change: 0, refund: 0 },
  FIRSTFLEX: { change: 0, refund: 0 },
};

type Buyer = Pick<Order, "travelers" | "offers">;

/** What the fares of a cart or an order allow, as their cards promise. */
export const fareConditionsOf = (buyer: Buyer, language: string): FareConditionsResponse => ({
  data: {
    items: buyer.offers.flatMap((offer) =>
      conditionsOf(offer, buyer).map(
        (condition): FareConditionItem => ({
          travelerIds: buyer.travelers.flatMap(({ id }) => id ?? []),
          flightIds: offer.journey.flights.map(({ id }) => id),
          ...condition,
        }),
      ),
    ),
  },
  dictionaries: withTravelers(buyer, language),
});

const withTravelers = ({ travelers, offers }: Buyer, language: string) => ({
  ...dictionariesOf(offers, language),
  traveler: Object.fromEntries(
    travelers.map(({ id = "", passengerTypeCode, accompanyingTravelerId }) => [
      id,
      { passengerTypeCode, accompanyingTravelerId },
    ]),
  ),
});

type Condition = Pick<FareConditionItem, "category" | "situation" | "details">;

function conditionsOf(offer: Offer, { offers }: Buyer): Condition[] {
  const kind = /LIGHT|VALUE|FLEX/.exec(offer.family.code)?.[0] as "LIGHT" | "VALUE" | "FLEX";
  const fee = (code: string, dollars: number) => amount(code, dollars, currencyOfSale(offers));
  const { change = 0, refund = 0 } = FEES[offer.family.code];
  const penalties = {
    LIGHT: [...noneOf("change"), ...noneOf("refund")],
    VALUE: [
      { category: "change", details: [says("FFT", true), says("GUA", true), says("MCF", true)] },
      {
        category: "change",
        situation: "beforeDeparture",
        details: [
          says("BDV", true),
          fee("BDI", change),
          fee("BDU", change),
          fee("BDM", change),
          fee("BDX", change),
        ],
      },
      {
        category: "change",
        situation: "beforeDepartureNoShow",
        details: [fee("BNC", 120), fee("BNT", 120)],
      },
      { category: "change", situation: "afterDeparture", details: [fee("ADC", 90)] },
      { category: "refund", situation: "beforeDeparture", details: [fee("BDM", refund), fee("BDX", refund)] },
      { category: "refund", situation: "beforeDepartureNoShow", details: [fee("BNM", 200), fee("BNX", 200)] },
      { category: "refund", situation: "afterDeparture", details: [] },
    ],
    FLEX: [
      {
        category: "change",
        situation: "beforeDeparture",
        details: [fee("BDC", 0), fee("BDM", 0), fee("BDX", 0)],
      },
      { category: "change", situation: "beforeDepartureNoShow", details: [fee("BNC", 50), fee("BNT", 50)] },
      { category: "change", situation: "afterDeparture", details: [fee("ADC", 0), fee("ADT", 0)] },
      ...(offer.family.cabin === "economy" ? [] : [{ category: "refund", details: [unrestricted] }]),
      { category: "refund", situation: "beforeDeparture", details: [fee("BDT", 0)] },
      { category: "refund", situation: "beforeDepartureNoShow", details: [fee("BNT", 80)] },
      { category: "refund", situation: "afterDeparture", details: [fee("ADT", 80)] },
    ],
  } satisfies Readonly<Record<string, readonly Condition[]>>;
  return [...penalties[kind], ...staysOf(offer, offers, kind === "FLEX")];
}

const noneOf = (category: string): Condition[] =>
  ["beforeDeparture", "beforeDepartureNoShow", "afterDeparture"].map((situation) => ({
    ...{ category, situation },
    details: [],
  }));

/** How long people have to stay away, may stay away, and have to book ahead. */
function staysOf({ journey }: Offer, offers: readonly Offer[], isFree: boolean): Condition[] {
  const [first] = journey.flights;
  const turn = offers[0]?.journey.flights.at(-1)?.arrival;
  const day = (days: number) => date(addDays(first.date, days));
  return [
    {
      category: "minimumStay",
      details:
        isFree || offers.length < 2
          ? [unrestricted]
          : [
              detail(
                "MNS",
                date(addDays((turn?.clock ?? first.date).slice(0, 10), 2)),
                place(turn?.airport.code),
              ),
            ],
    },
    { category: "maximumStay", details: isFree ? [unrestricted] : [detail("MSC", day(180))] },
    { category: "advancePurchase", details: isFree ? [] : [detail("LTD", day(-7))] },
  ];
}

type Parameters = NonNullable<FareConditionDetail["localizationParameters"]>;

const detail = (descriptionCode: string, ...localizationParameters: Parameters): FareConditionDetail => ({
  descriptionCode,
  localizationParameters,
});

const unrestricted = detail("ASS");

const says = (code: string, value: boolean): FareConditionDetail =>
  detail(code, { templateType: "BooleanTemplateParameter", value });

const amount = (code: string, dollars: number, currency: string): FareConditionDetail =>
  detail(code, {
    templateType: "AmountTemplateParameter",
    value: { currency, amount: amountIn(currency, dollars) },
  });

const date = (day: string) => ({ templateType: "DateTimeTemplateParameter", value: `${day}T23:59:00+00:00` });
const place = (value: string | undefined) => ({ templateType: "LocationCodeTemplateParameter", value });

/** The conditions of fares in full. */
export const rawFareConditionsOf = (
  buyer: Buyer,
  { categories, travelerIds }: Readonly<Record<"categories" | "travelerIds", readonly string[]>>,
  call: Call,
): RawFareConditionsResponse => ({
  data: {
    items: buyer.offers.flatMap((offer) =>
      travelerIds.flatMap((travelerId) =>
        categories.flatMap((category): RawFareCondition[] => {
          const rules = fareRules[category]?.map(inLanguageOf(call));
          if (!rules) return [];
          return [
            {
              category,
              travelerIds: [travelerId],
              flightIds: offer.journey.flights.map(({ id }) => id),
              rawDescription: [fareName(call, offer.family.code), ...rules].join("\n"),
            },
          ];
        }),
      ),
    ),
  },
  dictionaries: withTravelers(buyer, call.language),
});
