import { observer } from "mobx-react-lite";
import type { CSSProperties, KeyboardEvent } from "react";
import styles from "./amount_slider.module.css";

interface Props {
  /** What a screen reader says. */
  label: string;
  minimum: number;
  maximum: number;
  value: number;
  /** How far two stops lie apart, from the minimum on. Without it, the slider stops anywhere. */
  step?: number;
  /** How far an arrow key moves the slider where it stops anywhere. */
  keyStep?: number;
  onChanged: (value: number) => void;
  /** A value as people read it: above the thumb while they move it, or always with `showsText`. */
  textOf: (value: number) => string;
  showsText?: boolean;
}

/** An amount between two ends. Where both are the same, there is nothing to choose. */
export const AmountSlider = observer(function AmountSlider(slider: Props) {
  const { label, minimum, maximum, value, step, keyStep, showsText = false, onChanged, textOf } = slider;
  const isFixed = maximum <= minimum;
  const share = isFixed ? 1 : Math.min(1, Math.max(0, (value - minimum) / (maximum - minimum)));
  const pressKey = (event: KeyboardEvent<HTMLInputElement>) => {
    const direction = directionOf(event);
    if (!keyStep || !direction) return;
    event.preventDefault();
    onChanged(Math.min(maximum, Math.max(minimum, value + direction * keyStep)));
  };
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
        onKeyDown={pressKey}
      />
      <output className={styles.text} data-shown={showsText} aria-hidden>
        {textOf(value)}
      </output>
    </div>
  );
});

/** 1 for a key that raises the amount, -1 for one that lowers it, 0 for any other. */
function directionOf({ key, currentTarget }: KeyboardEvent): number {
  if (key === "ArrowUp" || key === "ArrowDown") return key === "ArrowUp" ? 1 : -1;
  if (key !== "ArrowRight" && key !== "ArrowLeft") return 0;
  return (key === "ArrowRight") === (getComputedStyle(currentTarget).direction === "ltr") ? 1 : -1;
}
