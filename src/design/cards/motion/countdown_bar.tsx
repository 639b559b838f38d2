import { observer } from "mobx-react-lite";
import { cssColor } from "#/design/base/pictures/css_values";
import styles from "./countdown_bar.module.css";

interface Props {
  /** The colour of the bar, a token. */
  colour: string;
  onFinished: () => void;
}

/** A bar that empties within 10 s of being shown. It lies along the lower edge of a box with corners of 12 px. */
export const CountdownBar = observer(function CountdownBar({ colour, onFinished }: Props) {
  return (
    <div className={styles.bar} aria-hidden>
      <div
        className={styles.left}
        style={{ backgroundColor: cssColor(colour) }}
        onAnimationEnd={onFinished}
      />
    </div>
  );
});
