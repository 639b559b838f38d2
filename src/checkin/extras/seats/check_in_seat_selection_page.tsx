import { observer } from "mobx-react-lite";
import { confirmLeaveCheckIn } from "#/checkin/flow/confirm_leave_check_in";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { CheckInSeatSelectionCtrl } from "./check_in_seat_selection_ctrl";
import styles from "./check_in_seat_selection_page.module.css";
import { NOT_AVAILABLE } from "./seat_selection_tracking";
import { CheckInFlightTabs } from "./views/check_in_flight_tabs";
import { CheckInSeatMapBottomBar } from "./views/check_in_seat_map_bottom_bar";
import { FlightCabin } from "./views/flight_cabin";

export const provide: Provide<"/check_in_seat_selection"> = (scope, { journeyDetailsResponse }) =>
  scope.provide(CheckInSeatSelectionCtrl, () => new CheckInSeatSelectionCtrl(journeyDetailsResponse));

/** People choose seats on a drawn cabin while they check in, flight by flight. */
export default observer(function CheckInSeatSelectionPage() {
  const selection = useCtrl(CheckInSeatSelectionCtrl);
  const title = translate("check_in_seat_selection_title");
  return (
    <AppPage
      title={title}
      trailing={<ToolbarCloseButton label={ownText`close ${title}`} onPress={confirmLeaveCheckIn} />}
      selfScrolling
      footer={<CheckInSeatMapBottomBar />}
    >
      <div className={styles.page}>
        <CheckInFlightTabs flights={selection.journey.flights} current={selection.flightInSight} />
        <Content />
      </div>
      {selection.work.current && <LoadingOverlay />}
    </AppPage>
  );
});

const Content = observer(function Content() {
  const selection = useCtrl(CheckInSeatSelectionCtrl);
  const { content } = selection;
  if (content.kind === "ready") return <FlightCabin seats={content.seats} />;
  if (content.kind === "loading")
    return (
      <div className={styles.waiting} aria-busy>
        <LoadingAnimationView />
      </div>
    );
  return (
    <div className={styles.notice}>
      {content.kind === "unavailable" ? (
        <NoticeBox type={NoticeType.info} message={translate(NOT_AVAILABLE)} />
      ) : (
        <NoticeBox type={NoticeType.error} message={content.message}>
          {content.canRetry && (
            <TapArea onTap={() => selection.loadFlight()}>
              <span className={styles.retry}>{translate("alert_try_again")}</span>
            </TapArea>
          )}
        </NoticeBox>
      )}
    </div>
  );
});
