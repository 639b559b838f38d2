import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import styles from "./quantity_stepper.module.css";
import { StepButton } from "./step_button";

interface Props {
  /** What a screen reader says for the buttons. */
  lessLabel: string;
  moreLabel: string;
  /** Without one, there is nothing left to take away or to add. */
  onLess: (() => void) | undefined;
  onMore: (() => void) | undefined;
  /** How much it is, between the buttons. It is read out when it changes. */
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
