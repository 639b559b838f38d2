import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import { namesOf } from "#/core/people_names";
import { plainText } from "#/design/forms/lists/letter_groups";

/**
 * Whether a form that was filled in for somebody (`before`) has another name now, and still the passport or the card of before. People may
 * have put a letter right, or have typed somebody else over it: only they know.
 */
export const mayBeSomebodyElse = (passenger: PassengerFormValues, before: PassengerFormValues): boolean =>
  isOtherName(passenger, before) &&
  (["documentNumber", "frequentFlyerNumber"] as const).some(
    (name) => before[name] && passenger[name] === before[name],
  );

/**
 * Whether two names are those of different people. A middle name more or less makes nobody else, and neither do accents, signs,
 * capitals and blanks: airlines leave them out.
 */
function isOtherName(one: PassengerFormValues, other: PassengerFormValues): boolean {
  const [fewer = [], more = []] = [one, other]
    .map((passenger) => plainText(namesOf(passenger)).split(/\s+/))
    .sort((names, others) => names.length - others.length);
  return fewer.join("") !== more.join("") && fewer.some((name) => name && !more.includes(name));
}
