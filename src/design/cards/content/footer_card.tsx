import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { cssColor, cssSize, type Size } from "#/design/base/pictures/css_values";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import styles from "./footer_card.module.css";

/** Colours are token names. */
interface Props {
  width: Size;
  background?: string;
  borderColor?: string;
  footerColor?: string;
  header: ReactNode;
  body: ReactNode;
  footerText: string;
  footerStyle: TextLook;
  /** What a screen reader calls the card. */
  label?: string | undefined;
}

/** A card with a line of text in a band of colour at its foot. */
export const FooterCard = observer(function FooterCard(card: Props) {
  const { background = "transparent", borderColor = "#e1e7ea", footerColor = "transparent" } = card;
  return (
    <article
      className={styles.card}
      style={{
        inlineSize: cssSize(card.width),
        background: cssColor(background),
        borderColor: cssColor(borderColor),
      }}
      aria-label={card.label}
    >
      <div className={styles.content}>
        {card.header}
        {card.body}
      </div>
      <p
        className={styles.footer}
        style={{ ...textLook(card.footerStyle), background: cssColor(footerColor) }}
      >
        {card.footerText}
      </p>
    </article>
  );
});
