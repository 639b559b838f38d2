import { observer } from "mobx-react-lite";
import { Fragment } from "react";
import type { CheckInFlight, CheckInJourneyElement } from "#/checkin/service/records/journeys";
import { translate } from "#/toolkit/translations";
import styles from "./journey_flight_rows.module.css";

interface Props {
  /** The journey elements of one passenger. */
  journeyElements: readonly CheckInJourneyElement[];
  flights: readonly CheckInFlight[];
}

/** The seats of a passenger. */
export const JourneyFlightRows = observer(function JourneyFlightRows({ journeyElements, flights }: Props) {
  const hasSeat = journeyElements.some(({ seat }) => seat?.seatNumber);
  return (
    <span className={styles.seats}>
      {hasSeat
        ? journeyElements.map((element) => (
            <Fragment key={element.journeyElementId}>
              <span>{seatText(element, flights)}</span>{" "}
            </Fragment>
          ))
        : translate("check_in_journey_no_seat")}
    </span>
  );
});

function seatText({ seat, flightId }: CheckInJourneyElement, flights: readonly CheckInFlight[]): string {
  const seatNumber = seat?.seatNumber?.toUpperCase() || "-";
  const { marketing } = flights.find(({ id }) => id === flightId)?.flightDesignator ?? {};
  if (!marketing?.airlineCode || !marketing.flightNumber) return seatNumber;
  const { airlineCode, flightNumber } = marketing;
  return translate("check_in_journey_seat", { seatNumber, airlineCode: `${airlineCode} `, flightNumber });
}
