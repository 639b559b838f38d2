import { type CSSProperties, memo } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { PillButton, type PillButtonProps } from "./pill_button";

interface Props extends PillButtonProps {
  backgroundColor?: string;
  disabledBackgroundColor?: string;
  /** The corner radius in place of the pill's. It has no border. */
  shape?: CSSProperties["borderRadius"];
}

/** The button for the main action. Without `onPress` it is disabled. */
export const AppButton = memo(function AppButton(button: Props) {
  const {
    labelStyle = { type: "b2", color: "neutral1.base" },
    backgroundColor = "primary1.base",
    disabledBackgroundColor = "neutral2.light",
    borderColor = "transparent",
    shape,
    ...others
  } = button;
  const disabled = !button.onPress;
  return (
    <PillButton
      {...others}
      disabled={disabled}
      labelStyle={disabled ? { ...labelStyle, color: "neutral2.exdark" } : labelStyle}
      look={{
        backgroundColor: cssColor(disabled ? disabledBackgroundColor : backgroundColor),
        borderColor: shape === undefined ? cssColor(borderColor) : "transparent",
        borderRadius: shape,
      }}
    />
  );
});
