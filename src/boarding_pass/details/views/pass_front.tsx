import { observer } from "mobx-react-lite";
import { type ReactElement, useState } from "react";
import { type BoardingPassCardData, maskCardNumber } from "#/boarding_pass/rules/pass_card_data";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { holdPicture } from "#/design/base/pictures/held_pictures";
import { type TextLook, textLook } from "#/design/base/tokens/text_look";
import { labelValueColumn } from "#/design/cards/content/label_value_column";
import { QrCodeView } from "#/design/cards/content/qr_code_view";
import { TripSummaryCard } from "#/design/cards/content/trip_summary_card";
import { translate } from "#/toolkit/translations";
import styles from "./pass_front.module.css";

const GROUND = "bg_upcoming_trip.webp";
holdPicture(GROUND);

const white = (type: string): TextLook => ({ type, color: "neutral1.base" });
const dark = (type: string): TextLook => ({ type, color: "primary2.base" });
const label = { type: "b3bk", color: "neutral2.udark" };

/**
 * Whether the screen is so short, as on a small phone or with large type, that the code would lie out of sight below everything
 * else. Nothing is seen behind the phone's bars.
 */
function isShortScreen(): boolean {
  const style = getComputedStyle(document.documentElement);
  const sizeOf = (name: string) => Number.parseFloat(style.getPropertyValue(name)) || 0;
  const height = innerHeight - sizeOf("--safe-area-top") - sizeOf("--safe-area-bottom");
  return height < 50 * sizeOf("font-size");
}

/** What people need on their way to the seat, with the code that is scanned at the gate. */
export const PassFront = observer(function PassFront(front: { card: BoardingPassCardData; now: number }) {
  const { card, now } = front;
  const [showsCodeFirst] = useState(isShortScreen);
  const hasBoarded = card.boardsAt !== undefined && card.boardsAt.getTime() < now;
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
        backgroundView={<img src={resolveResourcePath(GROUND)} alt="" />}
        leftCode={card.departureCode}
        rightCode={card.arrivalCode}
        codeStyle={white("h2")}
        centreIcon={<AppSvgIcon name="one_way_airplane_icon" size={20} color="neutral1.base" />}
        headerText={card.departureDateText}
        labelStyle={white("b1bk")}
        leftCaption={card.departureCity}
        rightCaption={card.arrivalCity}
      />
      <div className={styles.row} style={textLook(label)}>
        {fact("flight", card.flightNumber, "start")}
        {fact("seat", card.seatText)}
        {fact("class", card.classLabel)}
        {fact("zone", card.zone, "end")}
      </div>
      <div className={`${styles.row} ${styles.band}`} style={textLook(label)}>
        {fact(
          "boarding",
          card.boardingTime,
          "start",
          hasBoarded ? { type: "h5", color: "semantic4.base" } : undefined,
        )}
        {fact("departure", card.departureTime)}
        {fact("terminal", card.terminal)}
        {fact("gate", card.gate)}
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

const fact = (
  name: string,
  value: string | undefined,
  alignment: "start" | "center" | "end" = "center",
  valueStyle = dark("h5"),
): ReactElement =>
  labelValueColumn({ label: translate(`boarding_pass_card_${name}`), value, valueStyle, alignment });

/** The size of the code with its quiet margin: the code itself is about 180 px wide. */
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
