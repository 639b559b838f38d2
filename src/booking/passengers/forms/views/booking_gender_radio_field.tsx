import { observer } from "mobx-react-lite";
import { useId, useRef } from "react";
import { BookingPaxGender } from "#/booking/passengers/forms/records/passenger_form_values";
import { FieldNotes } from "#/design/forms/fields/field_notes";
import { useFieldCheck } from "#/design/forms/fields/use_field_check";
import { translate } from "#/toolkit/translations";
import styles from "./booking_gender_radio_field.module.css";

interface Props {
  value: BookingPaxGender | undefined;
  onSelected: (gender: BookingPaxGender) => void;
  validator: () => string | undefined;
}

/** One of two, as the passport has it. */
export const BookingGenderRadioField = observer(function BookingGenderRadioField(field: Props) {
  const { value, onSelected, validator } = field;
  const id = useId();
  const root = useRef<HTMLFieldSetElement>(null);
  const { error, isAlert } = useFieldCheck({
    root,
    text: value ?? "",
    settle: () => value ?? "",
    isChecked: true,
    validator,
    autoValidateMode: "on user interaction",
    focus: () => root.current?.querySelector("input")?.focus({ preventScroll: true }),
  });
  return (
    <fieldset
      ref={root}
      className={styles.field}
      aria-describedby={error === undefined ? undefined : `${id}error`}
      data-form-field
    >
      <legend>{translate("booking_pax_info_form_gender_title")}</legend>
      <div className={styles.choices}>
        {BookingPaxGender.values.map((gender) => (
          <label key={gender} className={styles.choice}>
            <input
              type="radio"
              name={id}
              checked={gender === value}
              aria-invalid={error !== undefined || undefined}
              onChange={() => onSelected(gender)}
            />
            <span>{translate(`booking_pax_info_form_gender_${gender}`)}</span>
          </label>
        ))}
      </div>
      <FieldNotes errorId={`${id}error`} error={error} isAlert={isAlert} />
    </fieldset>
  );
});
