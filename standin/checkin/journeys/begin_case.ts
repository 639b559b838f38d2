import { randomUUID } from "node:crypto";
import type { Booking } from "../../trips/bookings";
import type { CheckIn } from "../check_in_record";
import { elementId, flightId, travelerId } from "../open_journeys";
import type { CheckInCase } from "./case_bookings";

/** How the check-in of a booking stands when somebody first asks for it. */
export function beginCase(checkIn: CheckIn, { bounds, travellers }: Booking, special: CheckInCase): void {
  const [flights = []] = bounds;
  const ids = flights.filter(({ flight }) => flight.operator === "own").map(flightId);
  for (const [place, count] of (special.accepted ?? []).entries()) {
    for (const id of ids.slice(0, count)) {
      checkIn.statuses.set(elementId(travelerId(place), id), special.standBy ? "standBy" : "accepted");
      if (!special.standBy && travellers[place]?.type !== "INF")
        checkIn.seats.set(elementId(travelerId(place), id), `31${"ABCDEFGHJ"[place]}`);
    }
  }
  const [first = "", last = ""] = [ids[0], ids.at(-1)];
  const extra = { travelerId: travelerId(0), flightId: first, quantity: 1, isPaid: false };
  const lounge = { ...extra, type: "LOUG", price: 48 };
  checkIn.extras = [
    ...(special.isUnpaid
      ? [
          { ...extra, id: randomUUID(), type: "SEAT", seatNumber: "31A", price: 25 },
          { ...lounge, id: randomUUID() },
        ]
      : []),
    ...(special.hasPaidLounge ? [{ ...lounge, id: randomUUID(), flightId: last, isPaid: true }] : []),
  ];
}
