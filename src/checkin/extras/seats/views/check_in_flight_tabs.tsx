import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { flightRoute } from "#/checkin/extras/rules/flight_route";
import type { CheckInFlight } from "#/checkin/service/records/journeys";
import { useEntry } from "#/toolkit/entry_context";
import styles from "./check_in_flight_tabs.module.css";

interface Props {
  flights: readonly CheckInFlight[];
  current: number;
}

/** The flights, with the one on which people are. The buttons of the page lead to the others. */
export const CheckInFlightTabs = observer(function CheckInFlightTabs({ flights, current }: Props) {
  const { focus } = useEntry();
  const list = useRef<HTMLOListElement>(null);
  const shown = useRef(current);
  useEffect(() => {
    // The first flight is in sight anyway, and measuring takes time.
    if (shown.current === current) return;
    shown.current = current;
    const flight = list.current?.querySelector<HTMLElement>("[aria-current]");
    flight?.scrollIntoView({ block: "nearest", inline: "center" });
    if (flight) focus.goOnAt(flight);
  }, [focus, current]);
  return (
    <ol ref={list} className={styles.flights}>
      {flights.map((flight, place) => (
        <li key={flight.id ?? place} tabIndex={-1} aria-current={place === current ? "step" : undefined}>
          {flightRoute(flight)}
        </li>
      ))}
    </ol>
  );
});
