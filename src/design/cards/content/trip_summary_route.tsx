import type { ReactNode } from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { cardText } from "./card_text";
import styles from "./trip_summary_route.module.css";

export interface TripSummaryRouteProps {
  labelStyle?: TextLook;
  headerText?: string;
  routeStart?: ReactNode;
  routeEnd?: ReactNode;
  /** The colour of the dot between the ends of the route. */
  routeDotColor?: string;
  leftPrimary?: ReactNode;
  leftSecondary?: ReactNode;
  rightPrimary?: ReactNode;
  rightSecondary?: ReactNode;
  /** What is raised after the text, such as "+1". */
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
  /** What stands between the two sides. */
  centreIcon?: ReactNode;
  centreText?: string;
  centreTextStyle?: TextLook;
}

/** The upper part of a `TripSummaryCard`: from where to where, and when. */
export function drawRoute(trip: TripSummaryRouteProps): ReactNode {
  const { labelStyle, secondaryStyle, codeStyle, routeDotColor, routeStart, routeEnd } = trip;
  return (
    <>
      <div className={styles.header} style={labelStyle && textLook(labelStyle)}>
        <span>{trip.headerText}</span>
        {(routeStart || routeEnd || routeDotColor) && (
          <span className={styles.route}>
            {routeStart && <span>{routeStart}</span>}
            <span>
              {routeDotColor && (
                <span className={styles.dot} style={{ backgroundColor: cssColor(routeDotColor) }} />
              )}
              {routeEnd}
            </span>
          </span>
        )}
      </div>
      <div className={styles.journey}>
        <div className={styles.side}>
          <span className={styles.times}>
            {drawTime(trip.leftPrimary, trip.leftPrimaryStyle)}
            {drawTime(trip.leftSecondary, secondaryStyle)}
          </span>
          {cardText({ look: codeStyle, children: trip.leftCode })}
        </div>
        <div className={styles.centre}>
          {trip.centreIcon && <span className={styles.icon}>{trip.centreIcon}</span>}
          {trip.centreText && cardText({ look: trip.centreTextStyle, children: trip.centreText })}
        </div>
        <div className={styles.side}>
          <span className={styles.times}>
            {drawTime(
              trip.rightPrimary,
              trip.rightPrimaryStyle,
              trip.rightPrimaryNote,
              trip.primaryNoteStyle,
            )}
            {drawTime(trip.rightSecondary, secondaryStyle, trip.rightSecondaryNote, trip.secondaryNoteStyle)}
          </span>
          {cardText({ look: codeStyle, children: trip.rightCode })}
        </div>
      </div>
    </>
  );
}

function drawTime(text: ReactNode, look?: TextLook, note?: ReactNode, noteLook?: TextLook): ReactNode {
  if (!text && !note) return null;
  return (
    <span className={styles.time}>
      {cardText({ look, children: text })}
      {note && cardText({ className: styles.note, look: noteLook, children: note })}
    </span>
  );
}
