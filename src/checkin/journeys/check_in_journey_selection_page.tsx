import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { CheckInJourneySelectionCtrl } from "./check_in_journey_selection_ctrl";
import styles from "./check_in_journey_selection_page.module.css";
import { CheckInPassengerSelectionCtrl } from "./check_in_passenger_selection_ctrl";
import { CheckInJourneyListView } from "./views/check_in_journey_list_view";
import { ContinueFooter } from "./views/continue_footer";

export const provide: Provide<"/check_in_journey_selection"> = (
  scope,
  { data, orderLocator, lastName, firstName },
) => {
  const request = { orderLocator: orderLocator?.toUpperCase(), lastName, firstName };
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
      onRefresh={() => page.loadCheckInJourneys()}
      refreshRests={page.work.current !== undefined || page.pageError !== undefined}
      footer={selection.showsWayOn && <ContinueFooter />}
    >
      <div className={styles.content}>
        <CheckInJourneyListView />
        {page.work.current && <InputBlocker />}
      </div>
      {page.isRunning("extraServices") && <LoadingOverlay />}
    </AppPage>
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
