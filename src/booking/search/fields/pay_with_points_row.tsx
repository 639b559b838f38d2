import { observer } from "mobx-react-lite";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import styles from "./pay_with_points_row.module.css";

interface Props {
  label: string;
  value: boolean;
  onChanged: (value: boolean) => void;
}

export const PayWithPointsRow = observer(function PayWithPointsRow({ label, value, onChanged }: Props) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the switch is one
    <label className={styles.row}>
      <span>{label}</span>
      <ToggleSwitch label={label} initialValue={value} onChanged={onChanged} />
    </label>
  );
});
