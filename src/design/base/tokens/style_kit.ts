import { action, observable } from "mobx";
import { type ColorTokens, flattenTokens, parseHexColor, resolveColorTokenValue } from "./color_tokens";
import shippedColors from "./packaged/systemdesign_default.json";
import shippedTypography from "./packaged/typography_default.json";
import { rootProperties } from "./root_properties";
import { fontOf, type TextStyle, type Typography } from "./typography";

const shippedTokens = flattenTokens(shippedColors);

/** Shades that pages ask for, too, though the shipped set lacks them. They are white. */
const UNSET = ["neutral1.dark", "semantic4.exdark"];

const colors = observable.box<ColorTokens>(shippedTokens, { deep: false });
const typography = observable.box<Typography>(shippedTypography, { deep: false });

/** The second has the letters that few languages need. */
const OWN_TYPE = 'Montserrat, "Montserrat Extended", sans-serif';

/**
 * The app's colours and type. They are custom properties of the root element: "primary1.base" is
 * `var(--primary1-base)`, and "b2bk" is `font: var(--type-b2bk)`. So a new set restyles open pages without
 * drawing them again. Until one is set, the shipped ones hold.
 */
export const StyleKit = {
  /** Replaces all colours: `{ primary1: { base: "#0D4689" } }`. */
  setColorTokens: action("setColorTokens", (stylings: object): void => {
    colors.set(flattenTokens(stylings));
    writeColors();
  }),

  /** Replaces all type. A set that names no font keeps the one in use. */
  setTypography: action("setTypography", (entries: Typography): void => {
    typography.set({ ...entries, font: entries.font || typography.get().font });
    writeType();
  }),
};

/**
 * The colour of a token, for what styles can't reach, such as a canvas. Nothing for a token that the set in use doesn't have.
 */
export function colorFromToken(name: string): string | undefined {
  const text = resolveColorTokenValue(colors.get(), name);
  return text && parseHexColor(text);
}

/** The look of a type key, for what styles can't reach. */
export function textStyleFromToken(key: string, color = "#323232", decoration = "none"): TextStyle {
  const font = fontOf(typography.get(), key);
  return font ? { fontFamily: "var(--type-family)", ...font, color, textDecorationLine: decoration } : {};
}

const replaceColors = rootProperties();
const replaceType = rootProperties();

function writeColors(): void {
  const names = new Set([...shippedTokens.keys(), ...UNSET, ...colors.get().keys()]);
  // What a set lacks is white. It can't be left over from the set before, which might not go with it.
  const missing = (name: string) => (name.startsWith("gradient") ? "#00000000" : "#FFFFFF");
  replaceColors(
    new Map(
      [...names].map((name) => [`--${name.replaceAll(".", "-")}`, colorFromToken(name) ?? missing(name)]),
    ),
  );
}

function writeType(): void {
  const entries = typography.get();
  const properties = new Map<string, string>();
  if (entries.font) properties.set("--type-family", `${JSON.stringify(entries.font)}, ${OWN_TYPE}`);
  for (const key of Object.keys(entries)) {
    const font = fontOf(entries, key);
    if (!font) continue;
    const { fontWeight, fontSize, lineHeight } = font;
    properties.set(`--type-${key}`, `${fontWeight} ${fontSize}/${lineHeight} var(--type-family)`);
  }
  replaceType(properties);
}

writeColors();
writeType();
