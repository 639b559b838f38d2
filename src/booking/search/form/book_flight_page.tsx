import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { SwipedPages } from "#/design/cards/tabs/swiped_pages";
import { MainNavigationCtrl } from "#/pages/navigation/main_navigation_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import type { Scope } from "#/toolkit/scope";
import { translate } from "#/toolkit/translations";
import { TripType } from "#/travel/lists/trip_types";
import { BookFlightCtrl } from "./book_flight_ctrl";
import { BookFlightPageCtrl } from "./book_flight_page_ctrl";
import { MultiCityForm } from "./multi_city_form";
import { TripSearchForm } from "./trip_search_form";

export function provide(scope: Scope): void {
  scope.provide(BookFlightCtrl, () => new BookFlightCtrl());
  scope.provide(
    BookFlightPageCtrl,
    () => new BookFlightPageCtrl(scope.find(BookFlightCtrl), scope.find(MainNavigationCtrl)),
  );
}

const tabLabels = ["book_flight_tab_round_trip", "book_flight_tab_one_way", "book_flight_tab_multicity"];

/** The page on which people say from where to where they want to fly, when, who and how. */
export default observer(function BookFlightPage() {
  const page = useCtrl(BookFlightPageCtrl);
  return (
    <AppPage title={translate("book_flight_title")} leading={null} selfScrolling>
      <SwipedPages
        tabs={tabLabels.map((label) => translate(label))}
        tabBarPadding="0 24px"
        label={translate("book_flight_title")}
        shown={TripType.position(page.form.tripType)}
        onSettled={(place) => page.onTripTabSettled(TripType.values[place] ?? TripType.roundTrip)}
        pages={[
          <TripSearchForm key="there and back" tripType={TripType.roundTrip} />,
          <TripSearchForm key="one way" tripType={TripType.oneWay} />,
          <MultiCityForm key="several cities" />,
        ]}
      />
    </AppPage>
  );
});
