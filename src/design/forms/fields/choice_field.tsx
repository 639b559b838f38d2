import { observer } from "mobx-react-lite";
import { type ReactNode, useId, useRef } from "react";
import { usePress } from "#/design/base/buttons/use_press";
import { useForm } from "#/design/forms/app_form";
import { useEntered } from "#/design/forms/unsaved";
import styles from "./choice_field.module.css";

interface Props {
  /** What a screen reader calls the field, before it says what stands there. */
  name: string;
  isFilled: boolean;
  /** The error below the field while that is empty, once people have tried to go on. */
  error?: string | undefined;
  showsError?: boolean;
  /** Opens the sheet that fills the field. Without it, the field only shows what stands in it. */
  onTap: (() => unknown) | undefined;
  /** Boxes with labels and values. */
  children: ReactNode;
  /** What lies over the field and takes taps of its own. */
  aside?: ReactNode;
}

/** A field that leads to a sheet, and takes part in its form. */
export const ChoiceField = observer(function ChoiceField(field: Props) {
  const { name, isFilled, error, showsError = false, onTap, children, aside } = field;
  const id = useId();
  const root = useRef<HTMLDivElement>(null);
  const entered = useEntered(() => root.current?.querySelector("button")?.textContent ?? "");
  const choose = () => {
    entered.begin();
    return onTap?.();
  };
  const { busy, press } = usePress(onTap && choose);
  const isWrong = showsError && !isFilled;
  useForm({
    label: name,
    isEmpty: !isFilled,
    isWrong: !isFilled,
    element: () => root.current,
    check: () => isFilled,
    focus: () => root.current?.querySelector("button")?.focus({ preventScroll: true }),
  });
  return (
    <div ref={root} className={styles.field} data-wrong={isWrong} data-fixed={!onTap}>
      <div className={styles.place}>
        <button
          type="button"
          className={styles.box}
          aria-label={name}
          aria-describedby={`${id}value ${id}error`}
          aria-haspopup={onTap && "dialog"}
          aria-disabled={busy || !onTap || undefined}
          onClick={press}
        >
          <span id={`${id}value`} className={styles.content}>
            {children}
          </span>
        </button>
        {aside && <span className={styles.aside}>{aside}</span>}
      </div>
      {isWrong && (
        <p id={`${id}error`} className={styles.error}>
          {error}
        </p>
      )}
    </div>
  );
});
