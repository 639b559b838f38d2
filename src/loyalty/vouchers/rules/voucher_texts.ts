import { formatParsedDateText } from "#/core/dates/date_texts";
import { translate } from "#/toolkit/translations";

/**
 * The words of an HTML text, also of one that was escaped once too often. Each paragraph has a line of its own. Nothing in it runs or
 * loads.
 */
export const htmlToPlainText = (html = ""): string =>
  /[<&]/.test(html) ? wordsOf(wordsOf(html)) : html.trim();

function wordsOf(html: string): string {
  const { body } = new DOMParser().parseFromString(html, "text/html");
  for (const hidden of body.querySelectorAll("script, style")) hidden.remove();
  for (const end of body.querySelectorAll("br, p, div, li, tr, h1, h2, h3, h4, h5, h6")) end.after("\n");
  return (body.textContent ?? "").replace(/\s*\n\s*/g, "\n").trim();
}

/** Whether a text is HTML. Only markup from its first letter on is meant as such. */
export const isHtml = (text: string): boolean => text.startsWith("<");

/**
 * A sentence with a day, such as "Valid until 5 Mar 2027". Empty for a day that can't be read: the sentence would lack its end.
 */
export function datedText(key: string, day: string | undefined): string {
  const date = formatParsedDateText(day, "d MMM yyyy");
  return date && translate(key, { date });
}
