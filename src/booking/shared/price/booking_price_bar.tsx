import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { useSpoken } from "#/toolkit/spoken";
import styles from "./booking_price_bar.module.css";
import { DiscountBadge, PriceBadge } from "./price_badge";
import type { PriceBarTexts } from "./price_bar_sets";

interface PriceBarAction {
  readonly label: string;
  /** Does what the button says. Without it, the button is disabled. */
  readonly onPress?: (() => unknown) | undefined;
}

interface Props {
  /** The texts of the bar: `FareSelectionPriceBarTexts` or another set of its kind. */
  texts: PriceBarTexts;
  /** The price. Without it, nobody knows that for now: people see that it is on its way. */
  priceText: string | undefined;
  /** The way on. */
  action: PriceBarAction;
  /** Another way on. The two buttons then stand below the price. */
  otherAction?: PriceBarAction | undefined;
  /** Whether the button stands below the price, so that a long way on has all the width there is. */
  hasButtonsBelow?: boolean;
  /** Whether the way on is being prepared: the buttons give way. */
  isBusy?: boolean;
  /** Where and in which language people book, for the dates. */
  session?: BookingSessionLocale;
  /** The part on top, such as a progress reminder. */
  header?: ReactNode;
  /** Whether the price is only what is to be paid now. */
  isToPayNow?: boolean;
  /** The text between the title and the price, such as the price before a discount. */
  subtitle?: string | undefined;
  subtitleIsStruck?: boolean;
  isMixedCabin?: boolean;
  discountCode?: string | undefined;
  /** The airports in question when the way on begins at another one than the way before ends at. */
  differentAirports?: { readonly arrival: string; readonly departure: string };
  /** The amount that is left to be paid, and until when. */
  timeToThink?: { readonly balance: string; readonly date: Date | undefined } | undefined;
}

/** The bar with the price of a booking and the way on. */
export const BookingPriceBar = observer(function BookingPriceBar(bar: Props) {
  const { texts, differentAirports, timeToThink, isMixedCabin, discountCode, subtitle, action, otherAction } =
    bar;
  const title = texts.priceBarTitleText(bar.isToPayNow ?? false);
  useSpoken(bar.priceText && `${title} ${bar.priceText}`, { saysFirst: true });
  return (
    <div className={styles.bar} data-priced={bar.priceText !== undefined}>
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
              <PriceBadge
                icon="ic_seat_mix_cabin"
                color="secondary4.dark"
                text={texts.priceBarMixedCabinText()}
              />
            )}
            {discountCode && <DiscountBadge code={discountCode} />}
          </div>
        )}
      </div>
      <div className={styles.row}>
        <p className={styles.price}>
          <span className={styles.title}>{title}</span>
          {subtitle && (
            <span className={styles.subtitle}>{bar.subtitleIsStruck ? <s>{subtitle}</s> : subtitle}</span>
          )}
          <span className={styles.amount}>
            {bar.priceText ?? (
              <span className={styles.coming}>
                <ShimmerBox width="7.5rem" height="1em" />
              </span>
            )}
          </span>
        </p>
        <div className={otherAction || bar.hasButtonsBelow ? styles.buttons : styles.button}>
          <BusyBox isBusy={bar.isBusy ?? false}>
            {otherAction ? (
              <div className={styles.pair}>
                <OtherButton {...otherAction} />
                <AppButton {...action} labelStyle={LABEL} width="100%" />
              </div>
            ) : (
              <AppButton {...action} width="100%" />
            )}
          </BusyBox>
        </div>
      </div>
    </div>
  );
});

const LABEL = { type: "h6", color: "neutral1.base" };

const OtherButton = observer(function OtherButton({ label, onPress }: PriceBarAction) {
  const color = onPress ? "primary1.base" : "neutral2.dark";
  return (
    <AppSecondaryButton
      label={label}
      labelStyle={{ ...LABEL, color }}
      borderColor={color}
      width="100%"
      onPress={onPress}
    />
  );
});
