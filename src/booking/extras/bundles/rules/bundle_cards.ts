import type { OrderDetailsResponse } from "#/booking/model/order";
import { serviceCode } from "#/booking/model/service_codes";
import { agreedPrice, percentSaved, priceFor } from "#/booking/model/service_prices";
import type { CatalogueService, ServicePrice } from "#/booking/model/services_catalogue";
import type { BookingTraveler } from "#/booking/model/traveler";
import {
  flightRouteLabel,
  type SeatToReplace,
  seatsToReplace,
} from "#/booking/services/rules/seats_to_replace";
import { shortNameOf } from "#/core/people_names";
import { isLounge } from "#/travel/lists/lounges";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";

/** The bundle that is sold for single flights; the others are for all flights of a direction, or for none. */
const FLIGHT_BUNDLE = "LOEL";
/** The bundles that come with a lounge. Nobody needs it twice. */
const BUNDLES_WITH_LOUNGE = ["SBLO", FLIGHT_BUNDLE];

/** A direction or a flight for which people can have a bundle. */
export interface BundleCard {
  readonly key: string;
  /** The ends of the way, as in "QVZ - LHR". */
  readonly routeLabel: string;
  /** The services that make up the bundle here. Without any, nobody sells it for this way. */
  readonly serviceIds: readonly string[];
  readonly discountPercent: number;
  readonly rows: readonly BundlePassengerRow[];
}

export interface BundlePassengerRow {
  readonly key: string;
  readonly travelerId: string;
  readonly name: string;
  readonly passengerTypeCode: string | undefined;
  /** The price of the bundle on each flight. */
  readonly prices: readonly (ServicePrice | undefined)[];
  /** The lines by which the order holds the bundle for this passenger. */
  readonly existingServiceIds: readonly string[];
  /** The seats that the passenger loses by taking the bundle: it comes with one. */
  readonly seatsToReplace: readonly SeatToReplace[];
  /** Whether the passenger may have the bundle. Whoever has another one may not. */
  readonly eligible: boolean;
  /** Whether the passenger has paid for the lounge already, and so can't add the bundle. */
  readonly loungeRestricted: boolean;
}

export interface BundleOffer {
  /** The bundle's code: "XBSS", "SBLO" or "LOEL". */
  readonly code: string;
  readonly excludedPaxIds: readonly string[];
  readonly order: OrderDetailsResponse | undefined;
  readonly catalogue: readonly CatalogueService[];
}

export const buildBundleCards = (offer: BundleOffer): BundleCard[] =>
  (offer.code === FLIGHT_BUNDLE ? flightWays(offer) : boundWays(offer)).map((way) => cardFor(way, offer));

interface Way {
  readonly routeLabel: string;
  readonly flightIds: readonly string[];
}

const boundWays = ({ order }: BundleOffer): Way[] =>
  (order?.data.airBounds ?? []).map(({ originLocationCode, destinationLocationCode, flights = [] }) => ({
    routeLabel: `${originLocationCode ?? ""} - ${destinationLocationCode ?? ""}`,
    flightIds: flights.map(({ id = "" }) => id),
  }));

const flightWays = (offer: BundleOffer): Way[] =>
  boundWays(offer)
    .flatMap(({ flightIds }) => flightIds)
    .map((id) => ({ routeLabel: flightRouteLabel(offer.order, id), flightIds: [id] }));

function cardFor({ routeLabel, flightIds }: Way, offer: BundleOffer): BundleCard {
  const services = flightIds.flatMap((id) => findBundleService(offer, id) ?? []);
  const isSold = services.length > 0 && services.length === flightIds.length;
  const sold = isSold ? services : [];
  const buyers = new Set(sold.flatMap(({ travelerIds }) => travelerIds ?? []));
  return {
    key: flightIds.join(),
    routeLabel,
    serviceIds: sold.flatMap(({ id }) => id ?? []),
    discountPercent: percentSaved(sold[0]?.prices?.totalPrices?.[0]),
    rows: (offer.order?.data.travelers ?? [])
      .map((traveller) => rowFor(traveller, flightIds, sold, offer))
      // Whoever has the bundle can give it back, even if nobody sells it any more.
      .filter(({ travelerId, existingServiceIds }) => buyers.has(travelerId) || existingServiceIds.length)
      .sort((one, other) => compareTypes(one.passengerTypeCode, other.passengerTypeCode)),
  };
}

const findBundleService = (
  { code, catalogue }: BundleOffer,
  flightId: string,
): CatalogueService | undefined =>
  catalogue.find(
    (service) => service.id && service.flightIds?.includes(flightId) && serviceCode(service) === code,
  );

function rowFor(
  traveller: BookingTraveler,
  flightIds: readonly string[],
  services: readonly CatalogueService[],
  { code, order, excludedPaxIds }: BundleOffer,
): BundlePassengerRow {
  const { id: travelerId = "", passengerTypeCode } = traveller;
  const own = (order?.data.services ?? []).filter((line) => line.travelerId === travelerId);
  const held = own.filter(
    (line) => serviceCode(line) === code && line.flightIds?.some((id) => flightIds.includes(id)),
  );
  const without = flightIds.filter((id) => !held.some((line) => line.flightIds?.includes(id)));
  return {
    key: [travelerId, ...flightIds].join(),
    travelerId,
    name: numbered(shortNameOf(traveller.name), numbersOfNamesakes(order?.data.travelers).get(travelerId)),
    passengerTypeCode,
    prices: services.some((service) => service.travelerIds?.includes(travelerId))
      ? services.map((service) => priceFor(service, travelerId))
      : held.map(agreedPrice),
    existingServiceIds: held.flatMap(({ id }) => id ?? []),
    seatsToReplace: seatsToReplace(
      order,
      without.map((flightId) => ({ flightId, travelerId })),
    ),
    eligible: !excludedPaxIds.includes(travelerId),
    loungeRestricted:
      !held.length &&
      BUNDLES_WITH_LOUNGE.includes(code) &&
      own.some((line) => isLounge(serviceCode(line)) && line.packServiceId === undefined),
  };
}

/** Puts adults first and infants last, as their codes are in the alphabet. */
const compareTypes = (one = "", other = ""): number => (one < other ? -1 : Number(one > other));
