import { observer } from "mobx-react-lite";
import { DateRangeField } from "#/booking/search/fields/date_range_field";
import { SearchFlightButton } from "#/booking/search/fields/search_flight_button";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { SwipedPages } from "#/design/cards/tabs/swiped_pages";
import { AppForm } from "#/design/forms/app_form";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { AirportFieldPair } from "#/travel/airports/airport_field_pair";
import { TripType } from "#/travel/lists/trip_types";
import form from "#/travel/searches/search_form.module.css";
import { FlightScheduleCtrl, type ScheduleTripType } from "./flight_schedule_ctrl";
import styles from "./flight_schedule_page.module.css";

export const provide: Provide<"/flight_schedule"> = (scope) =>
  scope.provide(FlightScheduleCtrl, () => new FlightScheduleCtrl());

const tripTypes: readonly ScheduleTripType[] = [TripType.roundTrip, TripType.oneWay];
const tabLabels = ["book_flight_tab_round_trip", "book_flight_tab_one_way"];

/** The page that leads to the airline's timetable. */
export default observer(function FlightSchedulePage() {
  const schedule = useCtrl(FlightScheduleCtrl);
  const title = translate("flight_schedule_title");
  return (
    <AppPage title={title} selfScrolling>
      <SwipedPages
        tabs={tabLabels.map((label) => translate(label))}
        tabBarPadding="0 24px"
        label={title}
        initialPage={tripTypes.indexOf(schedule.tripType)}
        onSettled={(place) => schedule.onTabChanged(tripTypes[place] ?? TripType.roundTrip)}
        pages={tripTypes.map((tripType) => (
          <ScheduleForm key={tripType} schedule={schedule} tripType={tripType} />
        ))}
      />
    </AppPage>
  );
});

const ScheduleForm = observer(function ScheduleForm(props: {
  schedule: FlightScheduleCtrl;
  tripType: ScheduleTripType;
}) {
  const { schedule, tripType } = props;
  const showsErrors = schedule.submitted.has(tripType);
  const info = translate("flight_schedule_info");
  return (
    <AppForm formKey={schedule.formKeys[tripType]} isKept>
      <div className={form.fields}>
        <AirportFieldPair
          route={schedule.route}
          showsErrors={showsErrors}
          onFieldTap={(end) => schedule.pickAirport(end)}
          onSwap={() => schedule.swapAirports()}
        />
        <DateRangeField
          dates={schedule.dates}
          showReturnDate={tripType === TripType.roundTrip}
          showsError={showsErrors}
          onTap={() => schedule.pickDates(tripType)}
        />
        <SearchFlightButton isReady={schedule.hasChoices} onPress={() => schedule.search(tripType)} />
        <p className={styles.info}>
          <AppSvgIcon name="icon_info" size={20} color="primary1.base" />
          {info}
        </p>
      </div>
    </AppForm>
  );
});
