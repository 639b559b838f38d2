import { memo, type ReactNode } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { PillButton, type PillButtonProps } from "./pill_button";

interface Props extends PillButtonProps {
  fillColor?: string;
  /** The width of the border in px. */
  borderWidth?: number;
  /** What stands after the label. */
  trailing?: ReactNode;
}

/** The button for the second action. It never looks disabled; without `onPress` taps do nothing. */
export const AppSecondaryButton = memo(function AppSecondaryButton(button: Props) {
  const {
    labelStyle = { type: "b2", color: "primary1.base" },
    fillColor = "transparent",
    borderColor = "primary1.base",
    borderWidth = 1,
    ...others
  } = button;
  return (
    <PillButton
      {...others}
      labelStyle={labelStyle}
      look={{ backgroundColor: cssColor(fillColor), borderColor: cssColor(borderColor), borderWidth }}
    />
  );
});
