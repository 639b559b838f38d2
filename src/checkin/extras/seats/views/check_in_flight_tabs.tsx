import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { flightRoute } from "#/checkin/extras/rules/flight_route";
import type { CheckInFlight } from "#/checkin/service/records/journeys";
import styles from "./check_in_flight_tabs.module.css";

interface Props {
  flights: readonly CheckInFlight[];
  current: number;
}

/** On which flight people are. The buttons of the page lead to the others. */
export const CheckInFlightTabs = observer(function CheckInFlightTabs({ flights, current }: Props) {
  const list = useRef<HTMLOListElement>(null);
  useEffect(() => {
    // At first it is in sight anyway, and measuring takes time.
    if (current || list.current?.scrollLeft)
      list.current?.children[current]?.scrollIntoView({ block: "nearest", inline: "center" });
  }, [current]);
  return (
    <ol ref={list} className={styles.flights}>
      {flights.map((flight, place) => (
        <li key={flight.id ?? place} aria-current={place === current ? "step" : undefined}>
          {flightRoute(flight)}
        </li>
      ))}
    </ol>
  );
});
