import { Drawer } from "@base-ui/react/drawer";
import { type ReactNode, useState } from "react";
import type { SheetFrameProps } from "#/toolkit/sheet_frame";
import styles from "./draggable_sheet.module.css";

/** The frame of a sheet that follows the finger. Stack, focus, back and Escape stay with the navigator. */
export default function DraggableSheet(props: SheetFrameProps): ReactNode {
  const { options, isOpen, backdrop, sheet, onPulledDown, children } = props;
  const [layer, setLayer] = useState<HTMLElement | null>(null);
  const { height, draggable, dismissible } = options;
  const shares = draggable && sharesOf(draggable, height);
  const stands = dismissible === false && !shares;
  return (
    <Drawer.Root
      open={isOpen}
      modal={false}
      disablePointerDismissal
      snapPoints={shares}
      defaultSnapPoint={height ?? draggable?.from}
      onOpenChange={(_, change) => {
        if (change.reason === "swipe" && dismissible !== false) return onPulledDown();
        change.cancel();
        // Escape goes on to the navigator.
        change.allowPropagation();
      }}
    >
      <div ref={setLayer} className={styles.layer}>
        <Drawer.Portal container={layer} className={styles.layer}>
          <Drawer.Backdrop
            {...backdrop}
            className={`${backdrop.className} ${shares ? "" : styles.backdrop}`}
            aria-hidden
          />
          <Drawer.Viewport className={styles.viewport}>
            <Drawer.Popup
              {...sheet}
              className={`${sheet.className} ${styles.sheet}`}
              data-base-ui-swipe-ignore={stands || undefined}
              style={{ blockSize: shareOfScreen(shares?.at(-1) ?? height) }}
              initialFocus={false}
              finalFocus={false}
            >
              {children}
            </Drawer.Popup>
          </Drawer.Viewport>
        </Drawer.Portal>
      </div>
    </Drawer.Root>
  );
}

/** Where the sheet may come to rest, from the bottom up. */
function sharesOf({ from, to }: { from: number; to: number }, height = from): number[] {
  return [...new Set([from, height, to])].sort((one, other) => one - other);
}

const shareOfScreen = (share: number | undefined) => share && `${share * 100}%`;
