import { observer } from "mobx-react-lite";
import { type KeyboardEvent, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { useEntry } from "#/toolkit/entry_context";
import { OnRootOverlay } from "#/toolkit/root_overlay";
import { translate } from "#/toolkit/translations";
import styles from "./loading_overlay.module.css";

/**
 * How long the overlay stays unseen, in milliseconds. An answer that comes sooner needn't wait for a picture that would only
 * flash.
 */
const QUICK = 150;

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
  const { focus } = useEntry();
  useLayoutEffect(() => (layer.current ? focus.cover(layer.current) : undefined), [focus]);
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

/** Keeps all keys from the page while the focus is in the overlay, also those that would lead back to it. */
function keepKeys(event: KeyboardEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
