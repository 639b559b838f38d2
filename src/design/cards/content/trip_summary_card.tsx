import { type CSSProperties, memo, type ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { usePress } from "#/design/base/buttons/use_press";
import { cssColor, rem } from "#/design/base/pictures/css_values";
import { textLook } from "#/design/base/tokens/text_look";
import { cardText } from "./card_text";
import { greyscaleView } from "./greyscale_view";
import styles from "./trip_summary_card.module.css";
import { drawRoute, type TripSummaryRouteProps } from "./trip_summary_route";

interface Props extends TripSummaryRouteProps {
  /** What fills the card behind everything. */
  backgroundView?: ReactNode;
  /** Whether the background and the tag lose their colours. */
  greyedOut?: boolean;
  cardColor?: string;
  cardMargin?: CSSProperties["margin"];
  /** The room around the card and its tag. */
  outerPadding?: CSSProperties["padding"];
  leftCaption?: string;
  rightCaption?: string;
  footerIcon?: ReactNode;
  footerLabel?: string;
  footerText?: string;
  footerDividerColor?: string;
  /** Answers a tap, and makes the whole card a button, beside that of its action. */
  onTap?: () => unknown;
  /** What a screen reader calls the card. */
  tapLabel?: string;
  actionLabel?: string;
  showAction?: boolean;
  onAction?: () => unknown;
  /** The text of the tag, which lies over the upper edge of the card. */
  tagText?: string;
  tagColor?: string;
  /** The height of the tag in px. */
  tagHeight?: number;
}

/** One journey at a glance. Colours are token names; an old time beside its new one is an `<s>`. */
export const TripSummaryCard = memo(function TripSummaryCard(card: Props) {
  const { cardColor = "transparent", cardMargin = "10px", outerPadding = "14px 14px 25px" } = card;
  const { greyedOut = false, labelStyle, tagText, tagColor, tagHeight } = card;
  const colour = cssColor(cardColor);
  return (
    <div className={styles.place}>
      {tagText &&
        greyscaleView({
          greyscale: greyedOut,
          children: (
            <div
              className={styles.tag}
              style={{
                minBlockSize: tagHeight && rem(tagHeight),
                backgroundColor: tagColor && cssColor(tagColor),
              }}
            >
              {cardText({ look: labelStyle, children: tagText })}
            </div>
          ),
        })}
      <div style={{ padding: outerPadding }}>
        <article
          className={styles.card}
          style={{ margin: cardMargin, backgroundColor: colour, boxShadow: `0 1px 3px ${colour}` }}
        >
          {card.backgroundView &&
            greyscaleView({
              greyscale: greyedOut,
              children: <div className={styles.background}>{card.backgroundView}</div>,
            })}
          {card.onTap && <WholeCard label={card.tapLabel} onTap={card.onTap} />}
          {drawRoute(card)}
          {(card.leftCaption || card.rightCaption) && (
            <div className={styles.captions} style={labelStyle && textLook(labelStyle)}>
              <span>{card.leftCaption}</span>
              <span>{card.rightCaption}</span>
            </div>
          )}
          {(card.footerText || card.actionLabel) && <Footer {...card} />}
        </article>
      </div>
    </div>
  );
});

const WholeCard = memo(function WholeCard(button: { label?: string | undefined; onTap: () => unknown }) {
  const { press } = usePress(button.onTap);
  return <button type="button" className={styles.whole} aria-label={button.label} onClick={press} />;
});

const Footer = memo(function Footer(card: Props) {
  const { footerDividerColor = "#9E9E9E", actionLabel, showAction, onAction } = card;
  return (
    <>
      <hr className={styles.line} style={{ borderColor: cssColor(footerDividerColor) }} />
      <div className={styles.footer}>
        <span className={styles.footerText}>
          {card.footerIcon}
          {cardText({
            look: card.labelStyle,
            children: [card.footerLabel, card.footerText].filter(Boolean).join(" "),
          })}
        </span>
        {actionLabel && showAction && (
          <span className={styles.action}>
            <AppButton
              label={actionLabel}
              labelStyle={{ type: "b3b", color: "primary1.base" }}
              backgroundColor="white"
              onPress={() => onAction?.()}
            />
          </span>
        )}
      </div>
    </>
  );
});
