/** "jOHN  smith " becomes "John  Smith". */
export function capitalizeWords(text: string): string {
  return text.trim().split(" ").map(capitalize).join(" ");
}

/** As `capitalizeWords`, with the space around the text. */
export function capitalizeEachWord(text: string): string {
  return text.split(" ").map(capitalize).join(" ");
}

/** Only the first letter becomes a capital. */
export function capitalize(word: string): string {
  const [first = "", ...others] = word;
  return first.toUpperCase() + others.join("").toLowerCase();
}
