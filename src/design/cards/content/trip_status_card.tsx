import { memo, type ReactNode } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { DotMarkerPainter } from "#/design/base/drawing/painters";
import { cssColor } from "#/design/base/pictures/css_values";
import { holdPicture } from "#/design/base/pictures/held_pictures";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { cardText } from "./card_text";
import styles from "./trip_status_card.module.css";

/** Colours are token names. */
interface Props {
  backgroundColour?: string;
  dividerColour?: string;
  headline?: string;
  headlineStyle?: TextLook;
  statusText?: string;
  statusDotColour?: string;
  leftPlace?: string;
  rightPlace?: string;
  leftTime?: string;
  rightTime?: string;
  timeStyle?: TextLook;
  /** What follows the time, such as "+1". */
  leftTimeSuffix?: string;
  rightTimeSuffix?: string;
  suffixStyle?: TextLook;
  /** What stands between the two times. */
  centreMark?: ReactNode;
  leftNote?: string;
  middleNote?: string;
  middleNoteStyle?: TextLook;
  rightNote?: string;
  detail1?: string;
  detail2?: string;
  detail3?: string;
  detail4?: string;
  /** The look of everything that has no style of its own. */
  detailStyle?: TextLook;
  footnote?: string;
  footnoteStyle?: TextLook;
}

const GROUND = "bg_my_trips_msg_default.webp";
holdPicture(GROUND);

/** Where a flight stands, with a line below that parts it from the next one. */
export const TripStatusCard = memo(function TripStatusCard(card: Props) {
  const { backgroundColour = "transparent", dividerColour = "#9E9E9E", detailStyle, timeStyle } = card;
  const line = <hr className={styles.line} style={{ borderColor: cssColor(dividerColour) }} />;
  const row = (left: ReactNode, right: ReactNode, className = "") => (
    <div className={`${styles.row} ${className}`}>
      <span>{left}</span>
      <span>{right}</span>
    </div>
  );
  const dot = card.statusDotColour && (
    <span className={styles.dot}>
      <DotMarkerPainter color={card.statusDotColour} />
    </span>
  );
  const timeWith = (time: ReactNode, suffix = "") => (
    <span className={styles.time}>
      {cardText({ look: timeStyle, children: time })}
      {suffix && cardText({ className: styles.suffix, look: card.suffixStyle, children: suffix })}
    </span>
  );
  return (
    <div className={styles.place}>
      <article
        className={styles.card}
        style={{
          ...(detailStyle && textLook(detailStyle)),
          backgroundColor: cssColor(backgroundColour),
          backgroundImage: `url(${JSON.stringify(resolveResourcePath(GROUND))})`,
        }}
      >
        <div className={`${styles.row} ${styles.head}`}>
          {cardText({ look: card.headlineStyle, children: card.headline })}
          <span>
            {dot}
            {card.statusText}
          </span>
        </div>
        {row(card.leftPlace, card.rightPlace)}
        <div className={`${styles.row} ${styles.times}`}>
          {timeWith(card.leftTime, card.leftTimeSuffix)}
          <span className={styles.mark}>{card.centreMark}</span>
          {timeWith(card.rightTime, card.rightTimeSuffix)}
        </div>
        <div className={styles.row}>
          <span>{card.leftNote}</span>
          {cardText({ className: styles.middle, look: card.middleNoteStyle, children: card.middleNote })}
          <span>{card.rightNote}</span>
        </div>
        {line}
        {row(card.detail1, card.detail2)}
        {row(card.detail3, card.detail4, styles.lastDetails)}
        <span className={styles.emptyLine} />
        {cardText({ look: card.footnoteStyle, maxLines: 6, children: card.footnote })}
      </article>
      {line}
    </div>
  );
});
