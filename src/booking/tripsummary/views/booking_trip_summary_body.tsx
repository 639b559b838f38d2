import { observer } from "mobx-react-lite";
import { pageBanners } from "#/booking/config/banners";
import { PlaceholderContentRow } from "#/booking/shared/banners/placeholder_content_row";
import type { PlaceholderPosition } from "#/booking/shared/banners/placeholder_content_view";
import { ProgressReminderCard } from "#/booking/shared/cards/progress_reminder_card";
import { SignUpNotice } from "#/booking/shared/cards/sign_up_notice";
import { BookingTripSummaryCtrl } from "#/booking/tripsummary/booking_trip_summary_ctrl";
import { trackTripSummaryAction } from "#/booking/tripsummary/trip_summary_tracking";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { SelectorField } from "#/design/forms/fields/selector_field";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./booking_trip_summary_body.module.css";
import { InsuranceOfferBlock } from "./insurance_offer_block";
import { TripCard } from "./trip_card";

/** Price, flights, passengers and extras at a glance, and what people can still choose. */
export const BookingTripSummaryBody = observer(function BookingTripSummaryBody() {
  const summary = useCtrl(BookingTripSummaryCtrl);
  const { choices } = summary;
  const isFirstPicture = useFirstPicture(summary);
  return (
    <div className={styles.body}>
      <InlineError />
      {choices.hasInsuranceGone && !choices.selectedInsuranceOfferId && (
        <div role="alert">
          <NoticeBox type={NoticeType.warning} message={translate("booking_insurance_has_gone")} />
        </div>
      )}
      {summary.noticeVisible && <Notices />}
      <Banners position="top" />
      <TripCard />
      {!isFirstPicture && (
        <>
          {choices.currencies.length > 0 && <CurrencyCard />}
          {choices.offers.length > 0 && <InsuranceOfferBlock />}
          <Banners position="bottom" />
        </>
      )}
    </div>
  );
});

const InlineError = observer(function InlineError() {
  const { failure } = useCtrl(BookingTripSummaryCtrl).work;
  const place = useScrollToError(failure);
  if (!failure) return null;
  const { title, description, correlationId } = failure;
  return (
    <div ref={place}>
      <NoticeBox type={NoticeType.error} title={title} message={description} code={correlationId} />
    </div>
  );
});

/** The notices of what has become of people's wishes. They go by themselves. */
const Notices = observer(function Notices() {
  const summary = useCtrl(BookingTripSummaryCtrl);
  const hide = () => {
    summary.noticeVisible = false;
  };
  return (
    <div role="status" className={styles.notices}>
      {summary.removedUnavailableMeals && (
        <ProgressReminderCard
          leading={<AppSvgIcon name="circle-exclamation" />}
          text={translate("special_dietary_option_unavailable_title")}
          onTimeUp={hide}
        />
      )}
      {summary.hideBackButton && <SignUpNotice booking={summary.booking} onGone={hide} />}
    </div>
  );
});

const Banners = observer(function Banners({ position }: { position: PlaceholderPosition }) {
  const summary = useCtrl(BookingTripSummaryCtrl);
  return (
    <div className={styles.banners}>
      <PlaceholderContentRow
        banners={pageBanners(summary.config.placeholderContent, position)}
        position={position}
        onTap={({ placeholderId }) => trackTripSummaryAction(summary.booking, placeholderId)}
      />
    </div>
  );
});

const CurrencyCard = observer(function CurrencyCard() {
  const { choices } = useCtrl(BookingTripSummaryCtrl);
  return (
    <section className={styles.card}>
      <h2>{translate("booking_pay_another_currency")}</h2>
      <p>{translate("booking_select_preferred_currency")}</p>
      <SelectorField
        label={translate("booking_currency")}
        showLabel
        value={choices.currencyText(choices.selectedCurrency)}
        onTap={() => choices.selectCurrency()}
      />
      <p className={styles.hint}>
        <AppSvgIcon name="icon_info" color="primary1.base" />
        <span>{translate("booking_payment_for_credit_card")}</span>
      </p>
    </section>
  );
});
