import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import type { BookingOrder } from "#/booking/model/order";
import { serviceCode } from "#/booking/model/service_codes";
import { baggageQuantityText, findBaggageAllowance } from "#/booking/pricedetails/rules/baggage_texts";
import { translate } from "#/toolkit/translations";

export interface BaggageSources {
  readonly baggagePolicy: BaggagePolicyResponse | undefined;
  /** Of the order before its payment: only there, baggage has its weight. */
  readonly orderedServices: BookingOrder["services"];
}

/** What somebody may take along on a flight: into the cabin, with the fare, and in addition. Only what is known. */
export function baggageTexts(
  flightId: string,
  travellerId: string,
  { baggagePolicy, orderedServices = [] }: BaggageSources,
): string[] {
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
    carry_on_bag_details:
      isLimited && `${kilograms}kg (${pounds}lbs ${kilograms}kg/${inches}in. ${centimetres}cm max)`,
    booking_confirmation_included_checkin_baggage: precededByBlank(baggageQuantityText(checked)),
    booking_confirmation_added_checkin_baggage: orderedServices.find(
      (service) => serviceCode(service) === "XBAG" && service.travelerId === travellerId,
    )?.parameters?.[0]?.value,
  };
  return Object.entries(lines).flatMap(([key, value]) => (value ? [translate(key, { value })] : []));
}

/** The text of the included baggage has no blank of its own before the value. */
const precededByBlank = (value: string | undefined) => value && ` ${value}`;
