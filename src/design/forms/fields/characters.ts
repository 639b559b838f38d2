const segmenter = new Intl.Segmenter();

/** The characters of a text, as people count them: a letter with its accents is one, and so is an emoji with its colour. */
export const characters = (text: string): string[] =>
  Array.from(segmenter.segment(text), ({ segment }) => segment);
