import { observer } from "mobx-react-lite";
import { type CSSProperties, type KeyboardEvent, useState } from "react";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./picker_wheel.module.css";
import { useWheel } from "./use_wheel";

interface Props {
  /** The name of the wheel: "Month". */
  label: string;
  value: number;
  from: number;
  to: number;
  textOf: (value: number) => string;
  /** The text that needs the most room. */
  widest: string;
  spokenTextOf?: (value: number) => string;
  lookOf: (value: number) => TextLook;
  onStart: () => void;
  onTurned: (value: number) => void;
  onRest: () => void;
  /** Hears that the wheel has come to a value that was set elsewhere. */
  onArrived: () => void;
}

/** How many rows are there on either side: as many as a strong flick passes. The wheel itself may be endless. */
const REACH = 40;

/** What keys change the value by. Screen readers send them, too. */
const KEYS: Readonly<Record<string, number>> = {
  ArrowUp: 1,
  ArrowDown: -1,
  PageUp: 10,
  PageDown: -10,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/** One column of values, of which the one in the middle counts. */
export const PickerWheel = observer(function PickerWheel(wheel: Props) {
  const { label, value, from, to, textOf, spokenTextOf = textOf } = wheel;
  const { element, isTurning } = useWheel(wheel);
  const [middle, setMiddle] = useState(value);
  if (Math.abs(value - middle) > REACH / 3) setMiddle(value);
  // A screen reader would say each value that passes.
  const [said, say] = useState(value);
  if (said !== value && !isTurning()) say(value);

  const choose = (chosen: number) => {
    wheel.onTurned(Math.min(to, Math.max(from, chosen)));
    wheel.onRest();
  };
  const pressKey = (event: KeyboardEvent) => {
    const step = KEYS[event.key];
    if (!step) return;
    event.preventDefault();
    choose(value + step);
  };

  const first = Math.max(from, middle - REACH);
  const rows = Array.from({ length: Math.min(to, middle + REACH) - first + 1 }, (_, place) => first + place);
  return (
    <div className={styles.column}>
      <span className={styles.width} aria-hidden>
        {wheel.widest}
      </span>
      <div
        ref={element}
        className={styles.wheel}
        role="spinbutton"
        tabIndex={0}
        aria-label={label}
        aria-valuemin={from}
        aria-valuemax={to}
        aria-valuenow={said}
        aria-valuetext={spokenTextOf(said)}
        onKeyDown={pressKey}
        onClick={({ target }) => choose(Number((target as HTMLElement).dataset.value ?? value))}
      >
        <div className={styles.rows} style={{ "--count": to - from + 1 } as CSSProperties} aria-hidden>
          {rows.map((row) => (
            <Row key={row} value={row} place={row - from} text={textOf(row)} {...wheel.lookOf(row)} />
          ))}
        </div>
      </div>
    </div>
  );
});

interface RowProps extends TextLook {
  value: number;
  place: number;
  text: string;
}

/** A row of the wheel. It is drawn again only when its look changes: while a wheel turns, that is two rows at a time. */
const Row = observer(function Row({ value, place, text, type, color }: RowProps) {
  const style = { ...textLook({ type, color }), "--place": place } as CSSProperties;
  return (
    <span className={styles.row} style={style} data-value={value}>
      {text}
    </span>
  );
});
