import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { TextLook } from "#/design/base/tokens/text_look";
import { translate } from "#/toolkit/translations";
import styles from "./cards_gallery.module.css";
import { TripStatusCard } from "./trip_status_card";
import { TripSummaryCard } from "./trip_summary_card";

const white = (type: string): TextLook => ({ type, color: "neutral1.base" });
const dark = (type: string): TextLook => ({ type, color: "primary2.base" });
const changed = { type: "b2", color: "semantic3.light" };

export const TripSummaryExamples = observer(function TripSummaryExamples(card: { greyedOut: boolean }) {
  const [taps, setTaps] = useState(0);
  const look = {
    ...card,
    outerPadding: "14px 0",
    cardMargin: "10px 0",
    cardColor: "primary1.base",
    backgroundView: <div className={styles.ground} />,
    labelStyle: white("b3bk"),
    codeStyle: white("h3"),
    leftPrimaryStyle: white("b2"),
    rightPrimaryStyle: white("b2"),
    primaryNoteStyle: white("captSmallbk"),
    secondaryStyle: changed,
    secondaryNoteStyle: { ...changed, type: "captSmallbk" },
    centreIcon: <AppSvgIcon name="arrow-right" size={25} color="neutral1.base" />,
    centreTextStyle: white("captSmallbk"),
    footerDividerColor: "primary1.light",
    leftCode: "LHR",
    rightCode: "NCE",
    onAction: () => setTaps(taps + 1),
  };
  return (
    <>
      <TripSummaryCard
        {...look}
        headerText="Fri, 02 Jan"
        routeStart="TV 418"
        routeEnd="On time"
        routeDotColor="neutral1.base"
        leftPrimary="09:15"
        rightPrimary="12:20"
        centreText="Return"
        footerText="2 Economy"
        actionLabel="Check in"
        showAction
      />
      <TripSummaryCard
        {...look}
        headerText="Wednesday, 28 January"
        routeStart="TV 4180"
        routeEnd="Delayed by the weather"
        routeDotColor="semantic3.light"
        leftPrimary={<s>22:15</s>}
        leftSecondary="23:50"
        rightPrimary={<s>05:20</s>}
        rightPrimaryNote={<s>+1</s>}
        rightSecondary="06:55"
        rightSecondaryNote="+1"
        centreText="Return"
        leftCaption="London Heathrow"
        rightCaption="Nice Côte d’Azur"
        footerIcon={<AppSvgIcon name="toaster_info" size={16} color="neutral1.base" />}
        footerLabel="9"
        footerText="Premium Economy"
        actionLabel="Manage your booking"
        showAction
        tagText={translate("loading_label")}
        tagColor="secondary2.light"
        tagHeight={26}
      />
      <output>Taps on the action: {taps}</output>
    </>
  );
});

export const TripStatusExamples = observer(function TripStatusExamples() {
  const look = {
    dividerColour: "neutral2.base",
    headlineStyle: dark("b2b"),
    detailStyle: dark("b3bk"),
    timeStyle: dark("h4"),
    suffixStyle: dark("captSmall"),
    middleNoteStyle: dark("captSmallbk"),
    footnoteStyle: dark("captSmallbk"),
    centreMark: <AppSvgIcon name="arrow-right" color="primary1.base" />,
  };
  return (
    <div className={styles.wide}>
      <TripStatusCard
        {...look}
        headline="TV 418"
        statusText="Arrived"
        statusDotColour="semantic1.base"
        leftPlace="From LHR"
        rightPlace="To NCE"
        leftTime="09:15"
        rightTime="12:20"
        leftNote="Scheduled 09:15"
        middleNote="2h 05m"
        rightNote="Scheduled 12:20"
        detail1="Terminal 5"
        detail2="Terminal 1"
        detail3="Gate 12"
        detail4="Belt 4"
        footnote="Last updated in London, 2 January 2026, 11:58"
      />
      <TripStatusCard
        {...look}
        headline="TV 4180 operated by a partner"
        statusText="Diverted to another airport"
        statusDotColour="semantic7.base"
        leftPlace="From London Heathrow"
        rightPlace="To Nice Côte d’Azur"
        leftTime="22:15"
        rightTime="06:55"
        rightTimeSuffix="+1"
      />
    </div>
  );
});
