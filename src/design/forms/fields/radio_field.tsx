import { observer } from "mobx-react-lite";
import { useId, useRef } from "react";
import { useEntered } from "#/design/forms/unsaved";
import { FieldNotes } from "./field_notes";
import styles from "./radio_field.module.css";
import { type AutoValidateMode, useFieldCheck } from "./use_field_check";

interface Props<Value> {
  label: string;
  options: readonly { readonly value: Value; readonly label: string }[];
  value: Value | undefined;
  onSelected: (value: Value) => void;
  validator?: () => string | undefined;
  autoValidateMode?: AutoValidateMode;
}

function Radios<Value extends string | boolean>(field: Props<Value>) {
  const { label, options, value, onSelected, validator = () => undefined, autoValidateMode } = field;
  const id = useId();
  const root = useRef<HTMLFieldSetElement>(null);
  const text = value === undefined ? "" : String(value);
  const entered = useEntered(() => text);
  const { error, isAlert } = useFieldCheck({
    root,
    hint: label,
    text,
    settle: () => text,
    isChecked: true,
    validator,
    autoValidateMode,
    focus: () => root.current?.querySelector("input")?.focus({ preventScroll: true }),
  });
  return (
    <fieldset
      ref={root}
      className={styles.field}
      aria-describedby={error === undefined ? undefined : `${id}error`}
      data-form-field
    >
      <legend>{label}</legend>
      <div className={styles.choices}>
        {options.map((option) => (
          <label key={String(option.value)} className={styles.choice}>
            <input
              type="radio"
              name={id}
              checked={option.value === value}
              aria-invalid={error !== undefined || undefined}
              onChange={() => {
                entered.begin();
                onSelected(option.value);
              }}
            />
            <span>{option.label}</span>
          </label>
        ))}
      </div>
      <FieldNotes errorId={`${id}error`} error={error} isAlert={isAlert} />
    </fieldset>
  );
}

/** One of a few choices, all of them in sight. */
export const RadioField = observer(Radios) as typeof Radios;
