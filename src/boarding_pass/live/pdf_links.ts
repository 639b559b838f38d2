import { observable } from "mobx";
import { isOffered, type PassengerPassItem } from "#/boarding_pass/rules/flight_pass_groups";
import { type DeliveryState, fetchPdfLinks, type Links } from "./calls/live_calls";
import { type FetchedJourney, journeyOf, type ShownFlight } from "./rules/refreshed_flights";

const NONE: Links = new Map();

const linksIn = (state: DeliveryState | undefined): Links =>
  (typeof state === "object" && state.links) || NONE;

/** The PDFs of the flights on a page, each asked for with its own journey. */
export class PdfLinks {
  /** How it stands with the PDFs, by flight and journey. */
  readonly #states = observable.map<string, DeliveryState>(undefined, { deep: false });
  /** The last links, by journey element. They serve until there are newer ones. */
  readonly #known = observable.map<string, string>();

  stateOf(flight: ShownFlight, passenger: PassengerPassItem): DeliveryState | undefined {
    const journey = journeyOf(flight, passenger);
    return journey && this.#states.get(keyOf(flight, journey));
  }

  linkOf(flight: ShownFlight, passenger: PassengerPassItem): string | undefined {
    const { journeyElementId } = passenger;
    return (
      linksIn(this.stateOf(flight, passenger)).get(journeyElementId) ?? this.#known.get(journeyElementId)
    );
  }

  canRetry(flight: ShownFlight, journey: FetchedJourney): boolean {
    const state = this.#states.get(keyOf(flight, journey));
    return typeof state === "object" && "failure" in state && state.canRetry;
  }

  /** Asks for the PDFs of one journey on all these flights at once, and answers the links that have come by journey element. */
  async load(flights: readonly ShownFlight[], journey: FetchedJourney, signal: AbortSignal): Promise<Links> {
    const links = await Promise.all(flights.map((flight) => this.#loadFlight(flight, journey, signal)));
    return new Map(links.flatMap((some) => [...some]));
  }

  async #loadFlight(flight: ShownFlight, journey: FetchedJourney, signal: AbortSignal): Promise<Links> {
    const offered = flight.passengers.filter(
      (passenger) => journeyOf(flight, passenger) === journey && isOffered("pdf", passenger),
    );
    if (!offered.length) return NONE;
    const key = keyOf(flight, journey);
    this.#states.set(key, "loading");
    const ids = offered.map(({ journeyElementId }) => journeyElementId);
    const state = await fetchPdfLinks(journey.id, ids, signal);
    if (state) this.#states.set(key, state);
    const links = linksIn(state);
    for (const [id, link] of links) this.#known.set(id, link);
    return links;
  }
}

const keyOf = ({ flightKey }: ShownFlight, { id }: FetchedJourney): string => `${flightKey} ${id}`;
