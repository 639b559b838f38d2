/** Letters that are no plain ones with an accent, as the lower lines of passports write them. */
const OTHER_LETTERS: Readonly<Record<string, string>> = {
  ...{ æ: "ae", œ: "oe", ø: "oe", ß: "ss", þ: "th" },
  ...{ ð: "d", đ: "d", ł: "l", ı: "i" },
};

/** A letter without its accents, as many plain ones if need be: "ss" for "ß". */
export function plainLetter(letter: string): string {
  const plain = letter.normalize("NFD").replace(/\p{M}/gu, "");
  const small = plain.toLowerCase();
  const written = OTHER_LETTERS[small];
  if (!written) return plain;
  return plain === small ? written : written.toUpperCase();
}
