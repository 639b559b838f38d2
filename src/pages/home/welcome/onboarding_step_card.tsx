import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { useTitleId } from "#/toolkit/entry_context";
import styles from "./onboarding_step_card.module.css";

interface Props {
  title: string;
  description: string;
  buttons: ReactNode;
  /** The place of the step, counted from 0. */
  stepIndex: number;
  stepCount: number;
}

/** One step of the tour, on a dark ground. */
export const OnboardingStepCard = observer(function OnboardingStepCard(card: Props) {
  return (
    <div className={styles.card}>
      <div aria-live="polite">
        <h2 id={useTitleId()} className={styles.title}>
          <span>{card.title}</span>
        </h2>
        <p className={styles.description}>{card.description}</p>
      </div>
      {card.buttons}
      <div className={styles.dots}>
        <PageDots
          currentIndex={card.stepIndex}
          count={card.stepCount}
          activeInnerColour="neutral1.base"
          inactiveColour="neutral2.dark"
        />
      </div>
    </div>
  );
});
