import type { BannerDisplay, BannerResponse } from "#/analytics/propositions/banner_response";
import type {
  CheckInBaggageAllowanceResponse,
  CheckInTotalAllowance,
} from "#/checkin/confirmation/records/baggage_allowance";
import { bagsOf, isWeighed } from "../../booking/baggage_policies";
import { siteOf } from "../../booking/site_address";
import type { Call } from "../../core/call";
import { Service } from "../../core/service";
import { pictureFile } from "../../design/drawings";
import { chosen, webPage } from "../../home/banners_service";
import { inLanguageOf, isForFrance } from "../../home/local_content";
import { type BookedTraveller, isElite } from "../../trips/bookings";
import { isFor, offersOf, purchasesOf } from "../../trips/purchases";
import { beginJourneyCall } from "../journey_call";
import { journeySwitches } from "../journeys/journey_switches";
import { type OpenJourney, travellersIn } from "../open_journeys";

export const service = new Service();

service.engine.get("/check-in/journey/:id/baggage-policies", (call): CheckInBaggageAllowanceResponse => {
  const { journey } = beginJourneyCall(call);
  return {
    data: {
      items: [...travellersIn(journey)].map(([id, traveller]) => ({
        totalAllowance: allowanceOf(call, journey, id, traveller),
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

/** What the fare includes, what members may take along beside it, and what people have bought: with that, all is weighed together. */
function allowanceOf(
  { browser }: Call,
  { booking, flights }: OpenJourney,
  id: string,
  { type, card }: BookedTraveller,
): CheckInTotalAllowance | undefined {
  const first = flights[0]?.flight;
  const offer = offersOf(browser, booking)[booking.bounds.indexOf(flights)];
  if (!first || !offer) return undefined;
  const { pieces, kilograms } = bagsOf(offer.family, { isInfant: type === "INF", isElite: isElite(card) });
  const bought = purchasesOf(browser, booking)
    .filter((purchase) => isFor(purchase, id, first))
    .reduce((sum, { kilograms, quantity }) => sum + kilograms * quantity, 0);
  if (!pieces || bought || flights.some(({ flight }) => isWeighed(flight)))
    return { weightAmount: String(pieces * kilograms + bought), weightUnit: "KG" };
  return {
    quantity: pieces,
    baggagePolicies: [{ qualifier: "maximum", weightAmount: String(kilograms), weightUnit: "KG" }],
  };
}

/** Banners come only when the desk wants some: people look for their boarding passes first. The last one has no words. */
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
    primaryMessage: say(["Your trip in the app", "Votre voyage dans l'application"]),
    secondaryMessage: say(["Its flights, and what has changed.", "Ses vols, et ce qui a changé."]),
    targetUrl: "/my_trips",
  };
  const plain: BannerDisplay = { bannerId: "check-in-plain", bannerUrl: `${pictures}/mountains.webp` };
  return chosen(isForFrance(call) ? [trips, plain] : [lounge, trips, plain]);
});
