import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { usePress } from "#/design/base/buttons/use_press";
import styles from "./single_tap_guard.module.css";

const PAUSE = 1000;

interface Props {
  /** What a tap does, for screen readers. */
  label: string;
  onTap?: () => Promise<unknown>;
  children: ReactNode;
}

/**
 * Makes all of the content one button that does nothing more while it works and for a second after. Links in the content still
 * work.
 */
export const SingleTapGuard = observer(function SingleTapGuard({ label, onTap, children }: Props) {
  const { busy, press } = usePress(
    onTap &&
      (async () => {
        await onTap();
        await new Promise((resolve) => setTimeout(resolve, PAUSE));
      }),
  );
  if (!onTap) return children;
  return (
    <div className={styles.guard}>
      {children}
      <button type="button" aria-label={label} aria-disabled={busy || undefined} onClick={press} />
    </div>
  );
});
