import { observer } from "mobx-react-lite";
import { spokenText } from "#/toolkit/spoken";
import styles from "./spoken_view.module.css";

/** Words that only screen readers say, such as a new total. */
export const SpokenView = observer(function SpokenView() {
  return (
    <p className={styles.spoken} aria-live="polite">
      {spokenText()}
    </p>
  );
});
