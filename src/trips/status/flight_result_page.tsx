import { observer } from "mobx-react-lite";
import { startTransition, useEffect, useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { describeFailure } from "#/core/http/describe_failure";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { SwipedPages } from "#/design/cards/tabs/swiped_pages";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { afterPicture, useFirstPicture } from "#/toolkit/use_first_picture";
import { type FlightDay, FlightResultCtrl } from "./flight_result_ctrl";
import styles from "./flight_result_page.module.css";
import { FlightRouteHeader } from "./flight_route_header";
import { FlightStatusItem } from "./flight_status_item";

export const provide: Provide<"/flight_result"> = (scope, search) =>
  scope.provide(FlightResultCtrl, () => new FlightResultCtrl(search));

/** How the flights of a search stand, on each of its days. */
export default observer(function FlightResultPage() {
  const results = useCtrl(FlightResultCtrl);
  const title = translate("flight_result_title");
  const [initialDay] = useState(results.selectedDay);
  return (
    <AppPage title={title} selfScrolling>
      <div className={styles.results}>
        <FlightRouteHeader route={results.route} />
        <SwipedPages
          tabs={results.days.map(({ date }) => formatParsedDateText(date, "EEE, dd MMM"))}
          tabBarPadding="0 14px"
          label={title}
          initialPage={initialDay}
          onSettled={(place) => results.selectDay(place)}
          pages={results.days.map((day, place) => (
            <DayList key={day.date} day={day} isSelected={place === results.selectedDay} />
          ))}
        />
      </div>
    </AppPage>
  );
});

const DayList = observer(function DayList({ day, isSelected }: { day: FlightDay; isSelected: boolean }) {
  const results = useCtrl(FlightResultCtrl);
  const { flights, failure } = day;
  const count = useCardsToDraw(flights, isSelected);
  if (failure && !flights) {
    return (
      <ErrorStateView
        image={buildPngAssetImage("general-error", 200)}
        buttonLabel={translate("alert_try_again")}
        {...describeFailure(failure)}
        isLoading={day.isLoading}
        onRetry={() => results.load(day)}
      />
    );
  }
  if (!flights) return <LoadingAnimationView />;
  if (!count) return null;
  return (
    <RefreshableView onRefresh={() => results.load(day)}>
      {flights.length ? (
        <ul className={styles.list}>
          {flights.slice(0, count).map((flight, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a number may fly twice a day, and a new answer has new flights
            <FlightStatusItem key={place} flight={flight} phoneCity={results.phoneCity} />
          ))}
        </ul>
      ) : (
        <div className={styles.empty}>
          <img src={resolveResourcePath("my_trips_empty.svg")} alt="" width={200} height={160} />
          <p>{translate("flight_status_empty_listing")}</p>
        </div>
      )}
    </RefreshableView>
  );
});

/** How many flights are drawn first. They fill a screen. */
const DRAWN_FIRST = 3;

/**
 * How many cards of a day are drawn. The day that people look at comes first, then the beginning of the others, and all of a
 * day once it has been chosen.
 */
function useCardsToDraw(flights: unknown, isSelected: boolean): number {
  const isFirstPicture = useFirstPicture(flights);
  const [isOpened, setOpened] = useState(false);
  useEffect(() => {
    if (!isSelected) return undefined;
    return afterPicture(() => startTransition(() => setOpened(true)));
  }, [isSelected]);
  if (isFirstPicture) return isSelected ? DRAWN_FIRST : 0;
  return isOpened ? Number.POSITIVE_INFINITY : DRAWN_FIRST;
}
