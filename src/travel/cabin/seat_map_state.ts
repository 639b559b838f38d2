import { computed, observable } from "mobx";
import { CabinClass } from "#/travel/lists/cabins";
import { buildCabinSections, type CabinSection, type DeckPlan, planDeck } from "./deck_lines";
import type { DeckCell, SeatMapRecord } from "./deck_records";
import { selectedSymbol } from "./seat_kind";

/** How a seat is drawn. */
export interface SeatLook {
  readonly symbol: string;
  /** The initials of whoever has chosen the seat. */
  readonly initials?: string | undefined;
  /** Whether the seat reacts to taps. */
  readonly isOpen: boolean;
  /** What a screen reader says after the seat's name. */
  readonly description: string;
}

/** A seat as the selected traveller would get it. */
export interface TappedSeat<Traveller, Seat> {
  readonly seat: Seat;
  readonly sitter: Traveller;
  /** Whether the seat is theirs already. */
  readonly isChosen: boolean;
}

/**
 * The cabin of one flight, with what people choose in it. It lives as long as the flight is shown. A booking and check-in say
 * who needs a seat, which ones they have already, and what a seat is to them.
 */
export abstract class SeatMapState<
  Cell extends DeckCell,
  Traveller extends { readonly id: string },
  Seat extends { readonly seatNumber: string },
> {
  readonly aircraftName: string;
  readonly plan: DeckPlan<Cell>;
  /** The place of the selected person among the travellers. */
  @observable accessor selectedTraveller = 0;
  /** All cells that stand on the deck. */
  protected readonly cells: readonly Cell[];
  protected readonly seats: readonly Cell[];
  protected readonly hasExitRows: boolean;
  /** What people have changed, by traveller: `null` for a seat given back. */
  protected readonly choices = observable.map<string, Seat | null>([], { deep: false });
  readonly #byNumber: ReadonlyMap<string | undefined, Cell>;

  constructor({ flight, seatmap }: SeatMapRecord<Cell> = {}) {
    const deck = seatmap?.decks?.[0] ?? {};
    this.aircraftName = flight?.aircraftName ?? "";
    this.plan = planDeck(deck);
    this.hasExitRows = Boolean(deck.deckDimensions?.exitRowsX?.length);
    this.cells = this.plan.lines.flatMap((line) => (line.kind === "row" ? line.cells : []));
    this.seats = this.cells.filter(({ type }) => type === "seat");
    this.#byNumber = new Map(this.seats.map((seat) => [seat.seatNumber, seat]));
  }

  abstract readonly cabin: CabinClass | undefined;
  /** Everybody who needs a seat. */
  abstract readonly travellers: readonly Traveller[];

  /** The seat that somebody has had since before they came here. */
  protected abstract heldSeat(traveller: Traveller): Seat | undefined;

  /** A seat as somebody would get it, if it is for them at all. */
  protected abstract offerTo(traveller: Traveller, cell: Cell): Seat | undefined;

  /** How a seat looks that one of the travellers has. */
  protected abstract lookOfChosen(chooser: Traveller, seat: Seat, cell: Cell): Omit<SeatLook, "symbol">;

  /** How any other seat looks. Of a held one it is known that no stranger has it. */
  protected abstract lookOfOther(cell: Cell, isHeld: boolean): SeatLook;

  /** The sections that people can jump to. */
  @computed get sections(): readonly CabinSection[] {
    return this.cabin === CabinClass.economy ? buildCabinSections(this.plan) : [];
  }

  /** Whoever is choosing a seat. */
  get sitter(): Traveller | undefined {
    return this.travellers[this.selectedTraveller];
  }

  /** The seats by traveller: what people have chosen, or have already. */
  @computed get chosenSeats(): ReadonlyMap<string, Seat> {
    return new Map(
      this.travellers.flatMap((traveller) => {
        const choice = this.choices.get(traveller.id);
        const seat = choice === undefined ? this.#heldSeats.get(traveller.id) : choice;
        return seat ? [[traveller.id, seat]] : [];
      }),
    );
  }

  /** How each seat looks to the selected traveller. */
  @computed get looks(): ReadonlyMap<Cell, SeatLook> {
    const choosers = new Map(
      this.travellers.map((traveller) => [this.chosenSeats.get(traveller.id)?.seatNumber, traveller]),
    );
    const held = new Set([...this.#heldSeats.values()].map(({ seatNumber }) => seatNumber));
    return new Map(
      this.seats.map((cell) => {
        const { seatNumber = "" } = cell;
        const chooser = choosers.get(seatNumber);
        const seat = chooser && this.chosenSeats.get(chooser.id);
        const look = seat
          ? { symbol: selectedSymbol(this.cabin), ...this.lookOfChosen(chooser, seat, cell) }
          : this.lookOfOther(cell, held.has(seatNumber));
        return [cell, look];
      }),
    );
  }

  /** What the sheet of a seat tells. */
  seatToShow(seatNumber: string): TappedSeat<Traveller, Seat> | undefined {
    const { sitter } = this;
    if (!sitter) return undefined;
    const chosen = this.chosenSeats.get(sitter.id);
    const isChosen = chosen?.seatNumber === seatNumber;
    // A seat that somebody has is theirs, even if it isn't offered to them any more.
    const seat = this.#offerOf(seatNumber, sitter) ?? (isChosen ? chosen : undefined);
    return seat && { seat, sitter, isChosen };
  }

  /** Gives the selected traveller a seat. */
  chooseSeat(seat: Seat): void {
    if (this.sitter) this.choices.set(this.sitter.id, seat);
  }

  /**
   * The seats that people have had before, by traveller, with what the map tells of them, as far as they are on the drawn deck.
   */
  @computed get #heldSeats(): ReadonlyMap<string, Seat> {
    return new Map(
      this.travellers.flatMap((traveller) => {
        const held = this.heldSeat(traveller);
        return held ? [[traveller.id, this.#offerOf(held.seatNumber, traveller) ?? held]] : [];
      }),
    );
  }

  #offerOf(seatNumber: string, traveller: Traveller): Seat | undefined {
    const cell = this.#byNumber.get(seatNumber);
    return cell && this.offerTo(traveller, cell);
  }
}
