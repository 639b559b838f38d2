import { correction, generate, mode } from "lean-qr";
import { memo, type ReactNode, useMemo } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { findIcon } from "#/design/base/pictures/packaged_icons";
import styles from "./qr_code_view.module.css";

interface Props {
  /** What a scanner reads. */
  text: string;
  /** The size in px, with the quiet margin. It doesn't grow with the type: a scanner reads the code, not a person. */
  size: number;
  /** What a screen reader says. */
  label: string;
  /** The name of a packaged icon in the middle of the code, which then bears more damage. */
  mark?: string;
  /** What stands in place of a code for a text that is empty or too long. */
  fallbackView?: ReactNode;
}

/** A code for scanners, as large and as sharp as its place allows: black on white, whatever the colours of app and phone are. */
export const QrCodeView = memo(function QrCodeView(code: Props) {
  const { text, size, label, mark, fallbackView } = code;
  const drawn = useMemo(() => drawCode(text, mark !== undefined), [text, mark]);
  if (!drawn) return fallbackView;
  const { modules, path } = drawn;
  // Each module has as many pixels of the screen as the next one.
  const scale = Math.max(1, Math.floor((size * devicePixelRatio) / (modules + 2 * QUIET))) / devicePixelRatio;
  const width = size / scale;
  const margin = (modules - width) / 2;
  const middle = modules / 2;
  const markSize = Math.min(MARK / scale, modules * MARK_SHARE);
  return (
    <svg
      className={styles.code}
      style={{ background: "#fff", color: "#000" }}
      width={size}
      height={size}
      viewBox={`${margin} ${margin} ${width} ${width}`}
      shapeRendering="crispEdges"
      role="img"
      aria-label={label}
    >
      <path d={path} fill="currentColor" />
      {mark && (
        <>
          <circle cx={middle} cy={middle} r={markSize * 0.75} fill="#fff" />
          <Mark name={mark} x={middle - markSize / 2} y={middle - markSize / 2} size={markSize} />
        </>
      )}
    </svg>
  );
});

/** The icon in the middle, as drawn lines: for a file of its own, the browser would make a whole document. */
function Mark({ name, size, ...place }: { name: string; x: number; y: number; size: number }) {
  const address = resolveResourcePath(`${name}.svg`);
  const icon = findIcon(address);
  if (!icon) return <image href={address} width={size} height={size} {...place} />;
  return (
    <svg ref={icon.draw} viewBox={icon.viewBox} width={size} height={size} shapeRendering="auto" {...place} />
  );
}

/** The size of the icon in px, unless the code is so small that scanners would miss what lies below. */
const MARK = 20;
const MARK_SHARE = 0.2;

/** The width of the quiet margin: scanners find a code by it, as wide as four modules. */
const QUIET = 4;

/** The ways to write a text into a code. Kanji isn't among them: scanners read the rest of a mixed text wrongly. */
const modes = [mode.numeric, mode.alphaNumeric, mode.ascii, mode.iso8859_1, mode.utf8];

function drawCode(
  text: string,
  isMarked: boolean,
): { readonly modules: number; readonly path: string } | undefined {
  if (!text) return undefined;
  try {
    const code = generate(text, { modes, minCorrectionLevel: isMarked ? correction.H : correction.L });
    return { modules: code.size, path: pathOf(code) };
  } catch {
    return undefined;
  }
}

/**
 * Draws a first code ahead, for whoever knows that one will be asked for. It takes a slow phone several times as long as the
 * next ones.
 */
export const warmQrCodes = (): unknown => drawCode("0123456789", true);

/** The dark modules as one path. Neighbours in a row are one box. */
function pathOf({ size, get }: ReturnType<typeof generate>): string {
  let path = "";
  for (let y = 0; y < size; y++) {
    for (let x = 0; x < size; x++) {
      const start = x;
      while (get(x, y)) x++;
      if (x > start) path += `M${start} ${y}h${x - start}v1h${start - x}z`;
    }
  }
  return path;
}
