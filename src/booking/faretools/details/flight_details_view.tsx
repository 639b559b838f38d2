import { observer } from "mobx-react-lite";
import type { AirBound } from "#/booking/model/air_bound";
import { cityNameFor, type PlaceNames } from "#/booking/shared/flights/place_names";
import { AppTabBar, type TabBarStyle } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { TitledPage } from "#/design/base/page/titled_page";
import { ownText } from "#/toolkit/own_text";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { BoundSummaryHeader } from "./bound_summary_header";
import texts from "./details_built_in_texts";
import type { FlightDetailsCtrl } from "./flight_details_ctrl";
import styles from "./flight_details_view.module.css";
import { FlightSegmentTimeline } from "./flight_segment_timeline";

addBuiltInTexts(texts);

const tabStyle: TabBarStyle = {
  indicatorColor: "primary1.exlight",
  selectedLabelColor: "primary1.base",
  unselectedLabelColor: "primary2.base",
  selectedLabelStyle: "b2b",
  unselectedLabelStyle: "b2b",
};

interface Props {
  title: string;
  details: FlightDetailsCtrl;
}

/** Where and when people fly, with a tab for each direction. */
export const FlightDetailsView = observer(function FlightDetailsView({ title, details }: Props) {
  const { bounds, places, selected } = details;
  const [bound] = bounds;
  const closeLabel = ownText`back from ${title}`;
  if (!bound || bounds.length === 1) {
    return (
      <TitledPage title={title} closeLabel={closeLabel}>
        {bound ? (
          <FlightDetailsBoundView bound={bound} details={details} />
        ) : (
          <p className={styles.empty}>{translate("flight_details_empty")}</p>
        )}
      </TitledPage>
    );
  }
  return (
    <AppTabs
      selected={selected}
      onSelect={(tab) => {
        details.selected = tab;
      }}
    >
      <TitledPage
        title={title}
        closeLabel={closeLabel}
        top={
          <AppTabBar
            tabs={bounds.map((one) => routeOf(one, places))}
            style={tabStyle}
            label={title}
            padding="0 16px"
          />
        }
      >
        {bounds.map((one, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a bound is its place in the journey
          <AppTabPanel key={position} tab={position} className={styles.panel}>
            <FlightDetailsBoundView bound={one} details={details} />
          </AppTabPanel>
        ))}
      </TitledPage>
    </AppTabs>
  );
});

const routeOf = ({ originLocationCode, destinationLocationCode }: AirBound, places: PlaceNames): string =>
  translate("booking_flight_detail_tab_title", {
    departure: cityNameFor(places, originLocationCode),
    arrive: cityNameFor(places, destinationLocationCode),
  });

const FlightDetailsBoundView = observer(function FlightDetailsBoundView(view: {
  bound: AirBound;
  details: FlightDetailsCtrl;
}) {
  const { bound, details } = view;
  return (
    <div className={styles.bound}>
      <BoundSummaryHeader bound={bound} places={details.places} session={details.session} />
      <FlightSegmentTimeline bound={bound} places={details.places} />
    </div>
  );
});
