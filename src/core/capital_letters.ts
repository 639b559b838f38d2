/** "jOHN  smith " becomes "John  Smith". */
export function capitalizeWords(text: string): string {
  return text.trim().split(" ").map(capitalize).join(" ");
}

/** Does the same as `capitalizeWords`, but leaves the space around the text. */
export function capitalizeEachWord(text: string): string {
  return text.split(" ").map(capitalize).join(" ");
}

/** Makes the first letter a capital, and the others small. */
export function capitalize(word: string): string {
  const [first = "", ...others] = word;
  return first.toUpperCase() + others.join("").toLowerCase();
}
