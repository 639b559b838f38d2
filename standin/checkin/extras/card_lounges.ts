import { LOUNGE } from "../../booking/extras";
import { type BookedFlight, opensLounges } from "../../trips/bookings";
import { elementId, flightId, type OpenJourney, travellersIn } from "../open_journeys";

const WITHOUT_LOUNGE = ["DEL"];

/** Whether people can buy access to a lounge before a flight. Better cabins come in free of charge. */
export const isLoungeSold = ({ flight, cabin }: BookedFlight): boolean =>
  flight.operator === "own" && cabin === "economy" && !WITHOUT_LOUNGE.includes(flight.departure.airport.code);

/** The lounges that the best members have by their card, as if they had bought them. */
export const cardLounges = (journey: OpenJourney, booked: BookedFlight) =>
  [...travellersIn(journey)].flatMap(([travelerId, { card }]) =>
    isLoungeSold(booked) && opensLounges(card)
      ? {
          id: `${LOUNGE.code}-${elementId(travelerId, flightId(booked))}`,
          travelerId,
          type: LOUNGE.code,
          quantity: 1,
        }
      : [],
  );
