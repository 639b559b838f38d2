import type { ExtraLines } from "#/booking/model/extra_lines";
import type { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import type { OrderDetailsResponse } from "#/booking/model/order";
import {
  categoryName,
  countedText,
  type ExtraCategory,
  extraName,
  extrasByWay,
  extrasOf,
  extrasPriceText,
  type OrderExtra,
  orderExtras,
  type WayExtras,
} from "#/booking/model/order_extras";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { fullNameOf, initialsOf } from "#/core/people_names";
import { translate } from "#/toolkit/translations";
import { flightNumberText } from "#/travel/flights/flight_texts";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";

/** The extras of one category that an order holds. */
export interface ExtraSummaryCategory {
  readonly title: string;
  readonly priceText: string;
  readonly categoryCode: string;
  /** A note that has to follow the title. */
  readonly note?: string | undefined;
  readonly passengers: readonly ExtraSummaryPassenger[];
}

export interface ExtraSummaryPassenger {
  readonly travelerId: string;
  /** The passenger's place among the travellers, from 0. */
  readonly colourIndex: number;
  readonly initials: string;
  readonly fullName: string;
  /** The text in place of flights, for what isn't for a flight. */
  readonly emptyText?: string | undefined;
  readonly flightLines: readonly ExtraSummaryFlightLine[];
}

export interface ExtraSummaryFlightLine {
  readonly id: string;
  /** The ends of the way, as in "QVZ - LHR". */
  readonly routeText: string;
  /** The seats and the flights, as in "(12A - ZQ10)". */
  readonly detail: string;
  readonly services: readonly string[];
}

interface Facts {
  readonly order: OrderDetailsResponse;
  readonly config: ExtraServiceConfigData;
  /** The insurances that people pay for, whether the order holds them already or not. */
  readonly insurances: ExtraLines["insurances"];
  /** The commission on the insurance, in percent. */
  readonly commission: number;
  readonly formatAmount: (amount: number) => string;
}

/** Categories of what isn't for anybody in particular. They have a price only. */
const WITHOUT_PASSENGERS = ["COSX", "INSURANCE", "TIME"];
const INSURANCE_PLACE = 200;
const USUAL_PLACE = 100;

/** The extras of an order, in the order of their tiles. What came with a bundle is told as the bundle. */
export function buildExtraSummary(facts: Facts): ExtraSummaryCategory[] {
  const { order, config, insurances } = facts;
  const placeOf = ({ code, config: category }: ExtraCategory) =>
    code === "INSURANCE" ? INSURANCE_PLACE : (category?.displayPriority ?? USUAL_PLACE);
  return orderExtras({ ...order.data, insurances }, config)
    .sort((one, other) => placeOf(one) - placeOf(other))
    .flatMap((category) => describeCategory(category, facts));
}

function describeCategory(category: ExtraCategory, facts: Facts): ExtraSummaryCategory[] {
  const { formatAmount } = facts;
  const { code, amount } = category;
  const extras = category.extras.filter((extra) => code === "SEAT" || !extra.isBundled);
  const [first] = extras;
  if (!first) return [];
  return [
    {
      categoryCode: code,
      title: titleOf(code, first),
      note: code === "INSURANCE" ? commissionText(amount, facts) : undefined,
      priceText: extrasPriceText(amount, formatAmount, translate("booking_free_charge")),
      passengers: WITHOUT_PASSENGERS.includes(code) ? [] : passengersWith(extras, code, facts),
    },
  ];
}

function titleOf(category: string, first: OrderExtra): string {
  if (category === "TIME") return translate("booking_need_time_to_think");
  return category === "INSURANCE" ? extraName(first) : categoryName(category, undefined);
}

const commissionText = (
  amount: number | undefined,
  { commission, formatAmount }: Facts,
): string | undefined =>
  commission && amount !== undefined
    ? translate("insurance_commission_text", {
        commissionPercent: commission,
        commissionAmount: formatAmount(Math.trunc((amount * commission) / 100)),
      })
    : undefined;

/** The passengers who have something of a category. */
function passengersWith(
  extras: readonly OrderExtra[],
  category: string,
  { order: { data, dictionaries } }: Facts,
): ExtraSummaryPassenger[] {
  const isPass = category.includes("MULTI_ATTRACTION");
  const namesakes = numbersOfNamesakes(data.travelers);
  return (data.travelers ?? []).flatMap((traveller, colourIndex) => {
    const own = extrasOf(traveller, extras);
    if (!own.length) return [];
    const ways = isPass ? [] : extrasByWay(own, { bounds: data.airBounds, dictionaries });
    return [
      {
        travelerId: traveller.id ?? "",
        colourIndex,
        initials: initialsOf(traveller.name),
        fullName: numbered(fullNameOf(traveller.name), namesakes.get(traveller.id)),
        emptyText: isPass ? [...new Set(own.map(extraName))].join(", ") : undefined,
        flightLines: ways.map((way) => flightLine(way, category, dictionaries)),
      },
    ];
  });
}

function flightLine(
  { flightIds, ends, extras }: WayExtras,
  category: string,
  dictionaries: OrderDetailsResponse["dictionaries"],
): ExtraSummaryFlightLine {
  const flights = flightIds.map((id) =>
    flightNumberText(findDictionaryFlight({ dictionaries }, id)?.flightDesignator?.marketing),
  );
  const isNamed = category !== "SEAT" && category !== "BAGGAGE";
  const details = extras.map(({ count, detail = "" }) => countedText(count, detail)).join(", ");
  return {
    id: flightIds.join(),
    routeText: ends.join(" - "),
    detail: isNamed ? "" : `(${details} - ${flights.join(", ")})`,
    services: isNamed ? extras.map((extra) => countedName(extra, category)) : [],
  };
}

const COUNTED: Readonly<Record<string, string>> = {
  MEAL: " x ",
  MEAL_ORDER: " x ",
  EYPOML: " x ",
  SPECIALASSISTANCE: " ",
};

function countedName(extra: OrderExtra, category: string): string {
  const sign = COUNTED[category];
  return sign ? `${extra.count}${sign}${extraName(extra)}` : extraName(extra);
}
