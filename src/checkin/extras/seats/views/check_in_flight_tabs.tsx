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
  const shown = useRef(current);
  useEffect(() => {
    // At first it is in sight anyway, and measuring takes time.
    if (shown.current === current) return;
    shown.current = current;
    const flight = list.current?.querySelector<HTMLElement>("[aria-current]");
    flight?.scrollIntoView({ block: "nearest", inline: "center" });
    // The button that led here can't hold the focus while the seats are on their way, or has gone. Nor could it take the
    // focus back from the loading layer above the change of seats.
    const { activeElement } = document;
    if (activeElement === document.body || activeElement?.matches(":disabled, [role=alertdialog][aria-busy]"))
      flight?.focus({ preventScroll: true });
  }, [current]);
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
