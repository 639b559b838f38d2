import type { CSSProperties } from "react";
import { cssColor } from "#/design/base/pictures/css_values";

/** How a control's text looks, by names that follow a new set: `{ type: "b2", color: "primary1.base" }`. */
export interface TextLook {
  readonly type: string;
  readonly color?: string;
}

export const textLook = ({ type, color }: TextLook): CSSProperties => ({
  font: `var(--type-${type})`,
  color: color && cssColor(color),
});

/** Limits a text to so many lines; the rest is cut off, with or without dots. */
export function lineLimit(lines: number | undefined, overflow: "clip" | "ellipsis"): CSSProperties {
  if (!lines) return {};
  return overflow === "clip"
    ? { maxBlockSize: `calc(${lines} * var(--one-line, 1lh))`, overflow: "clip" }
    : { display: "-webkit-box", WebkitBoxOrient: "vertical", WebkitLineClamp: lines, overflow: "hidden" };
}
