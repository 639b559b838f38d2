import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { DotMarkerPainter } from "#/design/base/drawing/painters";
import { cssColor } from "#/design/base/pictures/css_values";
import type { TextLook } from "#/design/base/tokens/text_look";
import { CardText } from "./card_text";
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
  /** Raised after the right time, such as "+1". */
  rightTimeSuffix?: string;
  suffixStyle?: TextLook;
  /** Between the two times. */
  centreMark?: ReactNode;
  leftNote?: string;
  middleNote?: string;
  middleNoteStyle?: TextLook;
  rightNote?: string;
  detail1?: string;
  detail2?: string;
  detail3?: string;
  detail4?: string;
  /** Of everything that has no style of its own. */
  detailStyle?: TextLook;
  footnote?: string;
  footnoteStyle?: TextLook;
}

/** Where a flight stands, with a line below that parts it from the next one. */
export const TripStatusCard = observer(function TripStatusCard(card: Props) {
  const { backgroundColour = "transparent", dividerColour = "#9E9E9E", detailStyle, timeStyle } = card;
  const line = <hr className={styles.line} style={{ borderColor: cssColor(dividerColour) }} />;
  const detail = (text: string | undefined) => <CardText look={detailStyle}>{text}</CardText>;
  return (
    <div className={styles.place}>
      <article
        className={styles.card}
        style={{
          backgroundColor: cssColor(backgroundColour),
          backgroundImage: `url(${JSON.stringify(resolveResourcePath("bg_my_trips_msg_default.webp"))})`,
        }}
      >
        <div className={`${styles.row} ${styles.head}`}>
          <CardText look={card.headlineStyle}>{card.headline}</CardText>
          <CardText look={detailStyle}>
            {card.statusDotColour && (
              <span className={styles.dot}>
                <DotMarkerPainter color={card.statusDotColour} />
              </span>
            )}
            {card.statusText}
          </CardText>
        </div>
        <div className={styles.row}>
          {detail(card.leftPlace)}
          {detail(card.rightPlace)}
        </div>
        <div className={`${styles.row} ${styles.times}`}>
          <CardText look={timeStyle}>{card.leftTime}</CardText>
          <span className={styles.mark}>{card.centreMark}</span>
          <span className={styles.rightTime}>
            <CardText look={timeStyle}>{card.rightTime}</CardText>
            {card.rightTimeSuffix && (
              <CardText className={styles.suffix} look={card.suffixStyle}>
                {card.rightTimeSuffix}
              </CardText>
            )}
          </span>
        </div>
        <div className={styles.row}>
          {detail(card.leftNote)}
          <CardText className={styles.middle} look={card.middleNoteStyle}>
            {card.middleNote}
          </CardText>
          {detail(card.rightNote)}
        </div>
        {line}
        <div className={styles.row}>
          {detail(card.detail1)}
          {detail(card.detail2)}
        </div>
        <div className={`${styles.row} ${styles.lastDetails}`}>
          {detail(card.detail3)}
          {detail(card.detail4)}
        </div>
        <CardText className={styles.emptyLine} look={detailStyle} />
        <CardText look={card.footnoteStyle} maxLines={3}>
          {card.footnote}
        </CardText>
      </article>
      {line}
    </div>
  );
});
