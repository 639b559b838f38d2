import { formatGroupedNumber } from "#/core/number_texts";

/** A whole number as services write it, such as "-300". Nothing for any other text. */
export function readWholeNumber(text: string | null | undefined): number | undefined {
  return /^\s*[+-]?\d+\s*$/.test(text ?? "") ? Number(text) : undefined;
}

/** A whole or decimal number. */
export function readNumber(text: string | null | undefined): number | undefined {
  return /^\s*[+-]?\d+(\.\d+)?\s*$/.test(text ?? "") ? Number(text) : undefined;
}

/** Points as people read them; empty for a text that is no number. */
export function formatPoints(text: string | null | undefined): string {
  const points = readNumber(text);
  return points === undefined ? "" : formatGroupedNumber(0, points);
}
