import { observer } from "mobx-react-lite";
import { useLayoutEffect, useRef } from "react";
import { translate } from "#/toolkit/translations";
import styles from "./input_blocker.module.css";

/** A layer over the positioned box around it. Nothing in that box reacts for as long as the layer is drawn. */
export const InputBlocker = observer(function InputBlocker() {
  const layer = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const covered = [...(layer.current?.parentElement?.children ?? [])].filter(
      (element): element is HTMLElement =>
        element instanceof HTMLElement && element !== layer.current && !element.inert,
    );
    // Keys and screen readers would get past the layer.
    for (const element of covered) element.inert = true;
    return () => {
      for (const element of covered) element.inert = false;
    };
  }, []);
  return (
    <div
      ref={layer}
      className={styles.layer}
      role="progressbar"
      aria-label={translate("loading_label")}
      tabIndex={-1}
    />
  );
});
