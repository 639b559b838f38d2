import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { ManageCancelledButton } from "#/checkin/journeys/views/manage_cancelled_button";
import { journeyChangeText } from "#/checkin/service/journey_changed_error";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { RefreshLink } from "#/design/base/refresh/refresh_link";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide, RouteArguments } from "#/toolkit/routes";
import { useSpoken } from "#/toolkit/spoken";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { CheckInConfirmationCtrl } from "./check_in_confirmation_ctrl";
import styles from "./check_in_confirmation_page.module.css";
import texts from "./confirmation_built_in_texts";
import { buildPaymentInfoText } from "./rules/payment_summary";
import { BaggageAllowanceCard } from "./views/baggage_allowance_card";
import card from "./views/card.module.css";
import { ConfirmationBanners } from "./views/confirmation_banners";
import { CheckInJourneySummaryCard } from "./views/journey_summary_card";
import { ManageCheckInMenu } from "./views/manage_check_in_menu";

addBuiltInTexts(texts);

type Arguments = RouteArguments["/check_in_confirmation"];

export const provide: Provide<"/check_in_confirmation"> = (scope, args) =>
  scope.provide(CheckInConfirmationCtrl, () => new CheckInConfirmationCtrl(args));

/** Says that people are checked in. All else comes below it as the airline answers. */
export default observer(function CheckInConfirmationPage(args: Arguments) {
  const page = useCtrl(CheckInConfirmationCtrl);
  const isOpening = useFirstPicture(page);
  const title = translate("check_in_confirmation_header");
  return (
    <AppPage
      title={title}
      leading={null}
      trailing={
        <ToolbarCloseButton label={ownText`close ${title}`} onPress={() => page.closeCheckInConfirmation()} />
      }
    >
      <div className={styles.content}>
        <ConfirmationBanners page={page} />
        {page.isCancelled ? (
          <CancelledNotice {...args} />
        ) : (
          <>
            {page.isUnsure ? (
              <UnsureNotice />
            ) : (
              <>
                <Notice />
                <SuccessCard {...args} />
              </>
            )}
            {!isOpening && <Details />}
          </>
        )}
      </div>
      {page.work.current && <LoadingOverlay />}
    </AppPage>
  );
});

const Notice = observer(function Notice() {
  const { notice, journey } = useCtrl(CheckInConfirmationCtrl);
  if (!notice) return <ShimmerBox height={90} radius={12} />;
  if (notice === "none") return null;
  return (
    <>
      <NoticeBox type={notice.type} title={translate(notice.title)} message={translate(notice.body)} />
      {journey && <ManageCancelledButton journey={journey} />}
    </>
  );
});

/** Says that the check-in was taken back. What people have paid stays true. */
const CancelledNotice = observer(function CancelledNotice({ paymentStatusData }: Arguments) {
  const lines = [journeyChangeText("check_in_cancelled"), buildPaymentInfoText(paymentStatusData)];
  return <NoticeBox type="error" message={lines.filter(Boolean).join("\n")} />;
});

/** The notice that nobody knows whether a cancellation has worked. It comes into sight: people come back to the menu below. */
const UnsureNotice = observer(function UnsureNotice() {
  const page = useCtrl(CheckInConfirmationCtrl);
  const { timesShown } = page;
  const notice = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (timesShown) notice.current?.scrollIntoView({ block: "center" });
  }, [timesShown]);
  return (
    <div ref={notice} role="alert">
      <NoticeBox
        type="warning"
        title={translate("check_in_confirmation_unsure_title")}
        message={translate("check_in_confirmation_unsure_desc")}
      />
      <RefreshLink onTap={() => page.loadConfirmationJourney()} />
    </div>
  );
});

const SuccessCard = observer(function SuccessCard(args: Arguments) {
  const { successMsgShort, successMsgFull, paymentStatusData } = args;
  const payment = buildPaymentInfoText(paymentStatusData);
  useSpoken(successMsgShort && [successMsgShort, payment].filter(Boolean).join(". "), { saysFirst: true });
  const { isFlightCancelled } = useCtrl(CheckInConfirmationCtrl);
  if (successMsgShort === undefined || (isFlightCancelled && !payment)) return null;
  return (
    <section className={`${card.card} ${styles.success}`}>
      <AppSvgIcon name="ci_check_circle" size={48} color="secondary2.light" />
      <strong>{successMsgShort}</strong>
      {!isFlightCancelled && successMsgFull && <span>{successMsgFull}</span>}
      {payment && <p>{payment}</p>}
    </section>
  );
});

const Details = observer(function Details() {
  const page = useCtrl(CheckInConfirmationCtrl);
  return (
    <>
      {!page.isFlightCancelled && <BoardingCard />}
      <CheckInJourneySummaryCard page={page} />
      <h2 className={styles.heading}>{translate("check_in_confirmation_baggage_allowance_heading")}</h2>
      <BaggageAllowanceCard items={page.allowances} />
      <h2 className={styles.heading}>{translate("check_in_confirmation_manage_booking_heading")}</h2>
      {page.menuItems ? (
        <ManageCheckInMenu items={page.menuItems} onOpen={(kind) => page.openManageOption(kind)} />
      ) : (
        <ShimmerBox height={280} radius={12} />
      )}
    </>
  );
});

const BoardingCard = observer(function BoardingCard() {
  const { passesState, boardingTime } = useCtrl(CheckInConfirmationCtrl);
  return (
    <section className={card.card}>
      <div className={styles.boarding}>
        <AppSvgIcon name="ci_ic_boarding" size={38} color="primary1.dark" />
        <p>
          <strong>{translate("check_in_confirmation_boarding_msg")}</strong>
          {!passesState ? (
            <ShimmerBox width={160} height="1.5em" />
          ) : boardingTime ? (
            `${translate("check_in_confirmation_boarding_time")} ${boardingTime}`
          ) : (
            translate("check_in_boarding_info_unavailable")
          )}
        </p>
      </div>
    </section>
  );
});
