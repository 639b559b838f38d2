import type { ComponentType, HTMLAttributes, ReactNode, RefCallback } from "react";
import type { SheetOptions } from "./stack_entry";

/** What the stack hands to whatever draws a sheet. The attributes belong to the elements they are named after. */
export interface SheetFrameProps {
  readonly options: SheetOptions;
  /** Off while the sheet leaves. */
  readonly isOpen: boolean;
  readonly backdrop: HTMLAttributes<HTMLElement>;
  readonly sheet: HTMLAttributes<HTMLElement> & { readonly ref: RefCallback<HTMLElement> };
  /** For a sheet that was pulled down. It may have to stay. */
  readonly onPulledDown: () => void;
  readonly children: ReactNode;
}

export type SheetFrame = ComponentType<SheetFrameProps>;

let load: (() => Promise<SheetFrame>) | undefined;
let frame: SheetFrame | undefined;

/** For the root view: where the frame that people can drag comes from. Until it's there, sheets stand still. */
export function provideSheetFrame(from: () => Promise<SheetFrame>): void {
  load = from;
}

/** The frame for the next sheet, at once when nothing has to be loaded. */
export const sheetFrame = (): SheetFrame | undefined => frame;

/** Nothing to wait for once the frame is there. A frame that can't be loaded is no reason to show no sheet. */
export function loadSheetFrame(): Promise<void> | undefined {
  if (frame || !load) return undefined;
  return load().then((loaded) => {
    frame = loaded;
  }, reportError);
}
