import { observer } from "mobx-react-lite";
import styles from "./points_chip.module.css";

export const PointsChip = observer(function PointsChip({ text }: { text: string }) {
  return <span className={styles.chip}>{text}</span>;
});
