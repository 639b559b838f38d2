import type { BannerDisplay, BannerResponse } from "#/analytics/propositions/banner_response";
import type {
  CheckInBaggageAllowanceResponse,
  CheckInTotalAllowance,
} from "#/checkin/confirmation/records/baggage_allowance";
import { siteOf } from "../../booking/site_address";
import { Service } from "../../core/service";
import { pictureFile } from "../../design/drawings";
import { chosen, webPage } from "../../home/banners_service";
import { inLanguageOf, isForFrance } from "../../home/local_content";
import { kilometresBetween } from "../../timetable/airports";
import type { BookedFlight, BookedTraveller } from "../../trips/bookings";
import { beginJourneyCall } from "../journey_call";
import { journeySwitches } from "../journeys/journey_switches";
import { travellersIn } from "../open_journeys";

export const service = new Service();

service.engine.get("/check-in/journey/:id/baggage-policies", (call): CheckInBaggageAllowanceResponse => {
  const { journey } = beginJourneyCall(call);
  return {
    data: {
      items: [...travellersIn(journey)].map(([id, traveller]) => ({
        totalAllowance: allowanceOf(traveller, journey.flights),
        travelerInfo: [
          {
            id,
            name: { firstName: traveller.firstName, lastName: traveller.lastName },
            passengerTypeCode: traveller.type,
          },
        ],
      })),
    },
  };
});

/** From so many kilometres on, baggage is weighed instead of counted. */
const LONG_WAY = 10_000;
const KILOGRAMS = { economy: 30, business: 40, first: 50 };
const PIECES = { economy: 1, business: 2, first: 2 };

function allowanceOf(
  { type, card }: BookedTraveller,
  flights: readonly BookedFlight[],
): CheckInTotalAllowance | undefined {
  const [first, last] = [flights[0], flights.at(-1)];
  if (!first || !last) return undefined;
  if (type === "INF") return { quantity: 1, weightAmount: "10", weightUnit: "KG" };
  const { cabin, flight } = first;
  const hasTier = Boolean(card?.tier);
  if (kilometresBetween(flight.departure.airport, last.flight.arrival.airport) > LONG_WAY)
    return { weightAmount: String(KILOGRAMS[cabin] + (hasTier ? 15 : 0)), weightUnit: "KG" };
  const each = cabin === "economy" ? "23" : "32";
  return {
    quantity: PIECES[cabin] + (hasTier ? 1 : 0),
    baggagePolicies: [{ qualifier: "maximum", weightAmount: each, weightUnit: "KG" }],
  };
}

/** People look for their boarding passes first, so there are none unless the desk wants some. The last one has no words. */
service.engine.get("/banners/check-in/confirmation", (call): BannerResponse => {
  call.needsClient();
  if (!call.memory(journeySwitches).confirmationBanners) return chosen([]);
  const say = inLanguageOf(call);
  const pictures = `${siteOf(call)}/pictures`;
  const lounge: BannerDisplay = {
    bannerId: "check-in-lounge",
    bannerUrl: `${pictures}/raised/${pictureFile("lounge")}`,
    primaryMessage: say(["A quiet hour before your flight", "Une heure de calme avant le vol"]),
    ctaText: say(["See our lounges", "Voir nos salons"]),
    targetUrl: webPage(call, "/lounges"),
  };
  const trips: BannerDisplay = {
    bannerId: "check-in-trips",
    bannerUrl: `${pictures}/coast.webp`,
    primaryMessage: say(["Gates, seats and bags", "Portes, sièges et bagages"]),
    secondaryMessage: say(["All of your trip in one place.", "Tout votre voyage au même endroit."]),
    targetUrl: "/my_trips",
  };
  const plain: BannerDisplay = { bannerId: "check-in-plain", bannerUrl: `${pictures}/mountains.webp` };
  return chosen(isForFrance(call) ? [trips, plain] : [lounge, trips, plain]);
});
