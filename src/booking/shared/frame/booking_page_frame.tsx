import { observer } from "mobx-react-lite";
import { type ComponentType, type ReactNode, useEffect, useState } from "react";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { appScope } from "#/toolkit/scope";
import styles from "./booking_page_frame.module.css";

/** The frame of every page of a booking: its content, and a layer above it that lets all taps through. */
export const BookingPageFrame = observer(function BookingPageFrame({ children }: { children: ReactNode }) {
  const isTraced = appScope.has(BookingStateDataProvider) && currentBookingState().trace;
  return (
    <div className={styles.frame}>
      {children}
      <div className={styles.layer}>{isTraced && <DebugLayer />}</div>
    </div>
  );
});

/** The layer for developers alone, so nobody else loads it. */
const DebugLayer = observer(function DebugLayer() {
  const [Launcher, setLauncher] = useState<ComponentType>();
  useEffect(() => {
    if (import.meta.env.APP_ENVIRONMENT === "PROD") return;
    import("#/booking/debug/debug_panel_launcher").then(
      ({ DebugPanelLauncher }) => setLauncher(() => DebugPanelLauncher),
      reportError,
    );
  }, []);
  return Launcher && <Launcher />;
});
