import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useNeeded } from "#/design/forms/app_form";
import { useEntered } from "#/design/forms/unsaved";
import { FieldBox, type FieldLook } from "./field_box";
import styles from "./selector_field.module.css";

interface Props extends FieldLook {
  value?: string;
  label: string;
  /** Whether the label stays above the value. */
  showLabel?: boolean;
  suffixIcon?: ReactNode;
  /** What a screen reader says. Without it, the label and the value. */
  name?: string;
  /** What the form's grey button waits for, where nobody can go on without a choice. */
  needed?: string;
  /** Answers a tap, and as a rule opens a picker. Without it, there is nothing to choose. */
  onTap?: () => unknown;
}

/** A box with a chosen value that leads to the choice. No form checks it: that is `PickerTextField`. */
export const SelectorField = observer(function SelectorField(field: Props) {
  const { value = "", label, showLabel = false, name, needed, onTap, ...look } = field;
  const { suffixIcon = <AppSvgIcon name="chevron_down" color="primary1.base" /> } = field;
  const entered = useEntered(() => value, { onlyInForm: true });
  const choose = () => {
    entered.begin();
    return onTap?.();
  };
  const { busy, press } = usePress(onTap && choose);
  const place = useNeeded<HTMLButtonElement>(needed, !value);
  return (
    <button
      ref={place}
      type="button"
      className={styles.field}
      aria-label={name}
      aria-haspopup="dialog"
      aria-disabled={busy || !onTap || undefined}
      onClick={press}
    >
      <FieldBox
        {...look}
        label={label}
        keepsLabel={showLabel}
        isEmpty={!value}
        suffix={suffixIcon}
        isEnabled={Boolean(onTap)}
      >
        <span className={styles.value}>{value}</span>
      </FieldBox>
    </button>
  );
});
