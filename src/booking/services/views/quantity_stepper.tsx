import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import styles from "./quantity_stepper.module.css";
import { StepButton } from "./step_button";

interface Props {
  /** The names of the buttons for screen readers. */
  lessLabel: string;
  moreLabel: string;
  /** Takes a step away. Without this, there is nothing left to take away, and without `onMore` nothing to add. */
  onLess: (() => void) | undefined;
  onMore: (() => void) | undefined;
  /** The amount between the buttons. It is read out when it changes. */
  children: ReactNode;
}

/** An amount with a button on each side: one takes a step away, the other adds one. */
export const QuantityStepper = observer(function QuantityStepper(stepper: Props) {
  const { lessLabel, moreLabel, onLess, onMore, children } = stepper;
  return (
    <span className={styles.stepper}>
      <StepButton label={lessLabel} kind="minus" onTap={onLess} />
      <span className={styles.amount} aria-live="polite">
        {children}
      </span>
      <StepButton label={moreLabel} kind="plus" onTap={onMore} />
    </span>
  );
});
