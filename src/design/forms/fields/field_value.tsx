import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { FieldBox } from "./field_box";
import styles from "./field_value.module.css";

interface Props {
  label: string;
  value: string | undefined;
  /** What stands behind the value, such as an airport's code. */
  suffix?: ReactNode;
}

/** One of the values in a `ChoiceField`, with its label. */
export const FieldValue = observer(function FieldValue({ label, value = "", suffix }: Props) {
  return (
    <FieldBox
      label={label}
      keepsLabel
      isEmpty={!value}
      suffix={suffix}
      fillColor="transparent"
      borderColor="transparent"
      borderWidth={0}
      hintStyle={{ type: "b1", color: "neutral2.udark" }}
    >
      <span className={styles.value}>{value}</span>
    </FieldBox>
  );
});
