import { observer } from "mobx-react-lite";
import { useDeferredValue, useState } from "react";
import type { BoardingPassDetailsCtrl } from "#/boarding_pass/details/boarding_pass_details_ctrl";
import type { ShownFlight } from "#/boarding_pass/live/rules/refreshed_flights";
import { placeOfNext } from "#/boarding_pass/stored/departure_times";
import { useSwipedPages } from "#/design/cards/tabs/use_swiped_pages";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BoardingPassPassengerPanel } from "./boarding_pass_passenger_panel";
import styles from "./flight_pass_pager.module.css";

/**
 * The travellers of a flight side by side, first the one whose pass is needed next. The edge of the next pass shows that there is one.
 */
export const FlightPassPager = observer(function FlightPassPager(pager: {
  flight: ShownFlight;
  details: BoardingPassDetailsCtrl;
}) {
  const { details } = pager;
  // Fresh passes of a large family are drawn one after the other, so that nobody's finger has to wait.
  const flight = useDeferredValue(pager.flight);
  const { passengers, flightKey } = flight;
  const [first] = useState(() =>
    placeOfNext(
      passengers.map((pass) => (details.endOf(pass) ? undefined : pass.leavesAt)),
      details.now,
    ),
  );
  const { strip, selected } = useSwipedPages(() => {}, first);
  const isFirstPicture = useFirstPicture(flightKey);
  return (
    <div ref={strip} className={styles.strip}>
      {passengers.map((passenger, place) => (
        <div key={passenger.journeyElementId || place} className={styles.page}>
          {(place === first || !isFirstPicture) && (
            <BoardingPassPassengerPanel
              passenger={passenger}
              flight={flight}
              details={details}
              count={passengers.length}
              shown={selected}
            />
          )}
        </div>
      ))}
    </div>
  );
});
