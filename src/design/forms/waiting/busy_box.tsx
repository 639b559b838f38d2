import { observer } from "mobx-react-lite";
import { type ReactNode, useLayoutEffect, useRef } from "react";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { translate } from "#/toolkit/translations";
import styles from "./busy_box.module.css";

interface Props {
  isBusy: boolean;
  /** What stands in place of the loading animation. */
  placeholder?: ReactNode;
  children: ReactNode;
}

/**
 * The place of a control, for which the loading animation stands in while the page is busy. The control keeps its place, so
 * nothing below moves.
 */
export const BusyBox = observer(function BusyBox({ isBusy, placeholder, children }: Props) {
  const control = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (control.current) control.current.inert = isBusy;
  }, [isBusy]);
  return (
    <div className={styles.box} data-busy={isBusy}>
      <div ref={control} className={styles.control}>
        {children}
      </div>
      {isBusy && (
        <div
          className={styles.placeholder}
          role="status"
          aria-label={translate("loading_label")}
          tabIndex={-1}
        >
          {placeholder ?? <LoadingAnimationView />}
        </div>
      )}
    </div>
  );
});
