import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { cssColor, rem } from "#/design/base/pictures/css_values";
import { ownText } from "#/toolkit/own_text";
import styles from "./toggle_switch.module.css";
import { useGivenValue } from "./use_given_value";

/** How a switch looks. Colours are token names. */
export interface ToggleLook {
  onColour?: string;
  /** The colour of a switch that is off or can't be used. */
  offColour?: string;
  thumbColour?: string;
  /** The radius of the corners in px. */
  radius?: number;
}

interface Props extends ToggleLook {
  /** Whether the switch is on at first. Another value moves it, the same one leaves it as people set it. */
  initialValue: boolean;
  /** Whether the switch moves only when `initialValue` does: what people want has yet to be allowed. */
  isStrict?: boolean;
  /** Hears what people want. Without it the switch is disabled. */
  onChanged?: (value: boolean) => void;
  /** What a screen reader says: the words of its row. */
  label?: string;
}

export const ToggleSwitch = observer(function ToggleSwitch(toggle: Props) {
  const { initialValue, onChanged, radius = 12 } = toggle;
  const { onColour = "primary1.base", offColour = "neutral2.dark", thumbColour = "neutral1.base" } = toggle;
  const [ownValue, setValue] = useGivenValue(initialValue);
  const value = toggle.isStrict ? initialValue : ownValue;
  const look = {
    "--on": cssColor(onColour),
    "--off": cssColor(offColour),
    "--thumb": cssColor(thumbColour),
    borderRadius: rem(radius),
  } as CSSProperties;
  return (
    <input
      type="checkbox"
      role="switch"
      aria-checked={value}
      className={styles.switch}
      style={look}
      aria-label={toggle.label ?? ownText`Toggle Switch ${String(value)}`}
      checked={value}
      disabled={!onChanged}
      onChange={({ target }) => {
        setValue(target.checked);
        onChanged?.(target.checked);
      }}
    />
  );
});
