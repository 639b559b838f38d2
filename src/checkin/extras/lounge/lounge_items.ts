import { itemsOf } from "#/checkin/extras/rules/extra_entries";
import { flightRoute } from "#/checkin/extras/rules/flight_route";
import { priceText } from "#/checkin/service/price_text";
import type { CheckInCatalogueItem } from "#/checkin/service/records/catalogue";
import type { CheckInFlight, CheckInJourney } from "#/checkin/service/records/journeys";
import type { CheckInPrice, CheckInUnpaidSummary } from "#/checkin/service/records/unpaid_items";
import { tellingName } from "#/checkin/service/traveller_names";
import { translate } from "#/toolkit/translations";
import { isLounge } from "#/travel/lists/lounges";

/** The lounge at the beginning of a flight, for one traveller. */
export interface CheckInLoungeEntry {
  /** The name of this traveller's entry on this flight, whatever becomes of the rest. */
  readonly key: string;
  readonly travelerId: string;
  readonly serviceId: string;
  /** The id by which the lounge can be taken back, if it is chosen and not paid. */
  readonly unpaidItemId: string | undefined;
  readonly passengerName: string;
  readonly loungeName: string;
  readonly price: CheckInPrice;
  readonly priceText: string;
  /** Whether the lounge is chosen, as the airline has it. */
  readonly wasSelected: boolean;
  /** Whether people can change the entry. Not once it has been paid. */
  readonly selectable: boolean;
}

export interface CheckInLoungeItem {
  readonly title: string;
  /** The entries of the travellers. None where the airline sells no lounge. */
  readonly entries: readonly CheckInLoungeEntry[];
}

interface Extras {
  readonly journey: CheckInJourney | undefined;
  readonly catalogue: readonly CheckInCatalogueItem[];
  readonly unpaidItems: CheckInUnpaidSummary;
}

export const buildCheckInLoungeOffers = (extras: Extras): CheckInLoungeItem[] =>
  (extras.journey?.flights ?? []).map((flight) => ({
    title: flightRoute(flight),
    entries: entriesOf(flight, extras),
  }));

function entriesOf(flight: CheckInFlight, { journey, catalogue, unpaidItems }: Extras): CheckInLoungeEntry[] {
  const { id: flightId = "", departure } = flight;
  const services = journey?.services?.byFlights[flightId] ?? [];
  const unpaid = itemsOf({
    ...unpaidItems.services,
    flights: (unpaidItems.services?.flights ?? []).filter((known) => known.flightId === flightId),
  });
  return (journey?.journeyElements ?? []).flatMap((element) => {
    const traveller = journey?.travelers.find(({ id }) => id !== undefined && id === element.travelerId);
    if (element.flightId !== flightId || !traveller?.id) return [];
    const { id: travelerId } = traveller;
    const isFor = (offer: {
      readonly travelerIds: readonly string[];
      readonly flightIds: readonly string[];
    }) => offer.travelerIds.includes(travelerId) && offer.flightIds.includes(flightId);
    const service = catalogue.find((item) => isLounge(item.type) && isFor(item));
    const price = service?.unitPrices.find(isFor)?.price;
    if (!service?.id || !price) return [];
    const inCart = unpaid.find(({ traveler, itemType }) => traveler?.id === travelerId && isLounge(itemType));
    const isHeld = services.some((held) => held.travelerId === travelerId && isLounge(held.type));
    return {
      key: `${flightId} ${travelerId}`,
      travelerId,
      serviceId: service.id,
      unpaidItemId: inCart?.itemId,
      passengerName: tellingName(traveller),
      loungeName: [departure?.cityName, translate("check_in_lounge")].filter(Boolean).join(" "),
      price,
      priceText: priceText(price),
      wasSelected: isHeld || inCart !== undefined,
      selectable: !isHeld || inCart !== undefined,
    };
  });
}
