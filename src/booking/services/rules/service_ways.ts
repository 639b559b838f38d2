import { infantOf } from "#/booking/model/infant_of";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { OrderService } from "#/booking/model/order_lines";
import { orderLineCode } from "#/booking/model/service_codes";
import { agreedPrice } from "#/booking/model/service_prices";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import type { BookingTraveler } from "#/booking/model/traveler";
import { bookedWeight, hasSameCode } from "#/booking/shared/extras/same_service";
import { shortNameOf, withInfant } from "#/core/people_names";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";

/** A line of the order, and the service that is on sale under its name. Each line is one portion. */
export interface BookedService {
  readonly lineId: string;
  readonly service: CatalogueService;
}

/** Somebody who can choose services on a way. Infants can't. */
export interface ServicePassenger {
  /** The key of this passenger on this way. */
  readonly key: string;
  readonly travelerId: string;
  readonly flightIds: readonly string[];
  /**
   * The passenger's name, with that of the infant on their lap. `name` tells them apart from others of the same name, where
   * nobody has a number.
   */
  readonly ownName: string;
  readonly name: string;
  readonly passengerTypeCode: string | undefined;
  /** The services that the passenger can have here, in the catalogue's order, and those had since before it changed. */
  readonly offered: readonly CatalogueService[];
  /** The lines that the order holds for the passenger, without what a bundle has brought. */
  readonly booked: readonly BookedService[];
  /** Whether a bundle has brought such a service. */
  readonly isBundled: boolean;
}

/** A flight, or all flights of a direction. */
export interface ServiceWay {
  readonly key: string;
  readonly flightIds: readonly string[];
  readonly origin: string | undefined;
  readonly destination: string | undefined;
  /** The passengers who can choose. Nobody where the service isn't sold. */
  readonly passengers: readonly ServicePassenger[];
}

export interface ServiceOffer {
  readonly order: OrderDetailsResponse | undefined;
  /** The services of the page that are on sale, and the codes that they can have. */
  readonly services: readonly CatalogueService[];
  readonly codes: ReadonlySet<string>;
  /** Whether people choose for each flight or for each direction. */
  readonly per: "flight" | "direction";
  /** Whether a service is for these flights. Otherwise it has to be for exactly these. */
  readonly fits?: (service: CatalogueService, flightIds: readonly string[]) => boolean;
  /** Whether a line of the order is this service. Otherwise their codes decide. */
  readonly matches?: (line: OrderService, service: CatalogueService) => boolean;
}

/** Finds where people can choose which services, and what they have there by now. */
export function buildServiceWays(offer: ServiceOffer): ServiceWay[] {
  const { order, services, per, fits = isForExactly } = offer;
  const directions = (order?.data.airBounds ?? []).map((bound) => ({
    flightIds: (bound.flights ?? []).map(({ id = "" }) => id),
    origin: bound.originLocationCode,
    destination: bound.destinationLocationCode,
  }));
  const flights = () =>
    directions.flatMap(({ flightIds }) =>
      flightIds.map((id) => {
        const { departure, arrival } = findDictionaryFlight(order ?? {}, id) ?? {};
        return { flightIds: [id], origin: departure?.locationCode, destination: arrival?.locationCode };
      }),
    );
  return (per === "flight" ? flights() : directions).map((way) => {
    const sold = services.filter((service) => fits(service, way.flightIds));
    return { ...way, key: way.flightIds.join(), passengers: passengersOn(way.flightIds, sold, offer) };
  });
}

const isForExactly = ({ flightIds = [] }: CatalogueService, wanted: readonly string[]): boolean =>
  flightIds.length === wanted.length && wanted.every((id, place) => id === flightIds[place]);

function passengersOn(
  flightIds: readonly string[],
  sold: readonly CatalogueService[],
  { order, codes, matches = hasSameCode }: ServiceOffer,
): ServicePassenger[] {
  const { travelers = [], services: lines = [] } = order?.data ?? {};
  const namesakes = numbersOfNamesakes(travelers);
  const linesHere = lines.filter((line) => flightIds.includes(line.flightIds?.[0] ?? ""));
  const passengerOf = (traveller: BookingTraveler): ServicePassenger => {
    const { id: travelerId = "", passengerTypeCode } = traveller;
    const infant = infantOf(traveller, travelers);
    const ownName = withInfant(shortNameOf(traveller.name), infant && shortNameOf(infant.name));
    const onSale = sold.filter((service) => service.travelerIds?.includes(travelerId));
    const own = linesHere.filter((line) => line.travelerId === travelerId);
    const booked = own
      .filter((line) => line.packServiceId === undefined && codes.has(orderLineCode(line)))
      .flatMap((line) => {
        const service = onSale.find((each) => matches(line, each)) ?? heldService(line);
        return line.id ? [{ lineId: line.id, service }] : [];
      });
    const unsold = new Map(booked.map(({ service }) => [service.id, service]));
    for (const { id } of onSale) unsold.delete(id);
    return {
      key: [travelerId, ...flightIds].join(),
      travelerId,
      flightIds,
      ownName,
      name: numbered(ownName, namesakes.get(travelerId)),
      passengerTypeCode,
      offered: [...onSale, ...unsold.values()],
      booked,
      isBundled: own.some((line) => line.packServiceId !== undefined && codes.has(orderLineCode(line))),
    };
  };
  return travelers
    .filter(({ passengerTypeCode }) => passengerTypeCode !== "INF")
    .map(passengerOf)
    .filter(({ isBundled, booked }) => isBundled || booked.length > 0 || sold.length > 0);
}

/** A service that somebody has although the airline doesn't sell it any more: they can keep it or give it back. */
function heldService(line: OrderService): CatalogueService {
  const { travelerId = "", flightIds, descriptions } = line;
  const weight = Number(bookedWeight(line)) || undefined;
  const price = agreedPrice(line);
  return {
    id: ["held", orderLineCode(line), weight].join(" "),
    descriptions,
    flightIds,
    travelerIds: [travelerId],
    parameters: weight === undefined ? undefined : [{ code: "WVAL", minVal: weight, maxVal: weight }],
    prices: { unitPrices: [{ travelerIds: [travelerId], prices: price && [price] }] },
  } as CatalogueService;
}
