import type { BaggageAllowance, BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import {
  baggageQuantityText,
  carryOnLimitsText,
  findBaggageAllowance,
} from "#/booking/pricedetails/rules/baggage_texts";
import type { ServicePassenger } from "#/booking/services/rules/service_ways";
import { lacksItems } from "#/core/records";
import { translate } from "#/toolkit/translations";

type Limits = readonly {
  readonly type?: string | undefined;
  readonly unit?: string | undefined;
  readonly value?: string | undefined;
}[];

const firstLimits = (allowance: BaggageAllowance | undefined): Limits =>
  allowance?.details?.baggageCharacteristics?.[0]?.policyDetails ?? [];

const limitIn = (limits: Limits, type: string, unit: string): string | undefined =>
  limits.find((limit) => limit.type === type && limit.unit === unit)?.value;

// People whose allowance can't be read are told nothing about it.

/** How many kilograms people may take into the cabin of a flight. */
export function carryOnKilograms({ data }: BaggagePolicyResponse, flightId = ""): string | undefined {
  const allowance = data.freeCarryOnAllowance.find(
    ({ flightIds, details }) => details?.baggageCharacteristics && flightIds.includes(flightId),
  );
  if (!allowance && lacksItems(data.freeCarryOnAllowance)) return undefined;
  return limitIn(firstLimits(allowance), "weight", "kilogram") ?? "0";
}

/** The free baggage, as in "2 pieces" or "23kg". Nothing when the airline doesn't say. */
export function checkedBaggageText(
  { data }: BaggagePolicyResponse,
  { flightIds, travelerId }: Pick<ServicePassenger, "flightIds" | "travelerId">,
): string | undefined {
  const allowances = data.freeCheckedBaggageAllowance;
  const details = findBaggageAllowance(allowances, flightIds[0] ?? "", travelerId)?.details;
  if (details?.quantity === undefined) return undefined;
  return baggageQuantityText(details) ?? translate("not_included_in_fare");
}

/** The limits of a bag in the cabin, as in "7kg (15lbs 7kg/22in. 56cm max)". */
export function carryOnText(
  { data }: BaggagePolicyResponse,
  { travelerId }: Pick<ServicePassenger, "travelerId">,
): string | undefined {
  const allowances = data.freeCarryOnAllowance;
  const allowance = allowances.find(({ travelerIds }) => travelerIds.includes(travelerId));
  if (!allowance && lacksItems(allowances)) return undefined;
  const limits = firstLimits(allowance);
  const kilograms = limitIn(limits, "weight", "kilogram");
  if (kilograms === undefined) return translate("not_included_in_fare");
  const [pounds, inches, centimetres] = [
    limitIn(limits, "weight", "pound"),
    limitIn(limits, "size", "inch"),
    limitIn(limits, "size", "centimeter"),
  ];
  if (pounds && inches && centimetres) return carryOnLimitsText({ kilograms, pounds, inches, centimetres });
  const size = [inches && `${inches}in.`, centimetres && `${centimetres}cm max`].filter(Boolean).join(" ");
  const weight = [pounds && `${pounds}lbs`, `${kilograms}kg`].filter(Boolean).join(" ");
  const more = [weight, size].filter(Boolean).join("/");
  return more === `${kilograms}kg` ? more : `${kilograms}kg (${more})`;
}
