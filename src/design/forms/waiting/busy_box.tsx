import { observer } from "mobx-react-lite";
import { type ReactNode, useLayoutEffect, useRef } from "react";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { translate } from "#/toolkit/translations";
import styles from "./busy_box.module.css";

interface Props {
  isBusy: boolean;
  /** In place of the loading animation. */
  placeholder?: ReactNode;
  children: ReactNode;
}

/** While busy, the loading animation stands in for a control. The control keeps its place, so nothing below moves. */
export const BusyBox = observer(function BusyBox({ isBusy, placeholder, children }: Props) {
  const control = useRef<HTMLDivElement>(null);
  const focused = useRef<HTMLElement | null>(null);
  useLayoutEffect(() => {
    const box = control.current;
    if (!box) return;
    if (isBusy) {
      const { activeElement } = document;
      focused.current = box.contains(activeElement) ? (activeElement as HTMLElement) : null;
      box.inert = true;
      return;
    }
    box.inert = false;
    // Only what stands around may have it by now. A new page takes it as a whole, and nobody would hear of that page without it.
    const isNowhere = !document.activeElement || document.activeElement.contains(box);
    if (focused.current && isNowhere) {
      const button = focused.current.isConnected ? focused.current : box.querySelector("button");
      button?.focus({ preventScroll: true });
    }
    focused.current = null;
  }, [isBusy]);
  return (
    <div className={styles.box} data-busy={isBusy}>
      <div ref={control} className={styles.control}>
        {children}
      </div>
      {isBusy && (
        <div className={styles.placeholder} role="status" aria-label={translate("loading_label")}>
          {placeholder ?? <LoadingAnimationView />}
        </div>
      )}
    </div>
  );
});
