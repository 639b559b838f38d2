import { observer } from "mobx-react-lite";
import { type CSSProperties, memo } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import styles from "./painters.module.css";

// Marks and lines that mean nothing to a screen reader. Colours are tokens or what styles take.

/** Four white brackets in the corners of the positioned box around them. */
export const CornerFramePainter = observer(function CornerFramePainter() {
  return <span className={styles.cornerFrame} />;
});

/** A line across the box, with a notch in its middle that takes a button of 30 × 24 px. */
export const NotchLinePainter = observer(function NotchLinePainter({
  color = "#E1E7EA",
}: {
  color?: string;
}) {
  return (
    <span className={styles.notchLine} style={{ color: cssColor(color) }}>
      <svg viewBox="-15 0 30 12" aria-hidden="true">
        <path d="M15 0A9 9 0 0 1 10.5 12H-10.5A9 9 0 0 1-15 0" />
      </svg>
    </span>
  );
});

export const DotMarkerPainter = memo(function DotMarkerPainter({ color }: { color: string }) {
  return <span className={styles.dot} style={{ color: cssColor(color) }} />;
});

interface Connector {
  color?: string;
  direction: "horizontal" | "vertical";
}

/** A dashed line, as long as the box around it. */
export const DashedConnectorPainter = observer(function DashedConnectorPainter(connector: Connector) {
  return <span className={`${styles.connector} ${styles.dashed}`} {...connectorLook(connector)} />;
});

export const SolidConnectorPainter = observer(function SolidConnectorPainter(connector: Connector) {
  return <span className={styles.connector} {...connectorLook(connector)} />;
});

const connectorLook = ({ color = "#9E9E9E", direction }: Connector) => ({
  style: { color: cssColor(color) } as CSSProperties,
  "data-direction": direction,
});
