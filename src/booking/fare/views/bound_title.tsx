import { observer } from "mobx-react-lite";
import styles from "./bound_title.module.css";

/** Whether people choose their way there or back. */
export const BoundTitle = observer(function BoundTitle({ text }: { text: string }) {
  return <h2 className={styles.title}>{text}</h2>;
});
