import { observer } from "mobx-react-lite";
import type { ReactElement, ReactNode } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./trip_card.module.css";
import type { TripCardTexts } from "./trip_card_texts";

interface Props {
  texts: TripCardTexts;
  /** The packaged picture behind the card. */
  ground: string;
  isRoundTrip: boolean;
  reference: string;
  isOnHold?: boolean;
  onCopy?: () => unknown;
  onMore?: () => unknown;
  /** What people can do, below the booking reference. */
  actions?: ReactNode;
  /** The time left to pay. */
  expiryText?: string;
  /** What stands below the card, on a ground in the airline's colour. */
  band?: ReactNode;
  /** What stands over the upper edge of the card. */
  pill?: ReactNode;
}

/** One trip of My Trips. As a function, it costs long lists less than a component. */
export function drawTripCard(card: Props): ReactElement {
  const { texts, reference, isOnHold, actions, expiryText, band, pill } = card;
  const referenceLabel = translate("my_trip_booking_reference");
  const name = `${texts.originCode} - ${texts.destinationCode}, ${reference}`;
  return (
    <div className={styles.place}>
      {pill}
      <article className={styles.card} aria-label={name}>
        <div
          className={styles.content}
          style={{ backgroundImage: `url(${JSON.stringify(resolveResourcePath(card.ground))})` }}
        >
          <div className={styles.head}>
            <h2 className={styles.title} aria-label={`${texts.title}, ${name}`}>
              {texts.title}
            </h2>
            <TapArea label={ownText`Tap on ${texts.title}`.trim()} onTap={() => card.onMore?.()}>
              <AppSvgIcon name="three_dots" size={20} color="primary2.base" />
            </TapArea>
          </div>
          {pair(texts.departureDate, texts.returnDate)}
          <div className={styles.route}>
            <span>{texts.originCode}</span>
            <AppSvgIcon
              name={card.isRoundTrip ? "return_airplane_icon" : "one_way_airplane_icon"}
              size={30}
              color="primary1.base"
              className={styles.plane}
            />
            <span>{texts.destinationCode}</span>
          </div>
          {pair(texts.originCity, texts.destinationCity)}
          {pair(texts.firstFlightNumber, texts.lastFlightNumber)}
          <hr className={styles.line} />
          <div className={styles.booking}>
            <div>
              {referenceLabel}
              <div className={styles.reference}>
                <TapArea label={ownText`Copy ${referenceLabel}`} onTap={() => card.onCopy?.()}>
                  <AppSvgIcon name="copy_icon" size={18} color="primary1.base" />
                </TapArea>
                <b>{reference}</b>
                {isOnHold && (
                  <AppSvgIcon name="icon_alert" size={20} color="semantic4.base" label={ownText`On Hold`} />
                )}
              </div>
            </div>
            <div className={styles.passengers}>
              <AppSvgIcon name="user_icon" size={18} color="primary1.base" />
              <span>{texts.passengerLine}</span>
            </div>
          </div>
          {actions && <hr className={styles.line} />}
          {actions}
          {expiryText && <hr className={styles.line} />}
          {expiryText && <p className={styles.expiry}>{expiryText}</p>}
        </div>
        {band && <div className={styles.band}>{band}</div>}
      </article>
      <hr className={styles.end} />
    </div>
  );
}

const pair = (start: string, end: string): ReactElement => (
  <div className={styles.pair}>
    <span>{start}</span>
    <span>{end}</span>
  </div>
);

/** Stands where trips are still loading. */
export const TripCardPlaceholder = observer(function TripCardPlaceholder() {
  return (
    <div className={styles.waiting} inert aria-hidden>
      {drawTripCard({
        texts: sampleTexts,
        ground: "bg_my_trips_default.webp",
        isRoundTrip: false,
        reference: "ABCDEF",
        band: <div />,
      })}
    </div>
  );
});

const sampleTexts: TripCardTexts = {
  title: "One way",
  departureDate: "Fri, 01 Jan 2027",
  returnDate: "Fri, 01 Jan 2027",
  originCode: "LHR",
  destinationCode: "QVZ",
  originCity: "London",
  destinationCity: "Kelvara",
  firstFlightNumber: "ZQ100",
  lastFlightNumber: "ZQ100",
  passengerLine: "1. Economy",
};
