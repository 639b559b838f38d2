import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import { countedText, type OrderExtra } from "#/booking/model/order_extras";
import {
  baggageQuantityText,
  carryOnLimitsText,
  findBaggageAllowance,
} from "#/booking/pricedetails/rules/baggage_texts";
import { translate } from "#/toolkit/translations";

/** What somebody may take along on a flight: into the cabin, with the fare, and in addition. Only what is known. */
export function baggageTexts(
  flightId: string,
  added: readonly OrderExtra[],
  baggagePolicy: BaggagePolicyResponse | undefined,
): string[] {
  const travellerId = added[0]?.travelerId;
  const { freeCarryOnAllowance = [], freeCheckedBaggageAllowance = [] } = baggagePolicy?.data ?? {};
  const carryOn = findBaggageAllowance(freeCarryOnAllowance, flightId, travellerId)?.details;
  const limits = carryOn?.baggageCharacteristics?.[0]?.policyDetails ?? [];
  const limit = (type: string, unit: string) =>
    limits.find((entry) => entry.type === type && entry.unit === unit)?.value;
  const [kilograms, pounds] = [limit("weight", "kilogram"), limit("weight", "pound")];
  const [inches, centimetres] = [limit("size", "inch"), limit("size", "centimeter")];
  const isLimited = kilograms && pounds && inches && centimetres;
  const checked = findBaggageAllowance(freeCheckedBaggageAllowance, flightId, travellerId)?.details;
  const lines = {
    carry_on_bag_details: isLimited && carryOnLimitsText({ kilograms, pounds, inches, centimetres }),
    booking_confirmation_included_checkin_baggage: precededByBlank(baggageQuantityText(checked)),
    booking_confirmation_added_checkin_baggage: added
      .flatMap(({ count, detail }) => (detail ? countedText(count, detail) : []))
      .join(", "),
  };
  return Object.entries(lines).flatMap(([key, value]) => (value ? [translate(key, { value })] : []));
}

/** A value with a blank before it: the text of the included baggage has none of its own there. */
const precededByBlank = (value: string | undefined) => value && ` ${value}`;
