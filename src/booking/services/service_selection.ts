import { computed, observable } from "mobx";
import { priceFor } from "#/booking/model/service_prices";
import type { ServiceRequestItem } from "#/booking/model/service_requests";
import type { CatalogueService, ServicePrice } from "#/booking/model/services_catalogue";
import type { ServicePassenger } from "./rules/service_ways";

export interface ChosenService {
  readonly service: CatalogueService;
  /** How many portions of the service are chosen. */
  readonly count: number;
}

interface Difference {
  /** The ids of the order's lines to remove. */
  readonly serviceIds: readonly string[];
  readonly additions: readonly ServiceRequestItem[];
}

/**
 * The services that each passenger is to have on each way. Until people choose, those are what the order holds; then their
 * choice stays, whatever happens to the order.
 */
export class ServiceSelection {
  readonly #choices = observable.map<string, readonly ChosenService[]>([], { deep: false });

  constructor(readonly passengers: () => readonly ServicePassenger[]) {}

  chosenBy(passenger: ServicePassenger): readonly ChosenService[] {
    return this.#choiceOf(passenger) ?? bookedBy(passenger);
  }

  countOf(passenger: ServicePassenger, { id }: CatalogueService): number {
    return this.chosenBy(passenger).find(({ service }) => service.id === id)?.count ?? 0;
  }

  /** Gives a passenger services in the place of all that were chosen before. */
  choose({ key }: ServicePassenger, chosen: readonly ChosenService[]): void {
    this.#choices.set(
      key,
      chosen.filter(({ count }) => count > 0),
    );
  }

  /** Gives a passenger a service, or none, where each can have one at most. */
  chooseOne(passenger: ServicePassenger, service: CatalogueService | undefined): void {
    this.choose(passenger, service ? [{ service, count: 1 }] : []);
  }

  /**
   * The things that an order lacks or has too much, by what these passengers have booked in it. Nobody gives up what they keep.
   */
  changesFor(passengers = this.passengers()): Difference {
    const differences = passengers.map((passenger) => this.#differenceFor(passenger));
    return {
      serviceIds: differences.flatMap(({ serviceIds }) => serviceIds),
      additions: differences.flatMap(({ additions }) => additions),
    };
  }

  /** The price of each portion for whoever is to have it. */
  @computed get prices(): readonly (ServicePrice | undefined)[] {
    return this.passengers().flatMap((passenger) => this.pricesFor(passenger));
  }

  pricesFor(passenger: ServicePassenger): readonly (ServicePrice | undefined)[] {
    return this.chosenBy(passenger).flatMap(({ service, count }) =>
      Array<ServicePrice | undefined>(count).fill(priceFor(service, passenger.travelerId)),
    );
  }

  /** The choice for a passenger, without what can't be had any more. */
  #choiceOf({ key, offered }: ServicePassenger): readonly ChosenService[] | undefined {
    return this.#choices.get(key)?.filter(({ service }) => offered.some(({ id }) => id === service.id));
  }

  #differenceFor(passenger: ServicePassenger): Difference {
    const choice = this.#choiceOf(passenger);
    if (!choice) return { serviceIds: [], additions: [] };
    const missing = new Map(choice.map(({ service, count }) => [service.id, count]));
    const surplus = passenger.booked.filter(({ service: { id } }) => {
      const count = missing.get(id) ?? 0;
      if (count) missing.set(id, count - 1);
      return !count;
    });
    return {
      serviceIds: surplus.map(({ lineId }) => lineId),
      additions: [...missing].flatMap(([serviceId, count]) =>
        Array.from({ length: count }, () => ({ serviceId, travelerId: passenger.travelerId, quantity: 1 })),
      ),
    };
  }
}

function bookedBy({ booked }: ServicePassenger): ChosenService[] {
  const chosen = new Map<string | undefined, ChosenService>();
  for (const { service } of booked)
    chosen.set(service.id, { service, count: (chosen.get(service.id)?.count ?? 0) + 1 });
  return [...chosen.values()];
}
