import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import styles from "./amount_slider.module.css";

interface Props {
  /** What a screen reader says. */
  label: string;
  minimum: number;
  maximum: number;
  value: number;
  /** Between two stops, from the minimum on. Without it, it stops anywhere. */
  step?: number;
  onChanged: (value: number) => void;
  /** A value as people read it: above the thumb while they move it, or always with `showsText`. */
  textOf: (value: number) => string;
  showsText?: boolean;
}

/** An amount between two ends. Where both are the same, there is nothing to choose. */
export const AmountSlider = observer(function AmountSlider(slider: Props) {
  const { label, minimum, maximum, value, step, showsText = false, onChanged, textOf } = slider;
  const isFixed = maximum <= minimum;
  const share = isFixed ? 1 : Math.min(1, Math.max(0, (value - minimum) / (maximum - minimum)));
  return (
    <div className={styles.slider} style={{ "--share": share } as CSSProperties}>
      <input
        type="range"
        aria-label={label}
        aria-valuetext={textOf(value)}
        min={minimum}
        max={maximum}
        step={step || "any"}
        value={value}
        disabled={isFixed}
        onChange={({ target }) => onChanged(target.valueAsNumber)}
      />
      <output className={styles.text} data-shown={showsText} aria-hidden>
        {textOf(value)}
      </output>
    </div>
  );
});
