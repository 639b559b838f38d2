import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { cssColor, cssSize, rem, type Size } from "#/design/base/pictures/css_values";
import { Drawing } from "#/design/base/pictures/drawing";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";
import type { PictureHeaders } from "#/design/base/pictures/picture_address";
import type { TextLook } from "#/design/base/tokens/text_look";
import { CardText } from "./card_text";
import styles from "./promo_card_view.module.css";

/** What a promotion says. */
export interface Promotion {
  pictureUrl: string;
  title?: string | undefined;
  description?: string | undefined;
  linkText?: string | undefined;
}

/** What all cards of a page have in common. Colours are token names. */
export interface PromoCardLook {
  borderColour?: string;
  /** The radius of the corners in px. */
  cornerRadius?: number;
  /** The width. Without it, the card is as wide as its place. */
  width?: Size;
  pictureHeight: Size;
  /** The colours that darken the picture. The first one covers all of it. */
  tintColours: readonly [string, string];
  headers?: PictureHeaders;
  centreView?: ReactNode;
  backdropColours: readonly string[];
  titleStyle?: TextLook;
  descriptionStyle?: TextLook;
  linkStyle?: TextLook;
  /** The room below the link, in px. */
  bottomPadding?: number;
}

/** A promotion: its picture, and what it is about. Whoever draws it makes it a button. */
export const PromoCardView = observer(function PromoCardView(card: Promotion & PromoCardLook) {
  const { linkText, linkStyle, borderColour, bottomPadding = 0 } = card;
  const [upper, lower] = card.tintColours.map(cssColor);
  return (
    <div
      className={styles.card}
      style={
        {
          inlineSize: cssSize(card.width),
          borderColor: borderColour && cssColor(borderColour),
          "--corners": `${card.cornerRadius ?? 10}px`,
        } as CSSProperties
      }
    >
      <div className={styles.picture} style={{ blockSize: cssSize(card.pictureHeight) }}>
        <NetworkPictureView
          url={card.pictureUrl}
          headers={card.headers}
          centreView={card.centreView}
          backdropColours={card.backdropColours}
          fade
        />
        <span
          className={styles.tint}
          style={{ backgroundImage: `linear-gradient(${upper} 100%, ${lower} 100%)` }}
        />
      </div>
      <div className={styles.texts} style={{ paddingBlockEnd: rem(bottomPadding) }}>
        <CardText look={card.titleStyle}>{card.title}</CardText>
        <CardText className={styles.description} look={card.descriptionStyle} maxLines={2}>
          {card.description}
        </CardText>
        <CardText className={styles.link} look={linkStyle}>
          {linkText}
          {linkText && (
            <Drawing
              address={resolveResourcePath("arrow-right.svg")}
              width="var(--one-line, 1lh)"
              color="currentColor"
              className={styles.arrow}
            />
          )}
        </CardText>
      </div>
    </div>
  );
});
