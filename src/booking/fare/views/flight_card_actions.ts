import { useLayoutEffect, useRef, useState } from "react";
import type { AirBoundGroup, AirBoundOffer } from "#/booking/model/flight_search_response";

/** What the taps on the card of a flight do. */
export interface FlightCardActions {
  readonly onFlightDetails: (group: AirBoundGroup) => unknown;
  readonly onSeatMap: (group: AirBoundGroup) => unknown;
  /** Explains the word about a journey that its `boundDetails` have. */
  readonly onTagInformation: (tag: string) => unknown;
  /** Opens or closes the card. */
  readonly onToggle: (group: AirBoundGroup) => unknown;
  readonly onChooseFare: (group: AirBoundGroup, airBound: AirBoundOffer) => unknown;
  readonly onLinkTap: (address: string) => unknown;
}

/** Actions that are the same functions at every drawing, so that only those cards are drawn again that have changed. */
export function useSteadyActions(actions: FlightCardActions): FlightCardActions {
  const latest = useRef(actions);
  useLayoutEffect(() => {
    latest.current = actions;
  });
  const [steady] = useState(
    (): FlightCardActions => ({
      onFlightDetails: (group) => latest.current.onFlightDetails(group),
      onSeatMap: (group) => latest.current.onSeatMap(group),
      onTagInformation: (tag) => latest.current.onTagInformation(tag),
      onToggle: (group) => latest.current.onToggle(group),
      onChooseFare: (group, airBound) => latest.current.onChooseFare(group, airBound),
      onLinkTap: (address) => latest.current.onLinkTap(address),
    }),
  );
  return steady;
}
