import type { CheckInCatalogueResponse } from "#/checkin/service/records/catalogue";
import { LOUNGE } from "../../booking/extras";
import { Service } from "../../core/service";
import { beginJourneyCall } from "../journey_call";
import { flightId, travellersIn } from "../open_journeys";
import { priceAtCheckIn } from "../prices";
import { isLoungeSold } from "./card_lounges";

export const service = new Service();

/**
 * Lounges of the airports from which the airline itself flies. Whoever has one already, by a card or since they have paid, can't buy it
 * again.
 */
service.engine.get("/check-in/journey/:id/catalogues", (call): CheckInCatalogueResponse => {
  const { journey } = beginJourneyCall(call);
  const travelerIds = [...travellersIn(journey)].flatMap(([id, { type }]) => (type === "INF" ? [] : [id]));
  return {
    data: journey.flights.filter(isLoungeSold).map((booked) => {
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
