import { setTimeout } from "node:timers/promises";
import { fail } from "../core/failure";

const situations = [
  "SINGLE",
  "LASTMINUTE",
  "NOFLIGHTS",
  "NODAY",
  "WARN700066",
  "WARN700037",
  "WARN700066ALONE",
  "WARN700037ALONE",
  "VARIETY",
  "ELSEWHERE",
  "CROWDED",
  "CARTNOID",
  "CARTREFUSED",
  "CARTUNREAD",
] as const;
export type FareSituation = (typeof situations)[number];

const troubles = ["LATE", "SILENT", "500", "504", "600040", "WRONG", "EMPTY"];
const places = ["LIST", "STRIP", "MATRIX"] as const;

/** The promotion codes that raise something special once flights are chosen. The README tells what. */
export const fareSpecialCodes: readonly string[] = [
  ...situations,
  "FLEXIBLE",
  ...places.flatMap((place) => troubles.map((trouble) => place + trouble)),
];

export const isSituation = (promotionCode: string | undefined, situation: FareSituation): boolean =>
  promotionCode?.toUpperCase() === situation;

/** Whether people don't mind the days. They see the calendar matrix first. */
export const hasFlexibleDates = (promotionCode: string | undefined): boolean =>
  /^(FLEXIBLE$|MATRIX)/.test(promotionCode ?? "");

/** Brings the trouble asked for upon one of the calls for flights and their prices. */
export async function meetTrouble<Answer extends object>(
  place: (typeof places)[number],
  promotionCode: string | undefined,
  answer: Answer,
): Promise<Answer | { readonly data?: string }> {
  const code = promotionCode?.toUpperCase() ?? "";
  const trouble = code.startsWith(place) ? code.slice(place.length) : "";
  if (trouble === "LATE") await setTimeout(4000);
  if (trouble === "SILENT") await setTimeout(40_000);
  if (trouble === "WRONG") return { data: "wrong" };
  if (trouble === "EMPTY") return {};
  if (/^\d+$/.test(trouble))
    fail(trouble.length === 3 ? Number(trouble) : 400, trouble, "The flights can't be had, as asked for");
  return answer;
}
