import { action, computed, observable } from "mobx";
import { initialsOf } from "#/checkin/journeys/rules/journey_people";
import { priceText } from "#/checkin/service/price_text";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { CheckInPrice } from "#/checkin/service/records/unpaid_items";
import { joinFirstAndLastName } from "#/checkin/service/traveler_names";
import { translate } from "#/toolkit/translations";
import type { SeatLook } from "#/travel/cabin/cabin_deck";
import { buildCabinSections, type CabinSection, type DeckPlan, planDeck } from "#/travel/cabin/deck_lines";
import { isExitSeat, reservedSymbol, selectedSymbol, symbolOfSeat } from "#/travel/cabin/seat_kind";
import { findLegendEntry, type SeatMapLegendType } from "#/travel/cabin/seat_legend";
import { type CabinClass, cabinKindOfBookingClass } from "#/travel/lists/cabins";
import type {
  CheckInSeat,
  CheckInSeatMapResponse,
  CheckInSeatSelection,
  CheckInSeatTravelerOffer,
} from "./records/check_in_seat_map";
import { buildCheckInLegend } from "./rules/deck_legend";
import { type CheckInSeatTravellerEntry, seatTravellers } from "./rules/seat_flights";

/** A seat that somebody has chosen, or that they have anyway. */
export interface CheckInChosenSeat {
  readonly seatNumber: string;
  readonly seatCharacteristicsCodes: readonly string[];
  readonly price?: CheckInPrice | undefined;
  /** Only of such a seat is it known what it costs. */
  readonly isOnDeck: boolean;
}

/** A seat as the selected traveller would get it. */
export interface TappedSeat {
  readonly seat: CheckInChosenSeat;
  readonly sitter: CheckInSeatTravellerEntry;
}

/** The cabin of one flight, with what people choose in it. It lives as long as the flight is shown. */
export class CheckInSeatMapState {
  readonly aircraftName: string;
  readonly cabin: CabinClass | undefined;
  readonly plan: DeckPlan<CheckInSeat>;
  readonly sections: readonly CabinSection[];
  /** By the place among the travellers. */
  @observable accessor selectedTraveller = 0;
  /** By traveller, only what people have changed. */
  readonly #choices = observable.map<string, CheckInChosenSeat>([], { deep: false });
  /** Seats that somebody else has taken since the map was read. */
  readonly #gone = observable.set<string>();
  readonly #legendSymbols: readonly string[];
  /** By number. */
  readonly #seats: ReadonlyMap<string, CheckInSeat>;
  readonly #flightId: string;
  readonly #journey: () => CheckInJourney;

  constructor(flightId: string, map: CheckInSeatMapResponse, journey: () => CheckInJourney) {
    const { flight, seatmap } = map.data ?? {};
    const deck = seatmap?.decks?.[0];
    this.#flightId = flightId;
    this.#journey = journey;
    this.aircraftName = flight?.aircraftName ?? "";
    this.plan = planDeck({
      dimensions: deck?.deckDimensions,
      labels: deck?.layouts?.labels,
      maps: deck?.layouts?.maps,
    });
    const cells = this.plan.lines.flatMap((line) => (line.kind === "row" ? line.cells : []));
    const seats = cells.filter(({ type }) => type === "seat");
    this.cabin = cabinKindOfBookingClass(seats[0]?.cabin);
    this.#seats = new Map(seats.map((seat) => [seat.seatNumber ?? "", seat]));
    this.sections = this.cabin === "E" ? buildCabinSections(this.plan) : [];
    const hasExitRows = Boolean(deck?.deckDimensions?.exitRowsX?.length);
    this.#legendSymbols = buildCheckInLegend(this.cabin, cells, hasExitRows);
  }

  @computed get travellers(): readonly CheckInSeatTravellerEntry[] {
    return seatTravellers(this.#journey(), this.#flightId);
  }

  /** Whoever is choosing a seat. */
  get sitter(): CheckInSeatTravellerEntry | undefined {
    return this.travellers[this.selectedTraveller];
  }

  get legend() {
    return this.#legendSymbols.map((symbol) => ({ symbol, label: symbolLabel(symbol) }));
  }

  /** By traveller: what people have chosen, or the seat that they have. */
  @computed get chosenSeats(): ReadonlyMap<string, CheckInChosenSeat> {
    return new Map(
      this.travellers.flatMap((traveller) => {
        const seat = this.#choices.get(traveller.id) ?? this.#heldSeat(traveller);
        return seat ? [[traveller.id, seat]] : [];
      }),
    );
  }

  /** What the airline has to be told. Whoever keeps their seat isn't in it. */
  get changes(): CheckInSeatSelection[] {
    return this.travellers.flatMap(({ id, journeyElement }) => {
      const choice = this.#choices.get(id);
      if (!choice || choice.seatNumber === journeyElement.seat?.seatNumber) return [];
      return {
        travelerId: id,
        seatNumber: choice.seatNumber,
        ...(isExitSeat(choice) && ({ exitSuitability: true } as const)),
      };
    });
  }

  /** How each seat looks to the selected traveller. */
  @computed get looks(): ReadonlyMap<CheckInSeat, SeatLook> {
    // There are hundreds of seats, but few descriptions.
    const known = new Map<string, string>();
    const describe = (symbol: string, price?: string) => {
      const key = `${symbol} ${price}`;
      const text = known.get(key) ?? [symbolLabel(symbol), price].filter(Boolean).join(", ");
      known.set(key, text);
      return text;
    };
    return new Map([...this.#seats.values()].map((seat) => [seat, this.#lookAt(seat, describe)]));
  }

  #lookAt(seat: CheckInSeat, describe: (symbol: string, price?: string) => string): SeatLook {
    const { seatNumber = "", seatCharacteristicsCodes: codes } = seat;
    const chooser = this.#choosers.get(seatNumber);
    if (chooser) {
      const name = joinFirstAndLastName(chooser.traveller.name ?? {});
      const kind = this.kindLabel(this.chosenSeats.get(chooser.id));
      return {
        symbol: selectedSymbol(this.cabin),
        initials: initialsOf(chooser.traveller),
        isOpen: false,
        description: [name, kind].filter(Boolean).join(", "),
      };
    }
    const offer = offerFor(seat, this.sitter);
    const isHeld = this.#heldNumbers.has(seatNumber);
    const { seatAvailabilityStatus: status = "" } = offer ?? {};
    const isTaken = !isHeld && (["occupied", "blocked"].includes(status) || this.#gone.has(seatNumber));
    if (!offer || !codes || isTaken) {
      const symbol = reservedSymbol(this.cabin);
      return { symbol, isOpen: false, description: describe(symbol) };
    }
    const symbol = symbolOfSeat(this.cabin, codes, offer.price !== undefined);
    const isOpen = isHeld || status === "available";
    return { symbol, isOpen, description: describe(symbol, isOpen ? seatPriceText(offer.price) : undefined) };
  }

  /** What the sheet of a seat tells. */
  seatToShow(seatNumber: string): TappedSeat | undefined {
    const { sitter } = this;
    const seat = sitter && this.#seatOnDeck(seatNumber, sitter);
    return seat && { seat, sitter };
  }

  /** Gives the selected traveller a seat. */
  chooseSeat(seat: CheckInChosenSeat): void {
    if (this.sitter) this.#choices.set(this.sitter.id, seat);
  }

  /** From now on the journey says who sits where. These seats were refused, since others have them. */
  @action endChoices(goneSeats: readonly string[]): void {
    this.#choices.clear();
    for (const seatNumber of goneSeats) this.#gone.add(seatNumber);
  }

  /** What kind of seat somebody has. */
  kindLabel(seat: CheckInChosenSeat | undefined): string {
    if (!seat?.seatCharacteristicsCodes.length) return "";
    return symbolLabel(symbolOfSeat(this.cabin, seat.seatCharacteristicsCodes, seat.price !== undefined));
  }

  @computed get #choosers(): ReadonlyMap<string, CheckInSeatTravellerEntry> {
    return new Map(
      this.travellers.flatMap((traveller) => {
        const seat = this.chosenSeats.get(traveller.id);
        return seat ? [[seat.seatNumber, traveller]] : [];
      }),
    );
  }

  /** People of this journey have them, so that they aren't taken for each other. */
  @computed get #heldNumbers(): ReadonlySet<string> {
    return new Set(this.travellers.flatMap(({ journeyElement }) => journeyElement.seat?.seatNumber ?? []));
  }

  #heldSeat(traveller: CheckInSeatTravellerEntry): CheckInChosenSeat | undefined {
    const { seatNumber, seatCharacteristicsCodes = [] } = traveller.journeyElement.seat ?? {};
    if (!seatNumber) return undefined;
    return (
      this.#seatOnDeck(seatNumber, traveller) ?? { seatNumber, seatCharacteristicsCodes, isOnDeck: false }
    );
  }

  #seatOnDeck(seatNumber: string, traveller: CheckInSeatTravellerEntry): CheckInChosenSeat | undefined {
    const seat = this.#seats.get(seatNumber);
    if (!seat) return undefined;
    const { seatCharacteristicsCodes = [] } = seat;
    const { price } = offerFor(seat, traveller) ?? {};
    return { seatNumber, seatCharacteristicsCodes, price, isOnDeck: true };
  }
}

export const seatPriceText = (price: CheckInPrice | undefined): string =>
  price ? priceText(price) : translate("check_in_seat_selection_free");

const offerFor = (
  seat: CheckInSeat,
  sitter: CheckInSeatTravellerEntry | undefined,
): CheckInSeatTravelerOffer | undefined => seat.travelers?.find(({ id }) => id === sitter?.id);

const GROUPS = ["seat", "facility", "exit"] as const satisfies readonly SeatMapLegendType[];

function symbolLabel(symbol: string): string {
  for (const group of GROUPS) {
    const entry = findLegendEntry(group, "icon", symbol);
    if (entry) return translate(entry.label);
  }
  return "";
}
