import type {
  BaggageAllowance,
  BaggageCharacteristic,
  BaggagePolicyReason,
} from "#/booking/model/baggage_policies";
import { infantOf } from "#/booking/model/infant_of";
import type { BookingTraveler } from "#/booking/model/traveler";
import { capitalizeWords } from "#/core/capital_letters";
import { fullNameOf } from "#/core/people_names";
import { hasTranslation, translateOrFallback } from "#/design/base/texts/translation_helpers";
import { ownText } from "#/toolkit/own_text";
import { findText, translate } from "#/toolkit/translations";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";

/** The first allowance that covers somebody on a flight. */
export const findBaggageAllowance = (
  allowances: readonly BaggageAllowance[],
  flightId: string,
  travelerId = "",
): BaggageAllowance | undefined =>
  allowances.find(
    ({ flightIds, travelerIds }) => flightIds.includes(flightId) && travelerIds.includes(travelerId),
  );

/** The baggage that is included, as in "2 pieces included" or "23kg included". Nothing when nothing is. */
export function includedBaggageText(details: BaggageAllowance["details"]): string | undefined {
  const quantity = baggageQuantityText(details);
  return quantity && translate("booking_baggage_policy_included_baggage", { quantity });
}

/** The amount of baggage, as in "2 pieces" or "23kg". */
export function baggageQuantityText(details: BaggageAllowance["details"]): string | undefined {
  const { quantity = 0, type = "", weightUnit } = details ?? {};
  if (quantity < 1) return undefined;
  const key = `booking_baggage_policy_type_${quantity === 1 ? "" : "plural_"}${type}`.toLowerCase();
  const number = type === "piece" ? String(quantity) : `${quantity}${unitLabel(weightUnit)}`;
  return hasTranslation(key) ? translate(key, { number }) : number;
}

interface CarryOnLimits {
  readonly kilograms: string;
  readonly pounds: string;
  readonly inches: string;
  readonly centimetres: string;
}

/** The limits of a bag in the cabin: "7kg (15lbs 7kg/22in. 56cm max)", and in French "7 kg (56 cm au plus)". */
export const carryOnLimitsText = ({ kilograms, pounds, inches, centimetres }: CarryOnLimits): string =>
  ownText`${kilograms}kg (${pounds}lbs ${kilograms}kg/${inches}in. ${centimetres}cm max)`;

/**
 * The most that a bag may weigh and measure, as in "Checked baggage up to 23kg (50lb) and …". Nothing when no limit is known.
 */
export function policyDetailText({
  reasonForIssuance,
  policyDetails,
}: BaggagePolicyReason): string | undefined {
  const { group, subGroup } = reasonForIssuance?.category ?? {};
  if (group === undefined) return undefined;
  const limits = [
    measurementText("weight", policyDetails, ["kilogram", "pound"]),
    measurementText("size", policyDetails, ["inch", "centimeter"]),
  ].filter((limit) => limit !== undefined);
  if (!limits.length) return undefined;
  const category = [group, subGroup].filter((part) => part !== undefined).join("_");
  const label = capitalizeWords(findText(`baggage_reason_issuance_category_${category}`) ?? "");
  return `${label} ${limits.join(` ${translate("booking_baggage_policy_and")} `)}`.trim();
}

function measurementText(
  type: string,
  limits: readonly BaggageCharacteristic[],
  units: readonly string[],
): string | undefined {
  const placeOf = ({ unit = "" }: BaggageCharacteristic) =>
    units.includes(unit) ? units.indexOf(unit) : units.length;
  const alike = limits
    .filter((limit) => limit.type === type && limit.value && limit.unit)
    .sort((one, other) => placeOf(one) - placeOf(other));
  const [first] = alike;
  if (!first) return undefined;
  const qualifier = findText(`booking_baggage_policy_qualifier_${first.qualifier}`.toLowerCase());
  const values = alike.map(({ value = "", unit }, place) =>
    place ? `(${value}${unitLabel(unit)})` : `${value}${unitLabel(unit)}`,
  );
  return [translate(`booking_baggage_policy_quantity_type_${type}`), qualifier, ...values]
    .filter(Boolean)
    .join(" ");
}

const unitLabel = (unit: string | undefined): string =>
  unit ? translateOrFallback(`booking_baggage_policy_unit_${unit}`.toLowerCase(), ` ${unit}`) : "";

/** The text that says whose baggage service it is. */
export const airlineServiceText = (code: string, name = ""): string =>
  translate("booking_baggage_policy_airlines_service", { name: capitalizeWords(name), code });

/** A traveller, as in "Ms Ada Marsh - Adult (with infant Ben Marsh)". Those without a name and namesakes are numbered. */
export function baggageTravellerLabel(
  traveler: BookingTraveler,
  travelers: readonly BookingTraveler[],
): string {
  const label = `${nameOrNumber(traveler, travelers)} - ${typeText(traveler)}`;
  const infant = infantOf(traveler, travelers);
  if (!infant) return label;
  const companion = translate("booking_baggage_policy_with_passenger", {
    type: typeText(infant),
    passenger: nameOrNumber(infant, travelers),
  });
  return `${label} (${companion})`;
}

const nameOrNumber = (traveler: BookingTraveler, travelers: readonly BookingTraveler[]): string =>
  numbered(fullNameOf(traveler.name), numbersOfNamesakes(travelers).get(traveler.id)) ||
  translate("booking_baggage_policy_passenger", { passenger: travelers.indexOf(traveler) + 1 });

const typeText = ({ passengerTypeCode = "" }: BookingTraveler): string =>
  translate(`booking_baggage_policy_passengers_${passengerTypeCode}`.toLowerCase());
