import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import styles from "./count_stepper.module.css";
import { TapArea } from "./tap_area";

interface Props {
  count: number;
  isAtStart: boolean;
  isAtEnd: boolean;
  removeLabel: string;
  addLabel: string;
  /** The id of what is counted, where a page has several steppers. */
  describedBy?: string;
  /**
   * Answers a tap on the minus. Beyond an end the buttons look so, but still react: their owner can say why nothing happens.
   */
  onRemove: () => unknown;
  onAdd: () => unknown;
}

/** How many: a number between two buttons. */
export const CountStepper = observer(function CountStepper(stepper: Props) {
  const { count, isAtStart, isAtEnd, removeLabel, addLabel, describedBy, onRemove, onAdd } = stepper;
  return (
    <div className={styles.stepper}>
      <TapArea label={removeLabel} describedBy={describedBy} onTap={onRemove}>
        <Step icon="pax_remove" isLast={isAtStart} />
      </TapArea>
      <output>{count}</output>
      <TapArea label={addLabel} describedBy={describedBy} onTap={onAdd}>
        <Step icon="pax_add" isLast={isAtEnd} />
      </TapArea>
    </div>
  );
});

const Step = observer(function Step({ icon, isLast }: { icon: string; isLast: boolean }) {
  return (
    <span className={styles.step} data-at-end={isLast}>
      <AppSvgIcon name={icon} size={18} color={isLast ? "neutral2.dark" : "neutral1.base"} />
    </span>
  );
});
