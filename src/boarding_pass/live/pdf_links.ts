import { observable } from "mobx";
import { isOffered } from "#/boarding_pass/details/rules/flight_pass_groups";
import { type DeliveryState, fetchPdfLinks, type Links } from "./calls/live_calls";
import type { ShownFlight } from "./rules/refreshed_flights";

const NONE: Links = new Map();

const linksIn = (state: DeliveryState | undefined): Links =>
  (typeof state === "object" && state.links) || NONE;

/** The PDFs of the flights on a page, each asked for with its own journey. */
export class PdfLinks {
  /** By flight. */
  readonly #states = observable.map<string, DeliveryState>(undefined, { deep: false });

  stateOf({ flightKey }: ShownFlight): DeliveryState | undefined {
    return this.#states.get(flightKey);
  }

  linkOf(flight: ShownFlight, journeyElementId: string): string | undefined {
    return linksIn(this.stateOf(flight)).get(journeyElementId);
  }

  canRetry(flight: ShownFlight): boolean {
    const state = this.stateOf(flight);
    return typeof state === "object" && "failure" in state && state.canRetry;
  }

  /** Asks for all flights at once, and answers the links that have come by journey element. */
  async load(flights: readonly ShownFlight[], signal: AbortSignal): Promise<Links> {
    const links = await Promise.all(flights.map((flight) => this.#loadFlight(flight, signal)));
    return new Map(links.flatMap((some) => [...some]));
  }

  async #loadFlight({ flightKey, journey, passengers }: ShownFlight, signal: AbortSignal): Promise<Links> {
    const offered = passengers.filter((passenger) => isOffered("pdf", passenger));
    if (!journey || !offered.length) return NONE;
    this.#states.set(flightKey, "loading");
    const ids = offered.map(({ journeyElementId }) => journeyElementId);
    const state = await fetchPdfLinks(journey.id, ids, signal);
    if (state) this.#states.set(flightKey, state);
    return linksIn(state);
  }
}
