import { memo, type ReactNode } from "react";
import styles from "./tap_area.module.css";
import { type Press, usePress } from "./use_press";

interface Props {
  /** What a screen reader says. Without it, the words inside. */
  label?: string;
  /** The id of what tells this control from others with the same name. */
  describedBy?: string;
  isDisabled?: boolean;
  /** Answers a tap. Without it, a tap does nothing for now. */
  onTap: Press | undefined;
  children: ReactNode;
}

/** Makes an icon or a piece of text react to taps, on 44 × 44 px at least, whatever its size. */
export const TapArea = memo(function TapArea({ label, describedBy, isDisabled, onTap, children }: Props) {
  const { busy, press } = usePress(onTap);
  return (
    <button
      type="button"
      className={styles.area}
      aria-label={label}
      aria-describedby={describedBy}
      disabled={isDisabled}
      aria-disabled={busy || !onTap || undefined}
      onClick={press}
    >
      {children}
    </button>
  );
});
