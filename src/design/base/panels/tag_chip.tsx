import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { cssColor, rem } from "#/design/base/pictures/css_values";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./tag_chip.module.css";

interface Props {
  text?: string;
  /** A colour token. */
  backgroundColor?: string;
  textStyle?: TextLook;
  /** The width in px. */
  width?: number;
  padding?: CSSProperties["padding"];
}

/** A small label in lists and pickers, such as a dialling code. */
export const TagChip = observer(function TagChip(chip: Props) {
  const { backgroundColor = "primary1.base", textStyle = { type: "b2b", color: "neutral1.base" } } = chip;
  const { width, padding } = chip;
  return (
    <span
      className={styles.chip}
      style={{
        ...textLook(textStyle),
        padding,
        inlineSize: width && rem(width),
        backgroundColor: cssColor(backgroundColor),
      }}
    >
      {chip.text}
    </span>
  );
});
