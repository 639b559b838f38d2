import { observer } from "mobx-react-lite";
import type { DictionaryFlight } from "#/booking/model/dictionaries";
import { AirlineMark } from "#/travel/flights/airline_mark";
import { flightNumberText } from "#/travel/flights/flight_texts";
import styles from "./operated_by_list.module.css";

/** The flights of a journey, each with the mark of the airline that flies it. */
export const OperatedByList = observer(function OperatedByList({
  flights,
}: {
  flights: readonly (DictionaryFlight | undefined)[];
}) {
  return (
    <ul className={styles.list}>
      {flights.map((flight, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a flight is its place in the journey
        <li key={position} className={styles.flight}>
          <AirlineMark flight={flight} />
          {flightNumberText(flight?.flightDesignator?.marketing, " ")}
        </li>
      ))}
    </ul>
  );
});
