import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { useNeeded } from "#/design/forms/app_form";
import { useEntered } from "#/design/forms/unsaved";
import styles from "./check_row.module.css";

interface Props {
  value: boolean;
  disabled?: boolean;
  onChanged: (value: boolean) => void;
  activeColour?: string;
  inactiveColour?: string;
  label?: string;
  labelStyle?: TextLook;
  /** What a screen reader says where the label stands elsewhere. */
  name?: string;
  /** What the form's grey button waits for, where nobody can go on without the tick. */
  needed?: string;
  /** The name of a group of rows, of which only one can be chosen. */
  group?: string;
  /** What stands in place of the label, with the box at its end. A screen reader says the name instead. */
  children?: ReactNode;
  /** Whether the box stands before such content, beside its first line. */
  isBoxFirst?: boolean;
}

/** A box to tick, or one of a group to choose, with its label. The whole row reacts. */
export const CheckRow = observer(function CheckRow(row: Props) {
  const { label, activeColour = "primary1.base", inactiveColour = "neutral2.dark" } = row;
  const { labelStyle = { type: "b2bk", color: "primary2.base" } } = row;
  const look = { "--on": cssColor(activeColour), "--off": cssColor(inactiveColour) } as CSSProperties;
  const shape = row.isBoxFirst ? styles.boxFirst : styles.wide;
  const entered = useEntered(() => String(row.value), { onlyInForm: true });
  const place = useNeeded<HTMLLabelElement>(row.needed, !row.value);
  return (
    <label
      ref={place}
      className={row.children ? `${styles.row} ${shape}` : styles.row}
      data-disabled={row.disabled}
    >
      <input
        type={row.group ? "radio" : "checkbox"}
        name={row.group}
        className={styles.box}
        style={look}
        aria-label={label ? undefined : row.name}
        checked={row.value}
        disabled={row.disabled}
        onChange={({ target }) => {
          entered.begin();
          row.onChanged(target.checked);
        }}
      />
      {label && <span style={textLook(labelStyle)}>{label}</span>}
      {row.children && <span>{row.children}</span>}
    </label>
  );
});
