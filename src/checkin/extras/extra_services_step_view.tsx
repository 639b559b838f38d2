import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { CheckInFlowFrame } from "#/checkin/flow/check_in_flow_frame";
import { FailureNotice } from "#/checkin/service/failure_notice";
import { priceText } from "#/checkin/service/price_text";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { RefreshLink } from "#/design/base/refresh/refresh_link";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { useCtrl, usePartId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { ExtraServicesStepCtrl } from "./extra_services_step_ctrl";
import styles from "./extra_services_step_view.module.css";
import { trackExtrasTap } from "./extra_services_tracking";
import texts from "./lounge_built_in_texts";
import {
  buildLoungeEntries,
  buildSeatEntries,
  countEntries,
  findLounge,
  loungeCostText,
  lowestLoungePrice,
  seatCostText,
} from "./rules/extra_entries";
import { ExtraServiceCard } from "./views/extra_service_card";

addBuiltInTexts(texts);

/** Which seats and lounges everybody has, what of it is still to be paid, and the ways to change it. */
export default observer(function ExtraServicesStepView() {
  const step = useCtrl(ExtraServicesStepCtrl);
  useEffect(() => step.begin(), [step]);
  return (
    <CheckInFlowFrame footer={<Footer />}>
      <div className={styles.content}>
        <div className={styles.head}>
          <h2 id={usePartId()}>{translate("check_in_extra_services_title")}</h2>
          <p>{translate("check_in_extra_services_desc")}</p>
        </div>
        <Notices />
        <SeatCard />
        <LoungeCard />
      </div>
      {step.work.current && <LoadingOverlay />}
    </CheckInFlowFrame>
  );
});

const Notices = observer(function Notices() {
  const { actionError, hasBlockedService } = useCtrl(ExtraServicesStepCtrl);
  const { unpaidItems } = useCtrl(CheckInFlowCtrl);
  const text = "check_in_extra_services_msg_box";
  return (
    <>
      {actionError && <FailureNotice error={actionError} />}
      {hasBlockedService && (
        <NoticeBox
          type={NoticeType.error}
          title={translate(`${text}_blocked_service_title`)}
          message={translate(`${text}_blocked_service_desc`)}
        />
      )}
      {(unpaidItems?.seats?.unpaidCount ?? 0) > 0 && (
        <NoticeBox type={NoticeType.warning} message={translate(`${text}_chargeable_seat_desc`)} />
      )}
    </>
  );
});

const SeatCard = observer(function SeatCard() {
  const step = useCtrl(ExtraServicesStepCtrl);
  const { journey, unpaidItems = {} } = useCtrl(CheckInFlowCtrl);
  if (!journey) return null;
  const flights = buildSeatEntries(journey);
  const count = countEntries(flights);
  const text = "check_in_extra_services_seat";
  return (
    <ExtraServiceCard
      icon={{ name: "ci_ic_seat", label: ownText`seat` }}
      title={translate(count ? `${text}_selected_title` : `${text}_empty_title`, { count })}
      subtitle={count ? seatCostText(unpaidItems) : translate(`${text}_empty_desc`)}
      flights={flights}
      onOpen={() => step.openSeats()}
    />
  );
});

const LoungeCard = observer(function LoungeCard() {
  const step = useCtrl(ExtraServicesStepCtrl);
  const { journey, catalogue = [], unpaidItems = {} } = useCtrl(CheckInFlowCtrl);
  if (!journey) return null;
  const lounge = findLounge(catalogue);
  const flights = buildLoungeEntries(journey, unpaidItems);
  const count = countEntries(flights);
  // What people have stays in sight, also where nothing is for sale.
  if (!lounge && !count) return step.lacksCatalogue && <MissingOffers />;
  const text = "check_in_extra_services_lounge";
  const remove = (label: string, ids: readonly string[]) => {
    trackExtrasTap(label);
    return step.removeUnpaid(ids);
  };
  return (
    <ExtraServiceCard
      icon={{ name: "ci_ic_couch", label: ownText`lounge` }}
      title={translate(count ? `${text}_selected_title` : `${text}_empty_title`, { count })}
      subtitle={
        count
          ? loungeCostText(unpaidItems)
          : translate(`${text}_empty_desc`, { price: lowestLoungePrice(catalogue) })
      }
      flights={flights}
      isBlocked={!lounge || lounge.isBlocked === true}
      onOpen={() => step.openLounge()}
      onRemoveAll={(ids) => remove("Delete all lounge", ids)}
      onRemoveOne={(id) => remove("Delete lounge", [id])}
    />
  );
});

/** Says that lounges couldn't be read. Seats can be chosen all the same, and people can go on. */
const MissingOffers = observer(function MissingOffers() {
  const step = useCtrl(ExtraServicesStepCtrl);
  return (
    <div className={styles.missing}>
      <p>{translate("check_in_extra_services_lounge_missing")}</p>
      <RefreshLink onTap={() => step.readCatalogue()} />
    </div>
  );
});

const Footer = observer(function Footer() {
  const step = useCtrl(ExtraServicesStepCtrl);
  const { unpaidItems } = useCtrl(CheckInFlowCtrl);
  const { bill, billError } = step;
  const isUnreadable = bill === "unreadable";
  return (
    <div className={styles.footer}>
      {isUnreadable && (
        <NoticeBox type={NoticeType.error} title={billError?.title} message={billError?.description} />
      )}
      {!isUnreadable && step.hasUnpaid && (
        <p className={styles.total}>
          {translate("check_in_extra_services_footer_total_price")}
          <strong>{priceText(unpaidItems?.total)}</strong>
        </p>
      )}
      <BottomActionButton
        label={translate(
          isUnreadable ? "check_in_error_page_button" : "check_in_extra_services_footer_submit",
        )}
        labelStyle={{ type: "h6", color: "neutral1.base" }}
        enabled={isUnreadable || !(step.hasUnpaid && step.hasBlockedService)}
        loading={bill === "on its way"}
        onPressed={() => (isUnreadable ? void step.readBill() : step.goOn())}
      />
    </div>
  );
});
