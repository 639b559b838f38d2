import type {
  FareConditionDetail,
  FareConditionItem,
  FareConditionsResponse,
  RawFareCondition,
  RawFareConditionsResponse,
} from "#/booking/model/fare_conditions";
import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";
import { fareRules } from "./fare_rules";
import { amountIn, type FareCode, type Offer } from "./fares";
import { fareName } from "./names";
import type { Order } from "./orders";
import { currencyOfSale, dictionariesOf } from "./served_bounds";

/**
 * In dollars and for each person, what it costs to change or to give back a fare, up to three hours before the departure. Without a fee,
 * people can't.
 */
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

/** What can be done in "Manage booking", until when, and nothing that nobody could do or checks. */
function conditionsOf({ family: { code } }: Offer, { offers }: Buyer): Condition[] {
  const { change, refund } = FEES[code];
  const fees = (dollars: number | undefined, ...codes: string[]) =>
    dollars === undefined ? [] : codes.map((fee) => amount(fee, dollars, currencyOfSale(offers)));
  return [
    ...(change === undefined ? [] : [{ category: "change", details: ["FFT", "GUA", "MCF"].map(says) }]),
    {
      category: "change",
      situation: "beforeDeparture",
      details: fees(change, "BDI", "BDU", "BDM", "BDX"),
    },
    { category: "refund", situation: "beforeDeparture", details: fees(refund, "BDM", "BDX") },
    ...["change", "refund"].flatMap((category) =>
      ["beforeDepartureNoShow", "afterDeparture"].map((situation) => ({ category, situation, details: [] })),
    ),
    ...["minimumStay", "maximumStay", "advancePurchase"].map((category) => ({
      category,
      details: [{ descriptionCode: "ASS", localizationParameters: [] }],
    })),
  ];
}

const says = (descriptionCode: string): FareConditionDetail => ({
  descriptionCode,
  localizationParameters: [{ templateType: "BooleanTemplateParameter", value: true }],
});

const amount = (descriptionCode: string, dollars: number, currency: string): FareConditionDetail => ({
  descriptionCode,
  localizationParameters: [
    {
      templateType: "AmountTemplateParameter",
      value: { currency, amount: amountIn(currency, dollars) },
    },
  ],
});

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
