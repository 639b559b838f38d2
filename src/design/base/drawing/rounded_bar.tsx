import type { CSSProperties, ReactElement } from "react";
import { cssColor, rem } from "#/design/base/pictures/css_values";

interface Look {
  height?: number;
  /** A token, or what styles take. */
  color?: string;
  borderRadius?: CSSProperties["borderRadius"];
}

/** A bar with round ends, such as the handle of a sheet. */
export function buildRoundedBar(width: number, look: Look = {}): ReactElement {
  const { height = 1.5, color = "primary2.base", borderRadius = 50 } = look;
  return (
    <span
      style={{
        display: "block",
        inlineSize: rem(width),
        blockSize: rem(height),
        borderRadius,
        backgroundColor: cssColor(color),
      }}
    />
  );
}
