import type {
  CheckInAllowanceItem,
  CheckInAllowanceTraveler,
} from "#/checkin/confirmation/records/baggage_allowance";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { findText, translate } from "#/toolkit/translations";

/** The travellers of a journey as those of an allowance. */
export const allowanceTravelersOfJourney = (
  journey: CheckInJourney | undefined,
): CheckInAllowanceTraveler[] =>
  (journey?.travelers ?? []).map(({ id, accompanyingTravelerId, name, passengerTypeCode }) => ({
    id,
    accompanyingTravelerId,
    name: { firstName: name?.firstName, lastName: name?.lastName },
    passengerTypeCode,
  }));

/** The line for an allowance: "Your allowance 2x 23 kg". Without an amount it says that there is none yet. */
export function formatAllowanceLine({ totalAllowance }: CheckInAllowanceItem): string {
  const label = translate("check_in_confirmation_baggage_allowance_label");
  const { quantity, baggagePolicies } = totalAllowance ?? {};
  const { weightAmount, weightUnit } = baggagePolicies?.[0] ?? totalAllowance ?? {};
  if (!weightAmount) return `${label} ${translate("check_in_boarding_info_unavailable")}`;
  const pieces = quantity === undefined ? "" : `${quantity}x `;
  return `${label} ${pieces}${weightAmount} ${unitText(weightUnit)}`.trimEnd();
}

const unitText = (code = ""): string => findText(`check_in_confirmation_weight_unit_${code}`) ?? code;
