import { observer } from "mobx-react-lite";
import { cssColor } from "#/design/base/pictures/css_values";
import styles from "./picker_selection_band.module.css";

/** The band behind the wheels, which marks the row that counts. */
export const PickerSelectionBand = observer(function PickerSelectionBand({ color }: { color: string }) {
  return <span className={styles.band} style={{ backgroundColor: cssColor(color) }} />;
});
