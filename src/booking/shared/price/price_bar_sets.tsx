import type { ReactNode } from "react";
import { formatDateWithPattern, onPhoneClock } from "#/core/dates/date_texts";
import { localeOfTag } from "#/core/locale_names";
import { NoticeFrame, NoticeType } from "#/design/base/notices/notice_frame";
import { LinkedText, type LinkedTextSpan } from "#/design/base/texts/linked_text";
import {
  type BookingSessionLocale,
  resolveTranslationKeyVariant,
  translateOrFallback,
} from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";

/** The texts and notices that a page has in its price bar. Each is looked up while the bar is drawn. */
export interface PriceBarTexts {
  readonly priceBarTitleText: (isToPayNow: boolean) => string;
  readonly priceBarMixedCabinText: () => string;
  readonly priceBarConfirmText: () => string;
  /** The notice of a change of airports. Only the fares can lead from one airport to another. */
  readonly differentAirportNotice?: (arrival: string, departure: string) => ReactNode;
  readonly timeToThinkNotice: (
    balance: string,
    date: Date | undefined,
    session: BookingSessionLocale,
  ) => ReactNode;
}

const common: PriceBarTexts = {
  priceBarTitleText: (isToPayNow) =>
    translate(isToPayNow ? "booking_bottom_sheet_price_to_pay_now" : "booking_bottom_sheet_price_total"),
  priceBarMixedCabinText: () => translate("booking_bottom_sheet_price_mix_cabin"),
  priceBarConfirmText: () => translate("booking_bottom_sheet_price_confirm_btn"),
  timeToThinkNotice,
};

export const FareSelectionPriceBarTexts: PriceBarTexts = { ...common, differentAirportNotice };
export const TripSummaryPriceBarTexts: PriceBarTexts = common;
export const ExtrasPriceBarTexts: PriceBarTexts = common;
export const CartPriceBarTexts: PriceBarTexts = {
  ...common,
  priceBarTitleText: (isToPayNow) =>
    isToPayNow ? common.priceBarTitleText(true) : translate("booking_cart_total_price"),
};

function differentAirportNotice(arrival: string, departure: string): ReactNode {
  return notice(NoticeType.warning, "booking_bottom_sheet_price_diff_airport_message", "primary2.base", {
    from: departure,
    arrive: arrival,
  });
}

function timeToThinkNotice(
  balance: string,
  date: Date | undefined,
  session: BookingSessionLocale,
): ReactNode {
  return notice(NoticeType.info, "booking_bottom_sheet_price_time_to_think_message", "primary1.base", {
    balance,
    date: formatDeadline(date, session),
  });
}

/**
 * The time until which the rest has to be paid, by the phone's own clock, as people write it where they book. Empty when nobody
 * knows.
 */
export function formatDeadline(date: Date | undefined, session: BookingSessionLocale): string {
  const key = resolveTranslationKeyVariant(session, "booking_date_format_with_time");
  const pattern = translateOrFallback(key, "EEEE, dd MMM yyyy HH:mm");
  return formatDateWithPattern(
    onPhoneClock(date),
    pattern,
    session.language && localeOfTag(session.language),
  );
}

function notice(
  type: NoticeType,
  template: string,
  color: string,
  values: Readonly<Record<string, string>>,
): ReactNode {
  const spans = Object.entries(values).map(
    ([key, text]): LinkedTextSpan => ({ key, text, style: { type: "b2", color } }),
  );
  return (
    <NoticeFrame type={type}>
      <LinkedText text={translate(template)} spans={spans} style={{ type: "b2bk" }} />
    </NoticeFrame>
  );
}
