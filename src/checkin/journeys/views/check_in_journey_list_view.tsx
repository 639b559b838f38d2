import { observer } from "mobx-react-lite";
import { CheckInJourneySelectionCtrl } from "#/checkin/journeys/check_in_journey_selection_ctrl";
import { CheckInPassengerSelectionCtrl } from "#/checkin/journeys/check_in_passenger_selection_ctrl";
import { FailureNotice } from "#/checkin/service/failure_notice";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { useCtrl, usePartId } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { CheckInJourneyCard } from "./check_in_journey_card";
import styles from "./check_in_journey_list_view.module.css";

/** All journeys of the booking. */
export const CheckInJourneyListView = observer(function CheckInJourneyListView() {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  const isFirstPicture = useFirstPicture(page);
  return (
    <div className={styles.list}>
      <h2 id={usePartId()}>{translate("check_in_journey_header")}</h2>
      <p>{translate("check_in_journey_desc", { pnr: page.request.orderLocator ?? "" })}</p>
      {selection.hasContactErrors && (
        <NoticeBox type="error" message={translate("check_in_journey_has_contact_detail_error_desc")} />
      )}
      {page.pageError && <PageErrorView />}
      {page.errorOfGone && <FailureNotice error={page.errorOfGone} />}
      {selection.items.slice(0, isFirstPicture ? 1 : undefined).map((item) => (
        <CheckInJourneyCard key={item.journey.id} item={item} isFirstPicture={isFirstPicture} />
      ))}
    </div>
  );
});

const PageErrorView = observer(function PageErrorView() {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const { pageError } = page;
  if (!pageError) return null;
  const { canRetry } = pageError;
  return (
    <>
      <FailureNotice error={pageError} />
      <AppButton
        label={translate(canRetry ? "check_in_journey_err_try_again_btn" : "check_in_journey_err_back_btn")}
        labelStyle={{ type: "h6", color: "neutral1.base" }}
        width="100%"
        padding="15px 30px"
        onPress={() => (canRetry ? page.loadCheckInJourneys() : appNavigator.back())}
      />
    </>
  );
});
