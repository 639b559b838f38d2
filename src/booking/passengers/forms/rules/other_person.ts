import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import { namesOf } from "#/core/people_names";
import { plainText } from "#/design/forms/lists/letter_groups";
import { nameOnTicket } from "#/travel/contacts/entry_rules";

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
 * Whether a name is that of somebody else. A middle name more or less makes nobody else, and neither do accents, signs, capitals and
 * blanks: the names are compared as tickets have them.
 */
const isOtherName = (passenger: PassengerFormValues, before: PassengerFormValues): boolean =>
  spellingsOf(namesOf(before)).every((known) => {
    const [fewer = [], more = []] = [wordsOf(namesOf(passenger)), known].sort(
      (names, others) => names.length - others.length,
    );
    return fewer.join("") !== more.join("") && fewer.some((name) => name && !more.includes(name));
  });

/** The ways in which tickets have a name: "Jurgen" and "Juergen" for "Jürgen", "Soeren" and "Soren" for "Søren". */
const spellingsOf = (name: string): readonly (readonly string[])[] =>
  [name, name.replace(/[äöü]/gi, "$&e").replace(/ø/gi, "o")].map(wordsOf);

const wordsOf = (name: string): readonly string[] => plainText(nameOnTicket(name)).split(/\s+/);
