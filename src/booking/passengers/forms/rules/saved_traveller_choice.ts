import type {
  PassengerFormDateRange,
  PassengerFormInputFieldsConfig,
} from "#/booking/config/passenger_page_config";
import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import type { CalendarDay } from "#/core/dates/calendar_days";

/** The place of one passenger in the booking. */
interface Slot {
  readonly index: number;
  readonly passengerType: PassengerFormValues["passengerType"];
  /** The saved travellers chosen so far, by the place of the passenger. */
  readonly choices: ReadonlyMap<number, number>;
  readonly inputFields: PassengerFormInputFieldsConfig | undefined;
}

/** The saved travellers who are of the right age, and aren't somebody else in this booking already. */
export const savedTravellerCandidates = (
  travellers: readonly PassengerFormValues[],
  slot: Slot,
): readonly PassengerFormValues[] =>
  travellers.filter((traveller) => isSavedTravellerEligible(traveller, slot));

function isSavedTravellerEligible(
  { dateOfBirth, savedTravellerIndex = -1 }: PassengerFormValues,
  { index, passengerType, choices, inputFields }: Slot,
): boolean {
  const ranges = Object.entries(inputFields?.dob ?? {});
  if (ranges.length) {
    const type = dateOfBirth && ranges.find(([, range]) => holds(range, dateOfBirth))?.[0];
    if (!type || type !== passengerType) return false;
  }
  return choices.get(index) === savedTravellerIndex || ![...choices.values()].includes(savedTravellerIndex);
}

const holds = (range: PassengerFormDateRange | undefined, day: CalendarDay): boolean =>
  (!range?.from || day >= range.from) && (!range?.to || day <= range.to);
