import { allowFilter, type InputFilter, lengthFilter } from "#/design/forms/fields/input_filters";
import { onSignedOut } from "#/member/session/session_events";

/** The signs that people write in names, and most tickets leave out: "O'Brien" flies as "OBRIEN". */
const SIGNS = /(?:\p{Lm}|[^\p{L}\p{M}\s])+/gu;

const plain = allowFilter("[a-zA-Z ]");
const tidy = (text: string): string => plain(text.replace(/\s+/g, " ").trimStart());

/** Names with a blank in the place of each sign that people have typed, by what their fields show. Few have any. */
const withBlanks = new Map<string, string>();
onSignedOut(() => withBlanks.clear());

/**
 * The filters of a last name by which people look something up. On new tickets, a blank takes the place of a sign: see
 * `nameFilters`.
 */
export const lookupNameFilters: readonly InputFilter[] = [dropSigns, lengthFilter(40)];

/** Leaves signs out of a name. This hears of each letter, and a sign may have gone some letters ago. */
function dropSigns(text: string): string {
  // Another name begins.
  if (text.length === 1) withBlanks.delete(text);
  const name = tidy(text.replace(SIGNS, ""));
  const [before = ""] = [...withBlanks.keys()]
    .filter((start) => text.startsWith(start))
    .sort((one, other) => other.length - one.length);
  const rest = text.slice(before.length).replace(SIGNS, " ");
  const other = tidy((withBlanks.get(before) ?? before) + rest);
  if (other !== name) withBlanks.set(name.trimEnd(), other);
  return name;
}

/** How a ticket may write a last name, the usual way first. */
export function namesOnTickets(lastName: string): readonly [string, string?] {
  const other = withBlanks.get(lastName.trim())?.trim();
  return other && other !== lastName.trim() ? [lastName, other] : [lastName];
}

/** Asks by a last name and, when the airline knows nobody by that, once more as other tickets write it. */
export async function askByName<Answer>(
  lastName: string,
  ask: (lastName: string) => Promise<Answer>,
  isUnknown: (outcome: unknown) => boolean,
): Promise<Answer> {
  const isInVain = (answer: Promise<Answer>) => answer.then(isUnknown, isUnknown);
  const [name, other] = namesOnTickets(lastName);
  const first = ask(name);
  if (!other || !(await isInVain(first))) return first;
  const second = ask(other);
  return (await isInVain(second)) ? first : second;
}
