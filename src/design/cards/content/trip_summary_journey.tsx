import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import type { TextLook } from "#/design/base/tokens/text_look";
import { CardText } from "./card_text";
import styles from "./trip_summary_journey.module.css";

export interface TripSummaryJourneyProps {
  labelStyle?: TextLook;
  headerText?: string;
  routeStart?: ReactNode;
  routeEnd?: ReactNode;
  /** Of the dot between the ends of the route. */
  routeDotColor?: string;
  leftPrimary?: ReactNode;
  leftSecondary?: ReactNode;
  rightPrimary?: ReactNode;
  rightSecondary?: ReactNode;
  /** Raised after the text, such as "+1". */
  rightPrimaryNote?: ReactNode;
  rightSecondaryNote?: ReactNode;
  leftPrimaryStyle?: TextLook;
  rightPrimaryStyle?: TextLook;
  secondaryStyle?: TextLook;
  primaryNoteStyle?: TextLook;
  secondaryNoteStyle?: TextLook;
  leftCode?: string;
  rightCode?: string;
  codeStyle?: TextLook;
  /** Between the two sides. */
  centreIcon?: ReactNode;
  centreText?: string;
  centreTextStyle?: TextLook;
}

/** The upper part of a `TripSummaryCard`: from where to where, and when. */
export const TripSummaryJourney = observer(function TripSummaryJourney(trip: TripSummaryJourneyProps) {
  const { labelStyle, secondaryStyle, codeStyle, routeDotColor } = trip;
  return (
    <>
      <div className={styles.header}>
        <CardText look={labelStyle}>{trip.headerText}</CardText>
        <span className={styles.route}>
          {trip.routeStart && <CardText look={labelStyle}>{trip.routeStart}</CardText>}
          <CardText look={labelStyle}>
            {routeDotColor && (
              <span className={styles.dot} style={{ backgroundColor: cssColor(routeDotColor) }} />
            )}
            {trip.routeEnd}
          </CardText>
        </span>
      </div>
      <div className={styles.journey}>
        <div className={styles.side}>
          <span className={styles.times}>
            <Time text={trip.leftPrimary} look={trip.leftPrimaryStyle} />
            <Time text={trip.leftSecondary} look={secondaryStyle} />
          </span>
          <CardText look={codeStyle}>{trip.leftCode}</CardText>
        </div>
        <div className={styles.centre}>
          {trip.centreIcon && <span className={styles.icon}>{trip.centreIcon}</span>}
          <CardText look={trip.centreTextStyle}>{trip.centreText}</CardText>
        </div>
        <div className={styles.side}>
          <span className={styles.times}>
            <Time
              text={trip.rightPrimary}
              look={trip.rightPrimaryStyle}
              note={trip.rightPrimaryNote}
              noteLook={trip.primaryNoteStyle}
            />
            <Time
              text={trip.rightSecondary}
              look={secondaryStyle}
              note={trip.rightSecondaryNote}
              noteLook={trip.secondaryNoteStyle}
            />
          </span>
          <CardText look={codeStyle}>{trip.rightCode}</CardText>
        </div>
      </div>
    </>
  );
});

const Time = observer(function Time(time: {
  text?: ReactNode;
  look?: TextLook;
  note?: ReactNode;
  noteLook?: TextLook;
}) {
  const { text, look, note, noteLook } = time;
  if (!text && !note) return null;
  return (
    <span className={styles.time}>
      <CardText look={look}>{text}</CardText>
      {note && (
        <CardText className={styles.note} look={noteLook}>
          {note}
        </CardText>
      )}
    </span>
  );
});
