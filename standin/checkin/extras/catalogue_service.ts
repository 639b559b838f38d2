import type { CheckInCatalogueResponse } from "#/checkin/service/records/catalogue";
import { LOUNGE } from "../../booking/extras";
import { Service } from "../../core/service";
import { opensLounges } from "../../trips/bookings";
import { beginJourneyCall } from "../journey_call";
import { flightId, travellersIn } from "../open_journeys";
import { priceAtCheckIn } from "../prices";

export const service = new Service();

const WITHOUT_LOUNGE = ["DEL"];

/** Lounges of the airports from which the airline itself flies. Better cabins and the best members come in free of charge. */
service.engine.get("/check-in/journey/:id/catalogues", (call): CheckInCatalogueResponse => {
  const { journey } = beginJourneyCall(call);
  const travelerIds = [...travellersIn(journey)].flatMap(([id, { type, card }]) =>
    type === "INF" || opensLounges(card) ? [] : [id],
  );
  return {
    data: journey.flights
      .filter(
        ({ flight, cabin }) =>
          flight.operator === "own" &&
          cabin === "economy" &&
          !WITHOUT_LOUNGE.includes(flight.departure.airport.code),
      )
      .map((booked) => {
        const whom = { travelerIds, flightIds: [flightId(booked)] };
        const price = priceAtCheckIn(call, journey.booking, [{ price: LOUNGE.dollars }]);
        return {
          id: `${LOUNGE.code}:${flightId(booked)}`,
          type: LOUNGE.code,
          ...whom,
          unitPrices: [{ ...whom, price }],
          isBlocked: journey.booking.checkInCase?.isLoungeBlocked === true,
          pointRedemptionEnabled: false,
        };
      }),
  };
});
