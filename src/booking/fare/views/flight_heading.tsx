import { observer } from "mobx-react-lite";
import type { BoundDetails } from "#/booking/model/bound_details";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { formatAirportTime } from "#/booking/shared/flights/session_dates";
import { ownText } from "#/toolkit/own_text";
import { flightNumberText, stopsText } from "#/travel/flights/flight_texts";
import { flightsOf } from "./flight_card_model";
import styles from "./flight_heading.module.css";

interface Props {
  bound: BoundDetails | undefined;
  dictionaries: BookingDictionaries | undefined;
}

/**
 * A heading by which people with a screen reader tell the flights of a list apart, and go from one to the next: "07:10 to
 * 07:25, 1 stop, ZQ 17".
 */
export const FlightHeading = observer(function FlightHeading({ bound, dictionaries }: Props) {
  const flights = flightsOf(bound, dictionaries);
  const start = formatAirportTime(flights[0]?.departure?.dateTime);
  const end = formatAirportTime(flights.at(-1)?.arrival?.dateTime);
  const numbers = flights.map((flight) => flightNumberText(flight?.flightDesignator?.marketing, " "));
  const parts = [ownText`${start} to ${end}`, stopsText(flights.length - 1), ...numbers];
  return <h3 className={styles.heading}>{parts.filter(Boolean).join(", ")}</h3>;
});
