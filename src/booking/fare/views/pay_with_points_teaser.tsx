import { observer } from "mobx-react-lite";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import { translate } from "#/toolkit/translations";
import styles from "./pay_with_points_teaser.module.css";

/** A line about paying with points, which can't be done yet. */
export const PayWithPointsTeaser = observer(function PayWithPointsTeaser() {
  const label = translate("booking_fare_selection_pay_pelora");
  return (
    <div className={styles.teaser}>
      <div className={styles.row}>
        <span className={styles.switch}>
          <ToggleSwitch initialValue={false} label={label} />
        </span>
        <span>{label}</span>
      </div>
      <p className={styles.description}>{translate("booking_fare_selection_pay_pelora_desc")}</p>
    </div>
  );
});
