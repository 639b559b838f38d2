import type { ReactNode } from "react";
import styles from "./pass_deliveries.module.css";

/** Stands below a pass, with room above and at its sides. */
export const SidePaddedBlock = ({ children }: { children: ReactNode }) => (
  <div className={styles.block}>{children}</div>
);
