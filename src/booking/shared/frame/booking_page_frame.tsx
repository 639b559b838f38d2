import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import styles from "./booking_page_frame.module.css";

/** What every page of a booking stands in: its content, and a layer above it that lets all taps through. */
export const BookingPageFrame = observer(function BookingPageFrame({ children }: { children: ReactNode }) {
  return (
    <div className={styles.frame}>
      {children}
      <div className={styles.layer} />
    </div>
  );
});
