import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import styles from "./quantity_stepper.module.css";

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
      <StepButton label={lessLabel} icon="booking-circle-minus" onTap={onLess} />
      <span className={styles.amount} aria-live="polite">
        {children}
      </span>
      <StepButton label={moreLabel} icon="booking-circle-plus" onTap={onMore} />
    </span>
  );
});

/** It keeps the focus when there are no more steps. */
const StepButton = observer(function StepButton(button: {
  label: string;
  icon: string;
  onTap: (() => void) | undefined;
}) {
  const { label, icon, onTap } = button;
  return (
    <TapArea label={label} onTap={onTap}>
      <AppSvgIcon name={icon} size={24} color={onTap ? "primary1.base" : "neutral2.dark"} />
    </TapArea>
  );
});
