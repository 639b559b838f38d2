import { memo, type ReactNode } from "react";
import styles from "./price_line.module.css";

interface Props {
  label: string;
  isStrong?: boolean;
  children: ReactNode;
}

/** What something costs, beside its name. */
export const PriceLine = memo(function PriceLine({ label, isStrong, children }: Props) {
  return (
    <p className={isStrong ? `${styles.line} ${styles.strong}` : styles.line}>
      <span>{label}</span>
      <span className={styles.amount}>{children}</span>
    </p>
  );
});
