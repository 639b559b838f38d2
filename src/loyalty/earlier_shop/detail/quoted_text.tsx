import { Fragment, type ReactNode } from "react";
import styles from "./quoted_text.module.css";

/** A text whose quoted phrases stand out: `Tap "Yes" at the till`. */
export const quotedText = (text: string): ReactNode =>
  text.split(/"([^"]+)"/).map((part, place) =>
    place % 2 ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: a phrase is its place
      <Fragment key={place}>
        "<em className={styles.phrase}>{part}</em>"
      </Fragment>
    ) : (
      part
    ),
  );
