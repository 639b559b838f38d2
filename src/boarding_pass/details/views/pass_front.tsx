import { observer } from "mobx-react-lite";
import { useState } from "react";
import { type BoardingPassCardData, maskCardNumber } from "#/boarding_pass/details/rules/pass_card_data";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { LabelValueColumn } from "#/design/cards/content/label_value_column";
import { QrCodeView } from "#/design/cards/content/qr_code_view";
import { TripSummaryCard } from "#/design/cards/content/trip_summary_card";
import { translate } from "#/toolkit/translations";
import styles from "./pass_front.module.css";

const white = (type: string): TextLook => ({ type, color: "neutral1.base" });
const dark = (type: string): TextLook => ({ type, color: "primary2.base" });
const label = { type: "b3bk", color: "neutral2.udark" };

/** On a small phone, or with large type, the code would lie out of sight below everything else. */
const isShortScreen = (): boolean =>
  innerHeight < 50 * Number.parseFloat(getComputedStyle(document.documentElement).fontSize);

/** What people need on their way to the seat, with the code that is scanned at the gate. */
export const PassFront = observer(function PassFront(front: { card: BoardingPassCardData; now: number }) {
  const { card, now } = front;
  const [showsCodeFirst] = useState(isShortScreen);
  const hasBoarded = card.boardsAt !== undefined && card.boardsAt.getTime() < now;
  const boardingLook = hasBoarded ? { type: "h5", color: "semantic4.base" } : dark("h5");
  return (
    <>
      <div className={styles.passenger}>
        <h2 style={textLook(dark("h5"))}>{card.fullName}</h2>
        <p style={textLook({ type: "b2bk", color: "neutral2.udark" })}>
          <bdi>{maskCardNumber(card.frequentFlyerLine)}</bdi>
        </p>
      </div>
      {showsCodeFirst && <Code card={card} />}
      <TripSummaryCard
        outerPadding="0 12px"
        cardMargin={0}
        backgroundView={<img src={resolveResourcePath("bg_upcoming_trip.webp")} alt="" />}
        leftCode={card.departureCode}
        rightCode={card.arrivalCode}
        codeStyle={white("h2")}
        centreIcon={<AppSvgIcon name="one_way_airplane_icon" size={20} color="neutral1.base" />}
        headerText={card.departureDateText}
        labelStyle={white("b1bk")}
        leftCaption={card.departureCity}
        rightCaption={card.arrivalCity}
      />
      <div className={styles.row}>
        <Fact name="flight" value={card.flightNumber} alignment="start" />
        <Fact name="seat" value={card.seatText} />
        <Fact name="class" value={card.classLabel} />
        <Fact name="zone" value={card.zone} alignment="end" />
      </div>
      <div className={`${styles.row} ${styles.band}`}>
        <Fact name="boarding" value={card.boardingTime} look={boardingLook} alignment="start" />
        <Fact name="departure" value={card.departureTime} />
        <Fact name="terminal" value={card.terminal} />
        <Fact name="gate" value={card.gate} />
      </div>
      {!showsCodeFirst && <Code card={card} />}
      {card.serviceCodes.length > 0 && (
        <p className={styles.services} style={textLook(dark("b2"))}>
          {translate("boarding_pass_card_ssr", { list_service: card.serviceCodes.join(", ") })}
        </p>
      )}
      {card.loungeEligible && card.fastTrackText && (
        <p className={styles.invitation} style={textLook(dark("b2bk"))}>
          {card.fastTrackText}
        </p>
      )}
    </>
  );
});

const Fact = observer(function Fact(fact: {
  name: string;
  value: string | undefined;
  look?: TextLook;
  alignment?: "start" | "center" | "end";
}) {
  const { name, value, look = dark("h5"), alignment = "center" } = fact;
  return (
    <LabelValueColumn
      label={translate(`boarding_pass_card_${name}`)}
      labelStyle={label}
      value={value}
      valueStyle={look}
      alignment={alignment}
    />
  );
});

/** With its quiet margin: the code itself is about 180 px wide. */
const CODE_SIZE = 220;

const Code = observer(function Code({ card }: { card: BoardingPassCardData }) {
  // No alert: it would be read out while people look at the pass of somebody else.
  const notice = (message: string) => (
    <div className={styles.notice}>
      <NoticeFrame type="error">{message}</NoticeFrame>
    </div>
  );
  if (card.inhibitedText) return notice(card.inhibitedText);
  return (
    <div className={styles.code}>
      <QrCodeView
        text={card.barcode}
        size={CODE_SIZE}
        label={translate("e_boarding_pass")}
        fallbackView={notice(translate("boarding_pass_inhibited_error"))}
      />
    </div>
  );
});
