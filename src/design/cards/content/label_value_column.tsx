import { observer } from "mobx-react-lite";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./label_value_column.module.css";

interface Props {
  alignment?: "start" | "center" | "end";
  label: string;
  labelStyle: TextLook;
  /** Without one there is a dash. */
  value?: string | undefined;
  valueStyle: TextLook;
}

/** A label with its value below. */
export const LabelValueColumn = observer(function LabelValueColumn(column: Props) {
  const { alignment = "start", label, labelStyle, value, valueStyle } = column;
  return (
    <div className={styles.column} style={{ textAlign: alignment }}>
      <span style={textLook(labelStyle)}>{label}</span>
      <span style={textLook(valueStyle)}>{value || "-"}</span>
    </div>
  );
});
