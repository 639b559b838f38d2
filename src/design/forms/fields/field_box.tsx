import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { cssColor, rem } from "#/design/base/pictures/css_values";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./field_box.module.css";

/** How a field looks. Colours are token names. */
export interface FieldLook {
  fillColor?: string;
  borderColor?: string;
  focusedBorderColor?: string;
  /** The width of the border in px. */
  borderWidth?: number;
  textStyle?: TextLook;
  /** The look of the label, or of the words in its place. */
  hintStyle?: TextLook;
  padding?: CSSProperties["padding"];
}

interface Props extends FieldLook {
  /** The control that fills the box. It brings its own name. */
  children: ReactNode;
  label: string;
  /** The control that the label belongs to, if it is one that takes labels. */
  labelFor?: string;
  /** Whether the label moves above the text. Otherwise it makes room for it. */
  keepsLabel: boolean;
  isEmpty: boolean;
  prefix?: ReactNode;
  suffix?: ReactNode;
  isEnabled?: boolean;
}

/** The rounded box around a value, typed or chosen. It looks the same for all of them. */
export const FieldBox = observer(function FieldBox(box: Props) {
  const {
    fillColor = "neutral2.ulight",
    borderColor = "neutral2.light",
    focusedBorderColor = borderColor,
    borderWidth = 1,
    textStyle = { type: "b1", color: "primary1.base" },
    hintStyle = { type: "b1", color: "neutral2.udark" },
  } = box;
  // Within a button there can be no label, and nothing but words.
  const Label = box.labelFor ? "label" : "span";
  return (
    <span
      className={styles.box}
      data-disabled={box.isEnabled === false || undefined}
      style={
        {
          "--fill": cssColor(fillColor),
          "--border": cssColor(borderColor),
          "--focused-border": cssColor(focusedBorderColor),
          borderWidth: rem(borderWidth),
          padding: box.padding,
        } as CSSProperties
      }
    >
      {box.prefix}
      <span className={styles.texts} data-keeps-label={box.keepsLabel} data-empty={box.isEmpty}>
        <Label className={styles.label} htmlFor={box.labelFor} style={textLook(hintStyle)}>
          <span>{box.label}</span>
        </Label>
        <span className={styles.value} style={textLook(textStyle)}>
          {box.children}
        </span>
      </span>
      {box.suffix}
    </span>
  );
});
