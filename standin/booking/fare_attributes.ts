import type {
  FareAttributeResponse,
  FareCharacteristic,
  FareFamilyAttributes,
} from "#/booking/model/fare_attributes";
import { fareFamilies } from "./fares";

/** What each kind of fare includes. "NO-" in front of the last part of an id: it doesn't. */
const INCLUDED: Readonly<Record<string, readonly string[]>> = {
  LIGHT: ["cabin-bag", "points-25", "NO-bag", "NO-change", "NO-refund"],
  VALUE: ["cabin-bag", "bag", "points-75", "change-fee", "refund-fee"],
  FLEX: ["cabin-bag", "bag", "points-100", "change", "refund"],
};

/** What part of a flight's points a fare brings. */
export function pointsShareOf(code: string): number {
  const points = INCLUDED[kindOf(code)]?.find((name) => name.startsWith("points-"));
  return Number(points?.slice("points-".length) ?? 100) / 100;
}

const characteristicsOf = (kind: string): FareCharacteristic[] => characteristics(INCLUDED[kind]);

/** What the best fares have and this one lacks. */
const upsellComparisonsOf = (kind: string): FareCharacteristic[] =>
  characteristics(INCLUDED.FLEX?.filter((name) => !INCLUDED[kind]?.includes(name))).slice(0, 3);

const characteristics = (names: readonly string[] = []): FareCharacteristic[] =>
  names.map((name) => {
    const subject = name.replace("NO-", "");
    return {
      id: `fare.${name}`,
      icon: subject.replace(/-.*/, ""),
      localization: { title: `fare_includes_${subject}`, value: `fare_includes_${name}_value` },
    };
  });

const kindOf = (code: string): string => code.replace(/^(ECO|BUS|FIRST)/, "");

/** How the app shows the fares that the engine sells. */
export const fareAttributes: FareAttributeResponse = {
  errors: [],
  warnings: [],
  data: {
    categories: Object.fromEntries(
      Object.keys(INCLUDED).map((code) => [
        code,
        { code, name: code, fontColor: "#1f2a37", localization: `fare_category_${code}` },
      ]),
    ),
    fareFamilies: Object.fromEntries(
      fareFamilies.map(({ code }): [string, FareFamilyAttributes] => {
        const category = kindOf(code);
        return [
          code,
          {
            code,
            category,
            fontColor: "#1f2a37",
            localization: `fare_family_${code}`,
            characteristics: characteristicsOf(category),
            allowUpsell: category !== "FLEX",
            upsellComparisons: upsellComparisonsOf(category),
          },
        ];
      }),
    ),
  },
};
