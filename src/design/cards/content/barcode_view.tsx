import { CODE128 } from "jsbarcode/bin/barcodes/CODE128/index.js";
import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import styles from "./qr_code_view.module.css";

interface Props {
  /** What a scanner reads. */
  text: string;
  /** The width in px, with the quiet margin. A text that needs more makes the code wider. It doesn't grow with the type. */
  width: number;
  /**
   * What the screen keeps free beside the code, in px. A long text takes all the rest, for bars that scanners can tell apart.
   */
  margins?: number;
  height: number;
  /** What a screen reader says. */
  label: string;
}

/** The width of the quiet margin: scanners find the bars by it on both sides, as wide as ten of the thinnest. */
const QUIET = 10;

/** A Code 128 for scanners: black on white, whatever the colours of app and phone are. Nothing for a text that has no code. */
export const BarcodeView = observer(function BarcodeView(bars: Props) {
  const { text, width, margins, height, label } = bars;
  const code = useMemo(() => drawBars(text), [text]);
  if (!code) return null;
  const modules = code.modules + 2 * QUIET;
  // Each bar has whole pixels of the screen, or a scanner would take it for a thicker or thinner one.
  const isLong = modules > width;
  const room = isLong && margins !== undefined ? innerWidth - margins : width;
  const scale = Math.max(1, Math.floor((room * devicePixelRatio) / modules)) / devicePixelRatio;
  const shown = isLong ? modules : Math.max(width / scale, modules);
  return (
    <svg
      className={styles.code}
      style={{ background: "#fff", color: "#000" }}
      width={shown * scale}
      height={height}
      viewBox={`${(code.modules - shown) / 2} 0 ${shown} 1`}
      preserveAspectRatio="none"
      shapeRendering="crispEdges"
      role="img"
      aria-label={label}
    >
      <path d={code.path} fill="currentColor" />
    </svg>
  );
});

/** Draws a first barcode ahead, as `warmQrCodes` does. */
export const warmBarcodes = (): unknown => drawBars("0123456789");

function drawBars(text: string): { readonly modules: number; readonly path: string } | undefined {
  const code = new CODE128(text, {});
  if (!text || !code.valid()) return undefined;
  const { data } = code.encode();
  const bars = [...data.matchAll(/1+/g)].map(
    ({ index, 0: bar }) => `M${index} 0h${bar.length}v1h-${bar.length}z`,
  );
  return { modules: data.length, path: bars.join("") };
}
