import { observer } from "mobx-react-lite";
import { useState } from "react";
import type { BoardingPassDetailsCtrl } from "#/boarding_pass/details/boarding_pass_details_ctrl";
import { placeOfNext } from "#/boarding_pass/stored/departure_times";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { translate } from "#/toolkit/translations";
import styles from "./boarding_pass_flight_tabs.module.css";
import { FlightPassPager } from "./flight_pass_pager";

/** How long a flight may be late without the phone knowing it, in milliseconds. Nobody boards the connection yet by then. */
const MAY_BE_LATE = 3_600_000;

/** One tab for each flight. Swiping turns to the next traveller, so flights change by their tabs only. */
export const BoardingPassFlightTabs = observer(function BoardingPassFlightTabs(tabs: {
  details: BoardingPassDetailsCtrl;
}) {
  const { details } = tabs;
  const { flightGroups } = details;
  const [chosen, setChosen] = useState(() =>
    placeOfNext(
      flightGroups.map(({ passengers }) => passengers.at(-1)?.leavesAt),
      details.now - MAY_BE_LATE,
    ),
  );
  /** The flights that are drawn: each one from when people first want to see it. It stays as they left it. */
  const [drawn, setDrawn] = useState<ReadonlySet<string>>(new Set());
  const selected = Math.min(chosen, flightGroups.length - 1);
  const select = (tab: number) => {
    setDrawn(new Set([...drawn, flightGroups[selected]?.flightKey ?? ""]));
    setChosen(tab);
  };
  return (
    <div className={styles.view}>
      <AppTabs selected={selected} onSelect={select}>
        <AppTabBar
          tabs={flightGroups.map(({ departureCode, arrivalCode }) => `${departureCode} - ${arrivalCode}`)}
          label={translate("check_in_your_flights")}
          padding="0 20px"
        />
        {flightGroups.map((flight, place) => (
          <AppTabPanel
            key={flight.flightKey}
            tab={place}
            keepMounted={drawn.has(flight.flightKey)}
            className={styles.flight}
          >
            <FlightPassPager flight={flight} details={details} />
          </AppTabPanel>
        ))}
      </AppTabs>
    </div>
  );
});
