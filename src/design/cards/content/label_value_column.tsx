import { observer } from "mobx-react-lite";
import type { ReactElement } from "react";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./label_value_column.module.css";

interface Props {
  alignment?: "start" | "center" | "end";
  label: string;
  /** The look of the label. Without it, the label looks like the text around. */
  labelStyle?: TextLook;
  /** The value. Without one there is a dash. */
  value?: string | undefined;
  valueStyle: TextLook;
}

/** A label with its value below. Where a page has many of them, a function costs it less than components. */
export function labelValueColumn({
  alignment = "start",
  label,
  labelStyle,
  value,
  valueStyle,
}: Props): ReactElement {
  return (
    <div className={styles.column} style={{ textAlign: alignment }}>
      <span style={labelStyle && textLook(labelStyle)}>{label}</span>
      <span style={textLook(valueStyle)}>{value || "-"}</span>
    </div>
  );
}

export const LabelValueColumn = observer(labelValueColumn);
