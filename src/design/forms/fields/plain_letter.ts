/** Letters that are no plain ones with an accent, as the lower lines of passports write them. */
const OTHER_LETTERS: Readonly<Record<string, string>> = {
  æ: "ae",
  œ: "oe",
  ø: "oe",
  ß: "ss",
  þ: "th",
  ð: "d",
  đ: "d",
  ł: "l",
  ı: "i",
};

/**
 * A letter as one from A to Z, or two, for `replace`. In "ØRSTED", both are capitals, and in "Ørsted" one: that depends on the letters
 * around its place in the line.
 */
export function plainLetter(letter: string, place = 0, line = letter): string {
  const plain = letter.normalize("NFKD").replace(/\p{M}/gu, "");
  const small = plain.toLowerCase();
  const written = OTHER_LETTERS[small];
  if (!written) return plain;
  if (plain === small) return written;
  const [before, after] = [line.slice(0, place), line.slice(place + letter.length)];
  const isAmongCapitals = /^\p{L}/u.test(after) ? /^\p{Lu}/u.test(after) : /\p{Lu}$/u.test(before);
  return isAmongCapitals ? written.toUpperCase() : written.charAt(0).toUpperCase() + written.slice(1);
}
