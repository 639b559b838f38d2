import { observer } from "mobx-react-lite";
import { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { JourneyHeader, TravellerCount } from "#/checkin/flow/check_in_flow_header";
import { confirmLeaveCheckIn } from "#/checkin/flow/confirm_leave_check_in";
import { flightDate, journeyRoute } from "#/checkin/flow/journey_summary";
import { priceText } from "#/checkin/service/price_text";
import type { CheckInUnpaidGroup } from "#/checkin/service/records/unpaid_items";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { CheckInPaymentCtrl } from "./check_in_payment_ctrl";
import styles from "./check_in_payment_page.module.css";

export const provide: Provide<"/check_in_payment"> = (scope) =>
  scope.provide(CheckInPaymentCtrl, () => new CheckInPaymentCtrl(scope.find(CheckInFlowCtrl)));

/** What people are about to pay for, and the way to the payment page. */
export default observer(function CheckInPaymentPage() {
  const payment = useCtrl(CheckInPaymentCtrl);
  const { seats, services } = payment.unpaidItems;
  const notice = useScrollToError(payment.failure);
  const title = translate("check_in_payment_page_title");
  const lounge = translate("check_in_lounge_access");
  return (
    <AppPage
      title={title}
      trailing={<ToolbarCloseButton label={ownText`close ${title}`} onPress={confirmLeaveCheckIn} />}
      footer={<Footer />}
    >
      <Header />
      <div className={styles.content}>
        {payment.failure && (
          <div ref={notice}>
            <NoticeBox
              type={NoticeType.error}
              title={payment.failure.title}
              message={payment.failure.description}
            />
          </div>
        )}
        <div className={styles.head}>
          <h2>{translate("check_in_payment_summary_text")}</h2>
          <p>{translate("check_in_payment_extras_text")}</p>
        </div>
        <Card
          title={translate("check_in_payment_seat")}
          line={translate("check_in_seats_selected")}
          group={seats}
        />
        <Card title={lounge} line={lounge} group={services} />
        <div>
          <TapArea onTap={() => payment.openCheckInPaymentTerms()}>
            <span className={styles.link}>{translate("check_in_payment_terms_and_condition")}</span>
          </TapArea>
        </div>
      </div>
      {payment.isBusy && <LoadingOverlay />}
    </AppPage>
  );
});

const Header = observer(function Header() {
  const { journey } = useCtrl(CheckInFlowCtrl);
  const route = journeyRoute(journey);
  return (
    <JourneyHeader
      date={flightDate(journey)}
      route={route}
      moreLabel={ownText`Select ${route}`}
      progress={0.8}
    >
      <TravellerCount icon="ci_ic_pax" label={ownText`user`} count={journey?.travelers.length ?? 0} />
    </JourneyHeader>
  );
});

interface CardProps {
  title: string;
  line: string;
  group: CheckInUnpaidGroup | undefined;
}

const Card = observer(function Card({ title, line, group }: CardProps) {
  if (!group?.flights.length) return null;
  return (
    <section className={styles.card}>
      <h3>{title}</h3>
      <p>
        <span>{group.unpaidCount === undefined ? line : `${group.unpaidCount}x ${line}`}</span>
        <span>{priceText(group.price)}</span>
      </p>
    </section>
  );
});

const Footer = observer(function Footer() {
  const payment = useCtrl(CheckInPaymentCtrl);
  return (
    <div className={styles.footer}>
      <p className={styles.total}>
        <span>{translate("check_in_payment_total_price_text")}</span>
        <strong>{priceText(payment.unpaidItems.total, "  ")}</strong>
      </p>
      <div className={styles.pay}>
        <AppButton
          label={translate("check_in_payment_continue_title")}
          width="100%"
          onPress={() => payment.pay()}
        />
      </div>
    </div>
  );
});
