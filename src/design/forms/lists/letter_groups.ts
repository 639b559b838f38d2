/** How a long list of choices is read, ordered and searched. */
export interface LetterListRules<Item> {
  readonly labelOf: (item: Item) => string | undefined;
  /** A short code that the item is also known by. Items without one are left out. */
  readonly codeOf?: (item: Item) => string | undefined;
  /** Whether the items stand under their first letters. Otherwise they keep their order. */
  readonly headings?: boolean;
  /** The codes of the items that come before all others, in this order. */
  readonly pinned?: readonly string[];
  /** Where in a name the words of a search may stand. */
  readonly match?: "anywhere" | "start of a word";
  readonly matchesCodes?: boolean;
  /** The item that a search means before all others, such as the largest country with a dialling code. */
  readonly meantBy?: (query: string) => Item | undefined;
  /** Whether items without a name come last, under their code. As a rule they are left out. */
  readonly listsNameless?: boolean;
}

export interface LetterEntry<Item> {
  readonly item: Item;
  readonly label: string;
  readonly code: string;
  /** The heading above the entry. Pinned entries have none. */
  readonly letter: string;
}

/** The entries in the order in which they are shown. */
export function orderEntries<Item>(
  items: readonly Item[],
  rules: LetterListRules<Item>,
): LetterEntry<Item>[] {
  const { labelOf, codeOf, headings = true, pinned = [], listsNameless = false } = rules;
  const place = (entry: LetterEntry<Item>) => pinned.indexOf(entry.code);
  const first: LetterEntry<Item>[] = [];
  const named: LetterEntry<Item>[] = [];
  const nameless: LetterEntry<Item>[] = [];
  for (const item of items) {
    const name = labelOf(item)?.trim() ?? "";
    const code = codeOf?.(item) ?? "";
    if ((codeOf && !code) || (!name && !listsNameless)) continue;
    const letter = headings ? headingOf(name) : "";
    const entry = { item, code, label: name || code, letter };
    if (place(entry) >= 0) first.push({ ...entry, letter: "" });
    else (name ? named : nameless).push(entry);
  }
  first.sort((one, other) => place(one) - place(other));
  // Names in another language come in the order of their own.
  if (headings)
    named.sort(
      (one, other) => one.letter.localeCompare(other.letter) || one.label.localeCompare(other.label),
    );
  return [...first, ...named, ...nameless];
}

/** The letter under which people look for a name: "États-Unis" stands under "E". */
const headingOf = (name: string): string => (plainText(name.slice(0, 1)) || name.slice(0, 1)).toUpperCase();

/** The entries that a search finds. Accents, capitals and punctuation don't matter, and a number is looked for from its first digit on. */
export function findEntries<Item>(
  entries: readonly LetterEntry<Item>[],
  query: string,
  { match, matchesCodes, meantBy }: LetterListRules<Item>,
): readonly LetterEntry<Item>[] {
  const wanted = plainText(query.trim());
  if (!wanted) return entries;
  const isNumber = /^\d+$/.test(wanted);
  const isIn = (text: string) => {
    if (isNumber) return text.split(/\D+/).some((number) => number.startsWith(wanted));
    return match === "start of a word" ? ` ${text}`.includes(` ${wanted}`) : text.includes(wanted);
  };
  const found = entries.filter(
    ({ label, code }) => isIn(plainText(label)) || (matchesCodes && plainText(code).includes(wanted)),
  );
  const meant = meantBy?.(wanted);
  const isMeant = ({ item }: LetterEntry<Item>) => item === meant;
  return meant ? [...found.filter(isMeant), ...found.filter((entry) => !isMeant(entry))] : found;
}

/** How many entries in a row share a heading. */
export function groupSizes(entries: readonly LetterEntry<unknown>[]): number[] {
  const sizes: number[] = [];
  entries.forEach(({ letter }, place) => {
    if (place && letter === entries[place - 1]?.letter) sizes.push((sizes.pop() ?? 0) + 1);
    else sizes.push(1);
  });
  return sizes;
}

/** A text for comparing, without accents, punctuation and capitals. Between two words, a hyphen is as good as a blank. */
export const plainText = (text: string): string =>
  text
    .normalize("NFD")
    .replace(/\p{Pd}/gu, " ")
    .replace(/[\p{M}\p{P}]/gu, "")
    .toLowerCase();
