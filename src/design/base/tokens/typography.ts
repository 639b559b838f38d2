/** A type key as it comes from the airline: what is null is missing. */
interface TypeEntry {
  readonly size?: number | null;
  readonly lineHeight?: number | null;
  readonly weight?: string | null;
}

/** Sizes in px and weights by key ("b2bk"), and the name of the app's font. */
export type Typography = Readonly<Record<string, unknown>> & { readonly font?: string };

/** The look of a text, to be spread into `style`. Empty for a key that the set in use doesn't have. */
export interface TextStyle {
  readonly fontFamily?: string;
  readonly fontSize?: string;
  readonly fontWeight?: number;
  readonly lineHeight?: number;
  readonly color?: string;
  readonly textDecorationLine?: string;
}

type Font = Required<Pick<TextStyle, "fontSize" | "fontWeight" | "lineHeight">>;

const WEIGHTS: Readonly<Record<string, number>> = { bold: 700, book: 300 };
const MEDIUM = 600;

export function fontOf(typography: Typography, key: string): Font | undefined {
  const entry = typography[key];
  if (typeof entry !== "object" || entry === null) return undefined;
  const { size, lineHeight, weight } = entry as TypeEntry;
  return {
    fontSize: `${(size ?? 16) / 16}rem`,
    fontWeight: WEIGHTS[weight ?? ""] ?? MEDIUM,
    lineHeight: (lineHeight ?? 22) / (size ?? 16),
  };
}
