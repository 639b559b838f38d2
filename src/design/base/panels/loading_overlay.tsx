import { observer } from "mobx-react-lite";
import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from "react";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { OnRootOverlay } from "#/toolkit/root_overlay";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import styles from "./loading_overlay.module.css";

/** Gets the focus back as soon as people see the page again. At once, the browser would have to lay out what isn't whole yet. */
let waitsForFocus: Element | null = null;

/**
 * Covers the screen for as long as it is drawn: `{isLoading && <LoadingOverlay />}`. Nothing below it reacts from
 * the first moment. It shows a little later, so that quick answers don't flash.
 */
export const LoadingOverlay = observer(function LoadingOverlay({ children }: { children?: ReactNode }) {
  const layer = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const focused = waitsForFocus ?? document.activeElement;
    waitsForFocus = null;
    const own = layer.current;
    // Moving it lays the page out before its time.
    const stop = afterPicture(() => own?.focus());
    return () => {
      stop();
      const { activeElement } = document;
      if (activeElement !== document.body && !own?.contains(activeElement)) return;
      waitsForFocus = focused;
      afterPicture(() => {
        if (waitsForFocus !== focused) return;
        waitsForFocus = null;
        // The next page may have taken it already.
        const isFree = document.activeElement === document.body;
        if (isFree && focused instanceof HTMLElement) focused.focus({ preventScroll: true });
      });
    };
  }, []);
  return (
    <OnRootOverlay>
      <div
        ref={layer}
        className={styles.layer}
        role="alertdialog"
        aria-modal
        aria-busy
        aria-label={translate("loading_label")}
        tabIndex={-1}
        onKeyDown={keepKeys}
      >
        <div className={styles.content}>{children || <LoadingAnimationView />}</div>
      </div>
    </OnRootOverlay>
  );
});

/** With the focus in here, no key reaches the page, and none leads back to it. */
function keepKeys(event: KeyboardEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
