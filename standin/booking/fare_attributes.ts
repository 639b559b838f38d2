import type {
  FareAttributeResponse,
  FareCharacteristic,
  FareFamilyAttributes,
} from "#/booking/model/fare_attributes";
import { type FareCode, type FareFamily, fareFamilies } from "./fares";

/** What each fare includes. "NO-" in front of the last part of an id: it doesn't. `bagsOf` lets people check in as many bags. */
const INCLUDED: Readonly<Record<FareCode, readonly string[]>> = {
  ECOLIGHT: ["cabin-bag", "points-25", "NO-bag", "NO-change", "NO-refund"],
  ECOVALUE: ["cabin-bag", "bag", "points-75", "change-fee", "refund-fee"],
  ECOFLEX: ["cabin-bag", "bag", "points-100", "change", "refund"],
  BUSVALUE: ["cabin-bag", "bag-2", "points-125", "change-fee", "refund-fee"],
  BUSFLEX: ["cabin-bag", "bag-2", "points-150", "change", "refund"],
  FIRSTFLEX: ["cabin-bag", "bag-3", "points-200", "change", "refund"],
};

/** What part of a flight's points a fare brings. */
export function pointsShareOf(code: FareCode): number {
  const points = INCLUDED[code].find((name) => name.startsWith("points-"));
  return Number(points?.slice("points-".length) ?? 100) / 100;
}

const BEST = { economy: "ECOFLEX", business: "BUSFLEX", first: "FIRSTFLEX" } as const;

/** What the best fare of its cabin has and this one lacks. */
const upsellComparisonsOf = ({ code, cabin }: FareFamily): FareCharacteristic[] =>
  characteristics(INCLUDED[BEST[cabin]].filter((name) => !INCLUDED[code].includes(name))).slice(0, 3);

const characteristics = (names: readonly string[]): FareCharacteristic[] =>
  names.map((name) => {
    const subject = name.replace("NO-", "");
    return {
      id: `fare.${name}`,
      icon: subject.replace(/-.*/, ""),
      localization: { title: `fare_includes_${subject}`, value: `fare_includes_${name}_value` },
    };
  });

const KINDS = ["LIGHT", "VALUE", "FLEX"];

/** How the app shows the fares that the engine sells. */
export const fareAttributes: FareAttributeResponse = {
  errors: [],
  warnings: [],
  data: {
    categories: Object.fromEntries(
      KINDS.map((code) => [
        code,
        { code, name: code, fontColor: "#1f2a37", localization: `fare_category_${code}` },
      ]),
    ),
    fareFamilies: Object.fromEntries(
      fareFamilies.map((family): [string, FareFamilyAttributes] => {
        const { code } = family;
        const category = KINDS.find((kind) => code.endsWith(kind));
        return [
          code,
          {
            code,
            category,
            fontColor: "#1f2a37",
            localization: `fare_family_${code}`,
            characteristics: characteristics(INCLUDED[code]),
            allowUpsell: category !== "FLEX",
            upsellComparisons: upsellComparisonsOf(family),
          },
        ];
      }),
    ),
  },
};
