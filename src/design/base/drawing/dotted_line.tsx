import { observer } from "mobx-react-lite";
import { cssColor } from "#/design/base/pictures/css_values";
import styles from "./dotted_line.module.css";

/** A dotted line across all the width there is. */
export const DottedLine = observer(function DottedLine({ color }: { color: string }) {
  return <span className={styles.line} style={{ color: cssColor(color) }} />;
});
