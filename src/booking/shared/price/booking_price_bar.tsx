import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import styles from "./booking_price_bar.module.css";
import type { PriceBarTexts } from "./price_bar_sets";

interface Props {
  /** `FareSelectionPriceBarTexts` or another set of its kind. */
  texts: PriceBarTexts;
  priceText: string;
  onAction: () => unknown;
  /** Where and in which language people book, for the dates. */
  session?: BookingSessionLocale;
  /** Stands on top, such as a progress reminder. */
  header?: ReactNode;
  /** The price is only what is to be paid now. */
  isToPayNow?: boolean;
  /** Between the title and the price, such as the price before a discount. */
  subtitle?: string;
  subtitleIsStruck?: boolean;
  isMixedCabin?: boolean;
  discountCode?: string;
  /** The way on begins at another airport than the one before ends at. */
  differentAirports?: { readonly arrival: string; readonly departure: string };
  /** What is left to be paid, and until when. */
  timeToThink?: { readonly balance: string; readonly date: Date };
}

/** The price of a booking and the way on. */
export const BookingPriceBar = observer(function BookingPriceBar(bar: Props) {
  const { texts, differentAirports, timeToThink, isMixedCabin, discountCode, subtitle } = bar;
  return (
    <div className={styles.bar}>
      <div className={styles.notices}>
        {bar.header}
        {differentAirports?.arrival &&
          differentAirports.departure &&
          texts.differentAirportNotice?.(differentAirports.arrival, differentAirports.departure)}
        {timeToThink?.balance &&
          texts.timeToThinkNotice(timeToThink.balance, timeToThink.date, bar.session ?? {})}
        {(isMixedCabin || discountCode) && (
          <div className={styles.badges}>
            {isMixedCabin && (
              <Badge icon="ic_seat_mix_cabin" color="secondary4.dark" text={texts.priceBarMixedCabinText()} />
            )}
            {discountCode && <Badge icon="ic_discount_tags" color="secondary2.base" text={discountCode} />}
          </div>
        )}
      </div>
      <div className={styles.row}>
        <p className={styles.price}>
          <span className={styles.title}>{texts.priceBarTitleText(bar.isToPayNow ?? false)}</span>
          {subtitle && (
            <span className={styles.subtitle}>{bar.subtitleIsStruck ? <s>{subtitle}</s> : subtitle}</span>
          )}
          <span className={styles.amount}>{bar.priceText}</span>
        </p>
        <div className={styles.button}>
          <AppButton label={texts.priceBarConfirmText()} width="100%" onPress={bar.onAction} />
        </div>
      </div>
    </div>
  );
});

const Badge = observer(function Badge({ icon, color, text }: { icon: string; color: string; text: string }) {
  return (
    <span className={styles.badge} style={{ "--color": cssColor(color) } as CSSProperties}>
      <AppSvgIcon name={icon} color={color} size={16} />
      {text}
    </span>
  );
});
