import type { CSSProperties } from "react";
import type { SheetOptions } from "./stack_entry";

export const BELOW = "--below-screen";

/**
 * The styles for how tall a sheet is, and what lies below the screen at first. The sheet's content counts with
 * `--below-screen`, too.
 */
export function sheetSize({ height, draggable }: SheetOptions): CSSProperties {
  const share = draggable?.to ?? height;
  const below = draggable ? draggable.to - (height ?? draggable.from) : 0;
  return { blockSize: share && `${share * 100}%`, [BELOW]: `${below * 100}vh` } as CSSProperties;
}
