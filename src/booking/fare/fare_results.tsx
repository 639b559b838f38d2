import { observer } from "mobx-react-lite";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import { type PageBanner, pageNotice } from "#/booking/config/banners";
import { offersFareComparison } from "#/booking/config/search_rules";
import { PlaceholderContentRow } from "#/booking/shared/banners/placeholder_content_row";
import { openLinkTarget } from "#/core/link_target";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { translate } from "#/toolkit/translations";
import {
  compareFares,
  leaveForNewSearch,
  openFlightDetails,
  openSeatMapPreview,
  sortAndFilter,
} from "./fare_actions";
import styles from "./fare_family_list.module.css";
import type { FareSelectionCtrl } from "./fare_selection_ctrl";
import { openFareTagSheet } from "./fare_tag_sheet";
import { FARE_SELECTION, trackFareTap } from "./fare_tracking";
import { boundTitle } from "./rules/bound_names";
import { BoundTitle } from "./views/bound_title";
import { CabinTabsHeader } from "./views/cabin_tabs_header";
import { CountdownNotice } from "./views/countdown_message";
import { NoFareForFilterView, NoFlightView } from "./views/empty_lists";
import { FlightResultList } from "./views/flight_result_list";
import { PayWithPointsTeaser } from "./views/pay_with_points_teaser";
import { ResultsHeader } from "./views/results_header";

/** The flights of a day, with what the airline has to say around them. */
export const FareResults = observer(function FareResults({ fares }: { fares: FareSelectionCtrl }) {
  const { boundList, pageConfig } = fares;
  if (!boundList.groups.length) return <NoFlightView onNewSearch={leaveForNewSearch} />;
  const notice = pageNotice(pageConfig?.placeholderContent);
  const trackBanner = ({ placeholderId }: PageBanner) =>
    trackButtonTap(`Banner ${placeholderId}`, FARE_SELECTION, { siteSection: BOOKING_SITE_SECTION });
  return (
    <>
      <div className={styles.banners}>
        <PromotionNotice fares={fares} />
        <PlaceholderContentRow banners={fares.topBanners} position="top" onTap={trackBanner} />
      </div>
      <div className={styles.notices}>
        {notice && <NoticeBox type={NoticeType.info} message={notice} />}
        <BoundTitle text={boundTitle(fares.search, fares.itineraryIndex)} />
        {pageConfig?.payWithPeloraPoints?.shouldDisplay && <PayWithPointsTeaser />}
      </div>
      <FlightsByCabin fares={fares} />
      <PlaceholderContentRow banners={fares.bottomBanners} position="bottom" onTap={trackBanner} />
    </>
  );
});

const PromotionNotice = observer(function PromotionNotice({ fares }: { fares: FareSelectionCtrl }) {
  const { announcedPromotionCode: code, promotionCodeValid: isValid } = fares;
  if (!code) return null;
  return (
    <div className={styles.promotion}>
      <CountdownNotice
        type={isValid ? NoticeType.success : NoticeType.error}
        message={translate(
          isValid ? "booking_fare_selection_valid_promo_code" : "booking_fare_selection_invalid_promo_code",
          { code },
        )}
        onClose={() => {
          fares.searchHasPromotionCode = false;
        }}
      />
    </div>
  );
});

const FlightsByCabin = observer(function FlightsByCabin({ fares }: { fares: FareSelectionCtrl }) {
  const { boundList, itineraryIndex } = fares;
  const { cabinsByHierarchy } = boundList;
  return (
    <CabinTabsHeader
      cabins={cabinsByHierarchy}
      selectedCabin={boundList.selectedCabin}
      labels={Object.fromEntries(cabinsByHierarchy.map((cabin) => [cabin, cabinTitle(cabin)]))}
      cheapestByCabin={boundList.cheapestByCabin}
      dictionaries={boundList.response?.dictionaries}
      onSelect={(cabin) => {
        trackFareTap(`${cabin} tab`, itineraryIndex);
        boundList.selectCabin(cabin);
      }}
    >
      <div className={styles.flights}>
        <Tools fares={fares} />
        <VisibleFlights fares={fares} />
      </div>
    </CabinTabsHeader>
  );
});

const Tools = observer(function Tools({ fares }: { fares: FareSelectionCtrl }) {
  const { boundList, pageConfig } = fares;
  const fareFamilies = Object.keys(boundList.response?.dictionaries?.fareFamilyWithServices ?? {});
  const canCompare = offersFareComparison(pageConfig, fareFamilies.length);
  return (
    <ResultsHeader
      count={boundList.visibleGroups.length}
      onCompare={canCompare ? () => compareFares(fares) : undefined}
      onFilter={() => sortAndFilter(fares)}
    />
  );
});

const VisibleFlights = observer(function VisibleFlights({ fares }: { fares: FareSelectionCtrl }) {
  const { boundList, itineraryIndex, bookingState } = fares;
  const { visibleGroups, response } = boundList;
  const dictionaries = response?.dictionaries;
  if (!visibleGroups.length)
    return <NoFareForFilterView onReset={() => boundList.applySortAndFilter(undefined)} />;
  return (
    <FlightResultList
      groups={visibleGroups}
      expandedGroup={boundList.expandedGroup}
      dictionaries={dictionaries}
      fareFamilies={bookingState.fareAttributes?.fareFamilies}
      selectedCabin={boundList.selectedCabin}
      selectedFareFamily={boundList.selection?.airBound.fareFamilyCode}
      onToggle={(group) => boundList.toggle(group)}
      onChooseFare={(group, airBound) => {
        trackFareTap("Fare Selection", itineraryIndex);
        boundList.chooseFare(group, airBound);
      }}
      onFlightDetails={({ boundDetails }) => openFlightDetails(boundDetails, dictionaries)}
      onSeatMap={({ boundDetails }) => openSeatMapPreview(fares, boundDetails?.segments)}
      onTagInformation={openFareTagSheet}
      onLinkTap={openLinkTarget}
    />
  );
});

function cabinTitle(cabin: string): string {
  const isEconomy = cabin === "eco";
  return translate(
    isEconomy ? "booking_fare_selection_class_economy_title" : "booking_fare_selection_class_business_title",
  );
}
