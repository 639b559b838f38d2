import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./progress_reminder_card.module.css";

interface Props {
  leading: ReactNode;
  /** How much of the bar below is filled: 0 to 1. */
  progress?: number;
  /** Hears that the time is up: the bar empties within 20 s of being shown. */
  onTimeUp?: () => void;
  text?: string;
  textStyle?: TextLook;
  subline?: ReactNode;
  bullets?: readonly string[];
  /** The text in the place of all others. */
  alternateText?: string | undefined;
  alternateTextStyle?: TextLook;
  /** The end of the card, as a rule a button that closes it. */
  trailing?: ReactNode;
  // Colours are given by their tokens.
  barColor?: string;
  backgroundColor?: string;
}

/** The card that tells people how far they have come, and what has been done for them on the way. */
export const ProgressReminderCard = observer(function ProgressReminderCard(card: Props) {
  const {
    textStyle = { type: "b2" },
    alternateTextStyle = { type: "b3bk" },
    alternateText,
    bullets = [],
  } = card;
  const { barColor = "semantic3.base", backgroundColor = "semantic3.light" } = card;
  const look = {
    "--progress": Math.min(Math.max(card.progress ?? 1, 0), 1),
    "--bar": cssColor(barColor),
    background: cssColor(backgroundColor),
  } as CSSProperties;
  return (
    <div className={styles.card} style={look}>
      <div className={styles.row}>
        <div className={styles.message}>
          {card.leading}
          <div className={styles.texts}>
            {alternateText === undefined ? (
              <>
                <p style={textLook(textStyle)}>{card.text}</p>
                {card.subline}
                {bullets.length > 0 && (
                  <ul className={styles.bullets}>
                    {bullets.map((bullet) => (
                      <li key={bullet}>{bullet}</li>
                    ))}
                  </ul>
                )}
              </>
            ) : (
              <p style={textLook(alternateTextStyle)}>{alternateText}</p>
            )}
          </div>
        </div>
        {card.trailing}
      </div>
      <div className={styles.bar} data-runs={Boolean(card.onTimeUp)} onAnimationEnd={card.onTimeUp} />
    </div>
  );
});
