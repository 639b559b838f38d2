import { type CSSProperties, memo, type RefObject, useContext, useLayoutEffect, useRef } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { EntryContext } from "#/toolkit/entry_context";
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
      ref={useGreyButton(disabled)}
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

/** Lets the forms of the page know that a button waits for something. */
function useGreyButton(isGrey: boolean): RefObject<HTMLButtonElement | null> {
  const button = useRef<HTMLButtonElement>(null);
  const grey = useContext(EntryContext)?.greyButtons;
  useLayoutEffect(() => {
    const element = button.current;
    if (!grey || !element || !isGrey) return;
    grey.add(element);
    return () => void grey.delete(element);
  }, [grey, isGrey]);
  return button;
}
