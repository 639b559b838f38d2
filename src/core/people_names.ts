import { findText, translate } from "#/toolkit/translations";
import { capitalize, capitalizeEachWord } from "./capital_letters";

/** A name as services have it. Parts may be missing or empty; a caller leaves out what its page doesn't show. */
interface Names {
  readonly firstName?: string | null | undefined;
  readonly middleName?: string | null | undefined;
  readonly lastName?: string | null | undefined;
}

export interface PersonName extends Names {
  readonly title?: string | null | undefined;
}

/** The parts of a name that there are, joined, for the few pages with an order of their own. */
export const joinNames = (...parts: readonly (string | null | undefined)[]): string =>
  parts.flatMap((part) => part?.trim() || []).join(" ");

/** "Ada Jane Marsh" */
export const namesOf = ({ firstName, middleName, lastName }: Names = {}): string =>
  joinNames(firstName, middleName, lastName);

/** "Ada Marsh", where the airline leaves out middle names: at check-in, beside seats and extras, and of saved people. */
export const shortNameOf = ({ firstName, lastName }: Names = {}): string => joinNames(firstName, lastName);

/** "Ms Ada Jane Marsh" */
export const fullNameOf = (name: PersonName = {}): string => joinNames(titleText(name.title), namesOf(name));

/** "Ms". Services have titles in capital letters, and some that the app has no text for. */
export const titleText = (title: string | null | undefined): string =>
  title ? (findText(`title_${title.toLowerCase()}`) ?? capitalize(title)) : "";

/**
 * The texts of titles to choose from. Some languages have one word for two titles: it is offered once, for the one that people
 * have chosen.
 */
export function titleTexts(titles: readonly string[], chosen?: string): ReadonlyMap<string, string> {
  const isChosen = (title: string) => title.toLowerCase() === chosen?.toLowerCase();
  const byText = new Map<string, string>();
  for (const title of titles) {
    const text = titleText(title);
    if (!byText.has(text) || isChosen(title)) byText.set(text, title);
  }
  return new Map([...byText].map(([text, title]) => [title, text]));
}

/** "AM" */
export const initialsOf = ({ firstName, lastName }: Names = {}): string =>
  [firstName, lastName].map(firstCapital).join("");

/** The initials of the first two words: "A1" of "Adult 1". */
export const initialsOfText = (text: string): string =>
  text.trim().split(/\s+/).slice(0, 2).map(firstCapital).join("");

/** The first letter of a word as a capital. A letter may be two characters long, and have its accent in a third. */
const firstCapital = (word: string | null | undefined): string =>
  /^.\p{M}*/su.exec(word?.trim() ?? "")?.[0].toUpperCase() ?? "";

/** "Ada Marsh with infant Ben Marsh" */
export const withInfant = (name: string, infant: string | undefined): string =>
  infant === undefined ? name : translate("check_in_pax_selection_name_infant", { name, infant });

/** "Ada Marsh (with infant Ben Marsh)", where people choose seats. */
export const sitterWithInfant = (name: string, infant: string | undefined): string =>
  capitalizeEachWord(
    infant === undefined ? name : `${name} (${translate("check_in_seat_selection_with_infant")} ${infant})`,
  );
