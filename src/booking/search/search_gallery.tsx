import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { openAirportSearch } from "#/travel/airports/open_airport_search";
import { CalendarMode } from "#/travel/calendar/date_selection_ctrl";
import { openDateCalendar } from "#/travel/calendar/open_date_calendar";
import { CabinClass } from "#/travel/lists/cabins";
import { openPassengersCabin } from "./passengers/open_passengers_cabin";

const route = { origin: "QVZ", destination: "LHR" };

/** The sheets of the flight search, each by itself, and the way to the timetable. */
export default observer(function SearchGallery() {
  const [answer, setAnswer] = useState("");
  const sheets: Readonly<Record<string, () => Promise<unknown>>> = {
    "All airports": () =>
      openAirportSearch({ end: "depart", lists: "own and partners", showsRecentSearches: true }),
    "Airports for several cities": () => openAirportSearch({ end: "arrival", lists: "several cities" }),
    "There and back, with fares": () =>
      openDateCalendar({ mode: CalendarMode.dateRange, loadLowestFaresOnOpen: true, ...route }),
    "One day, without fares": () =>
      openDateCalendar({ mode: CalendarMode.dataSingle, loadLowestFaresOnOpen: false }),
    "Passengers and cabin": () => openPassengersCabin({ ADT: 2, C15: 0, CHD: 1, INF: 1 }, CabinClass.economy),
    Timetable: () => appNavigator.open("/flight_schedule"),
  };
  return (
    <>
      {Object.entries(sheets).map(([name, open]) => (
        <AppSecondaryButton
          key={name}
          label={name}
          onPress={async () => setAnswer(JSON.stringify(await open()) ?? "closed")}
        />
      ))}
      <output>{answer}</output>
    </>
  );
});
