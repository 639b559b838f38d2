import type { ReactNode } from "react";
import type { SheetFrameProps } from "./sheet_frame";

/** A dialog, or a sheet that stands still. */
export function PlainPanel({ options, backdrop, sheet, children }: SheetFrameProps): ReactNode {
  return (
    <>
      <div {...backdrop} aria-hidden />
      <dialog {...sheet} open style={{ blockSize: options.height && `${options.height * 100}%` }}>
        {children}
      </dialog>
    </>
  );
}
