import { passportFieldList } from "#/booking/model/passport_fields";
import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import type { DayRange } from "#/core/dates/calendar_days";
import { findTravelDocumentErrors, hasEnded, isInOrder, type ShownParts } from "./passenger_errors";

interface Circumstances {
  readonly shown: ShownParts;
  readonly expiryRange: DayRange;
  /** Whether a saved traveller has taken the place of the cart's passenger. */
  readonly isSomebodyElse: boolean;
}

/** The values of the form that go into the cart. `stored` is what the cart has. */
export function collectPassengerFormValues(
  passenger: PassengerFormValues,
  stored: PassengerFormValues,
  { shown, expiryRange, isSomebodyElse }: Circumstances,
): PassengerFormValues {
  const kept = isSomebodyElse ? {} : stored;
  return {
    ...passenger,
    middleName: passenger.middleName || undefined,
    // Where nobody is asked for documents, nobody has taken them back either.
    ...(!shown.documents && documentsOf(passenger, shown.mode === "hidden" ? kept : {})),
    ...(shown.documents && !shown.travelDocument && foldedDocument(passenger, kept, expiryRange)),
    ...(passenger.passengerType === "INF" && {
      programme: kept.programme,
      frequentFlyerNumber: kept.frequentFlyerNumber,
    }),
    ...(!isSameCard(passenger, stored) && { tierLevel: undefined, priorityCode: undefined }),
  };
}

/** The values that only travel documents tell, as they are `known`. Everybody but adults gives a date of birth anyway. */
const documentsOf = (
  { passengerType, dateOfBirth }: PassengerFormValues,
  known: PassengerFormValues,
): PassengerFormValues => ({
  dateOfBirth: passengerType === "ADT" ? known.dateOfBirth : dateOfBirth,
  gender: known.gender,
  nationality: known.nationality,
  ...passportOf(known),
});

/**
 * The values of a folded travel document. Nobody sees what is wrong in there, so it only counts when nothing is. Nor does a passport stay
 * that was entered for earlier flights, and ends too soon for these.
 */
function foldedDocument(
  passenger: PassengerFormValues,
  kept: PassengerFormValues,
  expiryRange: DayRange,
): PassengerFormValues {
  if (isInOrder(findTravelDocumentErrors(passenger, expiryRange))) return passportOf(passenger);
  return passportOf(hasEnded(kept, expiryRange) ? {} : kept);
}

const passportOf = (passenger: PassengerFormValues): PassengerFormValues =>
  Object.fromEntries(passportFieldList.map(({ name }) => [name, passenger[name]]));

const isSameCard = (one: PassengerFormValues, other: PassengerFormValues): boolean =>
  one.programme?.airlineCode === other.programme?.airlineCode &&
  one.frequentFlyerNumber === other.frequentFlyerNumber;
