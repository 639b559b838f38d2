import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import type { Press } from "#/design/base/buttons/use_press";
import styles from "./step_buttons.module.css";

interface Action {
  readonly label: string;
  /** What a tap does. Without it, the button is disabled. */
  readonly onPress: Press | undefined;
}

interface Props {
  /** The way back. None at the first flight. */
  previous: Action | false;
  next: Action;
}

/** The ways through the flights of a journey. */
export const StepButtons = observer(function StepButtons({ previous, next }: Props) {
  return (
    <div className={styles.buttons}>
      {previous && (
        <div>
          <AppSecondaryButton label={previous.label} width="100%" onPress={previous.onPress} />
        </div>
      )}
      <div>
        <AppButton label={next.label} width="100%" onPress={next.onPress} />
      </div>
    </div>
  );
});
