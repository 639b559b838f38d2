/** The words of an HTML text, also of one that was escaped once too often. Nothing in it runs or loads. */
export const htmlToPlainText = (html = ""): string =>
  /[<&]/.test(html) ? wordsOf(wordsOf(html)) : html.trim();

function wordsOf(html: string): string {
  const { body } = new DOMParser().parseFromString(html, "text/html");
  for (const hidden of body.querySelectorAll("script, style")) hidden.remove();
  return body.textContent?.trim() ?? "";
}

/** Only markup from its first letter on is meant as such. */
export const isHtml = (text: string): boolean => text.startsWith("<");
