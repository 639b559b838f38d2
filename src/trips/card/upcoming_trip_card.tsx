import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { textLook } from "#/design/base/tokens/text_look";
import { TripSummaryCard } from "#/design/cards/content/trip_summary_card";
import { ownText } from "#/toolkit/own_text";
import styles from "./upcoming_trip_card.module.css";
import type { UpcomingTripCtrl } from "./upcoming_trip_ctrl";

/** The next flight with what people can do now. */
export const UpcomingTripCard = observer(function UpcomingTripCard({
  trip,
}: {
  trip: Pick<UpcomingTripCtrl, "texts" | "checkInAnnouncement" | "action" | "openTrip">;
}) {
  const { texts, action } = trip;
  if (!texts) return null;
  const { departure, arrival, status, isCancelled } = texts;
  const color = isCancelled ? "primary2.base" : "neutral1.base";
  const changed = isCancelled ? color : "semantic3.light";
  const look = (type: string) => ({ type, color });
  const primary = ({ newTime }: { newTime: string }) => look(newTime ? "b2bk" : "b2");
  return (
    <TripSummaryCard
      outerPadding="14px 14px 15px"
      cardColor={isCancelled ? "neutral2.base" : "primary1.base"}
      backgroundView={
        <img
          src={resolveResourcePath(isCancelled ? "bg_upcoming_trip_canceled.svg" : "bg_upcoming_trip.webp")}
          alt=""
        />
      }
      tapLabel={`${texts.flightNumber}, ${departure.airportCode} - ${arrival.airportCode}`}
      onTap={texts.isOver ? undefined : () => trip.openTrip()}
      labelStyle={look("b3bk")}
      headerText={texts.date}
      routeStart={texts.flightNumber}
      routeEnd={
        status.label && (
          <span className={styles.status} style={textLook({ type: "b3bk", color: status.colour })}>
            {status.label}
          </span>
        )
      }
      leftPrimary={oldTime(departure.time, departure.newTime)}
      leftPrimaryStyle={primary(departure)}
      leftSecondary={departure.newTime}
      rightPrimary={oldTime(arrival.time, arrival.newTime)}
      rightPrimaryStyle={primary(arrival)}
      rightPrimaryNote={arrival.dayMarker && oldTime(arrival.dayMarker, arrival.newTime)}
      primaryNoteStyle={look("captSmallbk")}
      rightSecondary={arrival.newTime}
      rightSecondaryNote={arrival.newTime && arrival.newDayMarker}
      secondaryStyle={{ type: "b2", color: changed }}
      secondaryNoteStyle={{ type: "captSmallbk", color: changed }}
      leftCode={departure.airportCode}
      rightCode={arrival.airportCode}
      codeStyle={look("h3")}
      centreIcon={
        <AppSvgIcon
          name={texts.isRoundTrip ? "return_airplane_icon" : "one_way_airplane_icon"}
          size={25}
          color={color}
        />
      }
      centreText={texts.tripType}
      centreTextStyle={look("captSmallbk")}
      footerDividerColor={isCancelled ? "neutral2.base" : "primary1.light"}
      footerIcon={<AppSvgIcon name="user_icon" size={16} color={color} label={ownText`User`} />}
      footerText={texts.passengerLine}
      actionLabel={action?.label}
      showAction
      onAction={() => action?.run()}
      tagText={trip.checkInAnnouncement}
      tagColor="secondary2.light"
      tagHeight={26}
    />
  );
});

const oldTime = (time: string, newTime: string): ReactNode => (newTime ? <s>{time}</s> : time);
