import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { InputBlocker } from "./input_blocker";
import styles from "./lockable.module.css";

/** A part of a page that stays in sight while something is loaded, changed or sent, but can't be touched. */
export const Lockable = observer(function Lockable(part: {
  isLocked: boolean;
  /** Whether the part is all of the page's content, and at least as tall. */
  fillsPage?: boolean;
  children: ReactNode;
}) {
  return (
    <div className={styles.part} data-fills={part.fillsPage} aria-busy={part.isLocked}>
      {part.children}
      {part.isLocked && <InputBlocker />}
    </div>
  );
});
