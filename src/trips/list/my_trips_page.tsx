import { observer } from "mobx-react-lite";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { describeFailure } from "#/core/http/describe_failure";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AppPage } from "#/design/base/page/app_page";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { holdPicture } from "#/design/base/pictures/held_pictures";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { TripTabsView } from "#/design/cards/tabs/trip_tabs_view";
import { MainNavigationCtrl } from "#/pages/navigation/main_navigation_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Scope } from "#/toolkit/scope";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { showAddTripSheet } from "#/trips/manage/add_trip_sheet";
import { ComingTripCard, EndedHoldCard, PastTripCard } from "./my_trip_card";
import { MyTripsCtrl } from "./my_trips_ctrl";
import styles from "./my_trips_page.module.css";
import { TripCardPlaceholder } from "./trip_card";
import type { TripEntry } from "./trip_lists";
import { type MyTripTabType, trackTripTap } from "./trip_tracking";

holdPicture("bg_my_trips_default.webp");

export function provide(scope: Scope): void {
  scope.provide(MyTripsCtrl, () => new MyTripsCtrl(scope.find(MainNavigationCtrl)));
  // The controller begins now, so that the trips are there before the tab opens.
  scope.find(MyTripsCtrl);
}

/** How many trips are drawn first: as many as fit on a screen. */
const FIRST = 2;

/** The fourth tab: coming and past trips. */
export default observer(function MyTripsPage() {
  const trips = useCtrl(MyTripsCtrl);
  const { comingTrips, endedHolds, pastTrips, boardingPasses } = trips;
  const isFirstPicture = useFirstPicture(comingTrips.length > 0);
  const coming = isFirstPicture ? comingTrips.slice(0, FIRST) : comingTrips;
  const isPastHeldBack = useFirstPicture(pastTrips.length > 0);
  const title = translate("my_trips_title");
  const drawComing = (entry: TripEntry) => {
    const [reference, trip] = entry;
    return endedHolds.includes(entry) ? (
      <EndedHoldCard key={reference} reference={reference} trip={trip} />
    ) : (
      <ComingTripCard key={reference} reference={reference} trip={trip} boardingPasses={boardingPasses} />
    );
  };
  return (
    <AppPage
      title={title}
      leading={null}
      trailing={
        <TapArea label={ownText`Add trip`} onTap={() => addTrip("Add trip", trips.tab)}>
          <AppSvgIcon name="icon_add" color="neutral1.base" />
        </TapArea>
      }
      selfScrolling
    >
      <TripTabsView
        tabs={[translate("my_trips_tab_upcoming_trips"), translate("my_trips_tab_past_trips")]}
        tabBarPadding="0 20px"
        label={title}
        firstTabEntries={[<PullHint key="hint" />, ...coming.map(drawComing)]}
        secondTabEntries={isPastHeldBack ? undefined : [<PullHint key="hint" />, ...pastTrips.map(drawPast)]}
        emptyView={<NothingToShow />}
        hasHeadings
        onTabChanged={(index) => trips.onTabChanged(index)}
        onRefresh={() => trips.refreshFromTop()}
        onLoadMore={() => trips.loadMore()}
        loadMoreLabel={translate("my_trips_load_more")}
        loadMoreIcon={<AppSvgIcon name="chevron_down" size={20} color="primary1.base" />}
        isLoadingMore={trips.isLoadingMore}
        loadingPlaceholder={<TripCardPlaceholder />}
        hasNoMore={isFirstPicture || !trips.hasMore}
      />
    </AppPage>
  );
});

const drawPast = ([reference, trip]: TripEntry) => (
  <PastTripCard key={reference} reference={reference} trip={trip} />
);

function addTrip(name: "Add trip" | "Add trip to empty list", tab: MyTripTabType): Promise<void> {
  trackTripTap(name, tab);
  return showAddTripSheet();
}

const PullHint = observer(function PullHint() {
  return (
    <p className={styles.hint}>
      <AppSvgIcon name="pull_to_refresh_arrow_down" size={16} color="neutral2.dark" />
      {translate("pull_to_refresh_general")}
    </p>
  );
});

/** Why a list is empty. That there are no trips is said only when it is known: flown ones are all on the phone. */
const NothingToShow = observer(function NothingToShow() {
  const trips = useCtrl(MyTripsCtrl);
  if (trips.comingTrips.length) return <NoTrips />;
  if (!trips.isLoaded)
    return (
      <div className={styles.waiting} aria-busy>
        <PullHint />
        {[1, 2, 3, 4, 5].map((place) => (
          <TripCardPlaceholder key={place} />
        ))}
      </div>
    );
  return trips.failure ? <TripsFailed /> : <NoTrips />;
});

const TripsFailed = observer(function TripsFailed() {
  const trips = useCtrl(MyTripsCtrl);
  return (
    <ErrorStateView
      image={buildPngAssetImage("general-error", 200)}
      {...describeFailure(trips.failure)}
      buttonLabel={translate("alert_try_again")}
      onRetry={() => trips.refresh()}
    />
  );
});

const NoTrips = observer(function NoTrips() {
  const trips = useCtrl(MyTripsCtrl);
  return (
    <div className={styles.empty}>
      <PullHint />
      <AppImage source={resolveImageSource("my_trips_empty")} width={130} height={130} />
      <h2>{translate("my_trips_empty_title")}</h2>
      <p>{translate("my_trips_empty_subtitle")}</p>
      <AppSecondaryButton
        label={translate("my_trips_empty_add_trip_label")}
        leadingIcon={<AppSvgIcon name="add_blue" size={20} color="primary1.base" />}
        onPress={() => addTrip("Add trip to empty list", trips.tab)}
      />
    </div>
  );
});
