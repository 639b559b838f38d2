import { memo, type ReactNode } from "react";
import styles from "./price_line.module.css";

interface Props {
  label: string;
  isStrong?: boolean;
  children: ReactNode;
}

/** A line with the name of something and what it costs. */
export const PriceLine = memo(function PriceLine({ label, isStrong, children }: Props) {
  return (
    <p className={isStrong ? `${styles.line} ${styles.strong}` : styles.line}>
      <span>{label}</span>
      <span className={styles.amount}>{children}</span>
    </p>
  );
});
