import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { boundRoute } from "#/booking/shared/flights/bound_route";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { ErrorDetailsLink } from "#/design/base/notices/error_details_link";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { editEarlierBound, openFlightDetails } from "./fare_actions";
import styles from "./fare_family_list.module.css";
import { FareResults } from "./fare_results";
import type { FareSelectionCtrl } from "./fare_selection_ctrl";
import { DateStripSkeleton, FareSelectionSkeleton } from "./fare_selection_skeleton";
import { bringIntoSight, MOVING_IN } from "./views/bring_into_sight";
import { FareDateStrip } from "./views/fare_date_strip";
import { SelectedFlightCard } from "./views/selected_flight_card";

/** Everything that scrolls on the page of fares: days, cabins and flights. It isn't a list of fare families. */
export const FareFamilyList = observer(function FareFamilyList({ fares }: { fares: FareSelectionCtrl }) {
  const { loadError } = fares.boundList;
  const list = useFirstFlightInSight(fares);
  if (loadError) {
    return (
      <ErrorStateView
        image={buildPngAssetImage("general-error", 200)}
        title={loadError.title}
        message={loadError.description}
        reference={loadError.correlationId}
        errorDetails={loadError.details}
        buttonLabel={translate("booking_error_try_again")}
        onRetry={() => fares.reload()}
      />
    );
  }
  return (
    // Pulled down, the notice about a promotion code would be gone before anybody has read it.
    <RefreshableView onRefresh={async () => fares.announcedPromotionCode || (await fares.reload())}>
      <div ref={list} className={styles.list}>
        <EarlierFlights fares={fares} />
        {fares.pageReady ? (
          <Flights fares={fares} />
        ) : (
          <>
            <DateStripSkeleton />
            <FareSelectionSkeleton />
          </>
        )}
      </div>
    </RefreshableView>
  );
});

/**
 * Brings the first flight to choose from into sight: after the flights chosen before, the days and all that the airline has to
 * say, it may lie far below.
 */
function useFirstFlightInSight({ boundList, earlierSelections, flightsLoading }: FareSelectionCtrl) {
  const list = useRef<HTMLDivElement>(null);
  const isWaiting = useRef(earlierSelections.length > 0);
  const hasFlights = !flightsLoading && boundList.groups.length > 0;
  // With an open card, its fares come into sight.
  const isOpen = boundList.expandedGroup !== undefined;
  useEffect(() => {
    if (!hasFlights || !isWaiting.current) return;
    isWaiting.current = false;
    if (isOpen) return;
    const timer = setTimeout(
      () => bringIntoSight(list.current?.querySelector("li > article")?.parentElement),
      MOVING_IN,
    );
    return () => clearTimeout(timer);
  }, [hasFlights, isOpen]);
  return list;
}

/**
 * The flights that people have chosen on the pages before this one. There is room for them from the start. They come right
 * after the first picture, while the page still moves in: the tap that opened it is answered sooner.
 */
const EarlierFlights = observer(function EarlierFlights({ fares }: { fares: FareSelectionCtrl }) {
  const { earlierSelections, bookingState } = fares;
  const isFirstPicture = useFirstPicture(fares);
  if (!earlierSelections.length) return null;
  return (
    <div className={styles.earlier} data-empty={isFirstPicture}>
      {earlierSelections.map(([itineraryIndex, selection]) =>
        isFirstPicture ? (
          <div key={itineraryIndex} />
        ) : (
          <SelectedFlightCard
            key={itineraryIndex}
            selection={selection}
            route={boundRoute(fares.search, itineraryIndex)}
            fareFamilies={bookingState.fareAttributes?.fareFamilies}
            sessionLocale={sessionLocaleOf(bookingState)}
            onFlightDetails={() => openFlightDetails(selection.details, selection.dictionaries)}
            onEdit={() => editEarlierBound(itineraryIndex)}
          />
        ),
      )}
    </div>
  );
});

const Flights = observer(function Flights({ fares }: { fares: FareSelectionCtrl }) {
  const { boundList, flightsLoading } = fares;
  const dateStrip = fares.dateStrip.shown;
  return (
    <>
      {dateStrip.kind === "loading" && !dateStrip.cells.length ? (
        <DateStripSkeleton />
      ) : (
        <div className={styles.strip}>
          <FareDateStrip
            state={dateStrip}
            selectedDate={fares.selectedDate}
            dateLimits={fares.dateStrip.limits}
            sessionLocale={sessionLocaleOf(fares.bookingState)}
            onChooseDate={(cell) => fares.selectDateStripDate(cell)}
            onLoadMore={(edge, later) => fares.loadMoreDateStripDates(edge, later)}
          />
        </div>
      )}
      <SearchError fares={fares} />
      {flightsLoading ? <FareSelectionSkeleton /> : boundList.response && <FareResults fares={fares} />}
    </>
  );
});

/**
 * What went wrong while flights from before may still be there. Without any flights or days, this is the place to try again.
 */
const SearchError = observer(function SearchError({ fares }: { fares: FareSelectionCtrl }) {
  const { dateError, response } = fares.boundList;
  const { kind, cells } = fares.dateStrip.state;
  const isIncomplete = !response || (kind === "failed" && cells.length === 0);
  const place = useScrollToError(dateError);
  if (!dateError) return null;
  return (
    <div ref={place} className={styles.error}>
      <NoticeBox
        type={NoticeType.error}
        title={dateError.title}
        message={dateError.description}
        code={dateError.correlationId}
      >
        {dateError.details && <ErrorDetailsLink details={dateError.details} />}
      </NoticeBox>
      {isIncomplete && !fares.flightsLoading && (
        <AppSecondaryButton
          label={translate("booking_error_try_again")}
          width="100%"
          onPress={() => fares.reload()}
        />
      )}
    </div>
  );
});
