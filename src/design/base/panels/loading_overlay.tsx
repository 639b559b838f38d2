import { observer } from "mobx-react-lite";
import { type KeyboardEvent, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { OnRootOverlay } from "#/toolkit/root_overlay";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import styles from "./loading_overlay.module.css";

/** In ms. An answer that comes sooner needn't wait for a picture that would only flash. */
const QUICK = 150;

/** Gets the focus back as soon as people see the page again. At once, the browser would have to lay out what isn't whole yet. */
let waitsForFocus: Element | null = null;

/**
 * Covers the screen for as long as it is drawn: `{isLoading && <LoadingOverlay />}`. Nothing below it reacts from
 * the first moment. It shows a little later.
 */
export const LoadingOverlay = observer(function LoadingOverlay({ children }: { children?: ReactNode }) {
  const layer = useRef<HTMLDivElement>(null);
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setShown(true), QUICK);
    return () => clearTimeout(timer);
  }, []);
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
        {isShown && <div className={styles.content}>{children || <LoadingAnimationView />}</div>}
      </div>
    </OnRootOverlay>
  );
});

/** With the focus in here, no key reaches the page, and none leads back to it. */
function keepKeys(event: KeyboardEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
