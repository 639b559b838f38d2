const segmenter = new Intl.Segmenter();

/** What people count as one: a letter with its accents, an emoji with its colour. */
export const characters = (text: string): string[] =>
  Array.from(segmenter.segment(text), ({ segment }) => segment);

export const firstCharacters = (text: string, count: number): string =>
  text.length <= count ? text : characters(text).slice(0, count).join("");
