import { type CSSProperties, memo, type ReactNode, type Ref } from "react";
import { rem } from "#/design/base/pictures/css_values";
import { lineLimit, type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./pill_button.module.css";
import { type Press, usePress } from "./use_press";

/** What both standard buttons take. Colours are token names. */
export interface PillButtonProps {
  label: string;
  /** Answers a tap. A promise that it returns keeps the button from taking more taps until that ends. */
  onPress?: Press;
  /** Whether the button has nothing to do for now. It takes taps all the same. */
  isIdle?: boolean;
  labelStyle?: TextLook;
  borderColor?: string;
  /** The room around the label. */
  padding?: CSSProperties["padding"];
  /** The width in px, or "100%" for all there is. */
  width?: number | "100%";
  leadingIcon?: ReactNode;
  maxLines?: number;
  overflow?: "clip" | "ellipsis";
}

interface Props extends PillButtonProps {
  labelStyle: TextLook;
  look: CSSProperties;
  disabled?: boolean;
  trailing?: ReactNode;
  ref?: Ref<HTMLButtonElement>;
}

export const PillButton = memo(function PillButton(button: Props) {
  const { label, onPress, labelStyle, padding, width, leadingIcon, trailing, look, disabled } = button;
  const { busy, press } = usePress(onPress);
  return (
    <button
      ref={button.ref}
      type="button"
      className={styles.button}
      style={{ ...look, ...textLook(labelStyle), padding, inlineSize: sizeOf(width) }}
      disabled={disabled}
      aria-disabled={busy || !onPress || button.isIdle || undefined}
      data-busy={busy || undefined}
      onClick={press}
    >
      {leadingIcon}
      <span style={lineLimit(button.maxLines, button.overflow ?? "ellipsis")}>{label}</span>
      {trailing}
    </button>
  );
});

const sizeOf = (width: number | string | undefined) => (typeof width === "number" ? rem(width) : width);
