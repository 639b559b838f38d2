import { DESK } from "../core/addresses";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { bookings } from "../trips/bookings";
import { checkInOf } from "./check_ins";
import { checkInPayments } from "./extras/payment_service";
import { elementId, flightId, travelerId } from "./open_journeys";

/** What the airline knows of the check-in of a booking. */
export interface CheckInTruth {
  /** Everybody on each flight of the airline that still goes. */
  readonly places: readonly {
    readonly name: string;
    /** The flight's number as on a boarding pass, such as "ZQ17". */
    readonly flight: string;
    readonly isCheckedIn: boolean;
    readonly seat: string | undefined;
  }[];
  /** The ids of extras, once for each time that somebody has paid for them. */
  readonly paid: readonly string[];
}

export const service = new Service();

service.get(`${DESK}/truth/check-ins/:reference`, ({ env: { browser }, req, json }) => {
  const reference = req.param("reference");
  const booking = browser.memory(bookings).get(reference) ?? fail(404, "404", "There is no such booking");
  const { statuses, seats } = checkInOf(browser, reference);
  const flights = booking.bounds
    .flat()
    .filter(({ flight, change }) => flight.operator === "own" && !change?.startsWith("cancelled"));
  const payments = [...browser.memory(checkInPayments).values()];
  return json({
    places: flights.flatMap((booked) =>
      booking.travellers.map(({ firstName, lastName }, place) => {
        const element = elementId(travelerId(place), flightId(booked));
        return {
          name: `${firstName} ${lastName}`,
          flight: `ZQ${booked.flight.number}`,
          isCheckedIn: statuses.get(element) === "accepted",
          seat: seats.get(element),
        };
      }),
    ),
    paid: payments.flatMap(({ items, paidAt }) => paidAt.flatMap(() => items.map(({ id }) => id))),
  } satisfies CheckInTruth);
});
