import { observer } from "mobx-react-lite";
import { usePartId } from "#/toolkit/entry_context";
import styles from "./bound_title.module.css";

/** Whether people choose their way there or back. Each has a page of its own, with the same title. */
export const BoundTitle = observer(function BoundTitle({ text }: { text: string }) {
  return (
    <h2 id={usePartId()} className={styles.title}>
      {text}
    </h2>
  );
});
