import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { useCtrl } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { CheckInJourneySelectionCtrl } from "./check_in_journey_selection_ctrl";
import styles from "./check_in_journey_selection_page.module.css";
import { CheckInPassengerSelectionCtrl } from "./check_in_passenger_selection_ctrl";
import { CheckInJourneyCard } from "./views/check_in_journey_card";
import { ContinueFooter } from "./views/continue_footer";

export const provide: Provide<"/check_in_journey_selection"> = (
  scope,
  { data, orderLocator, lastName, firstName },
) => {
  const request = { orderLocator, lastName, firstName };
  scope.provide(CheckInJourneySelectionCtrl, () => new CheckInJourneySelectionCtrl(data, request));
  scope.provide(
    CheckInPassengerSelectionCtrl,
    () => new CheckInPassengerSelectionCtrl(scope.find(CheckInJourneySelectionCtrl)),
  );
};

export default observer(function CheckInJourneySelectionPage() {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  return (
    <AppPage
      title={translate("check_in_journey_selection_title")}
      loading={page.isLoading && !page.journeys.length && <Skeleton />}
      onRefresh={() => page.load()}
      refreshRests={page.isBusy || page.pageError !== undefined}
      footer={selection.canContinue && <ContinueFooter />}
    >
      <div className={styles.content}>
        <CheckInJourneyListView />
        {page.isBusy && <InputBlocker />}
      </div>
      {page.isRunning("extraServices") && <LoadingOverlay />}
    </AppPage>
  );
});

const CheckInJourneyListView = observer(function CheckInJourneyListView() {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  const isFirstPicture = useFirstPicture(page);
  return (
    <div className={styles.list}>
      <h2>{translate("check_in_journey_header")}</h2>
      <p>{translate("check_in_journey_desc", { pnr: page.request.orderLocator ?? "" })}</p>
      {selection.hasContactErrors && (
        <NoticeBox type="error" message={translate("check_in_journey_has_contact_detail_error_desc")} />
      )}
      {page.pageError && <PageErrorView />}
      {selection.items.slice(0, isFirstPicture ? 1 : undefined).map((item) => (
        <CheckInJourneyCard key={item.journey.id} item={item} isFirstPicture={isFirstPicture} />
      ))}
    </div>
  );
});

const PageErrorView = observer(function PageErrorView() {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const { title, description, canRetry } = page.pageError ?? {};
  return (
    <>
      <NoticeBox type="error" title={title} message={description} />
      <AppButton
        label={translate(`check_in_journey_err_${canRetry ? "try_again" : "back"}_btn`)}
        labelStyle={{ type: "h6", color: "neutral1.base" }}
        width="100%"
        padding="15px 30px"
        onPress={() => (canRetry ? page.load() : appNavigator.back())}
      />
    </>
  );
});

const Skeleton = observer(function Skeleton() {
  return (
    <div className={styles.skeleton}>
      <ShimmerBox width={200} height={20} />
      <ShimmerBox width={200} height={14} />
      {[0, 1, 2].map((place) => (
        <ShimmerBox key={place} height={200} radius={20} />
      ))}
    </div>
  );
});
