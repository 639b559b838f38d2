import { action, computed, observable } from "mobx";
import { nothingDue } from "#/checkin/extras/rules/extra_entries";
import { priceText } from "#/checkin/service/price_text";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { CheckInPrice } from "#/checkin/service/records/unpaid_items";
import { tellingName } from "#/checkin/service/traveller_names";
import { initialsOf } from "#/core/people_names";
import { translate } from "#/toolkit/translations";
import type { LegendItem } from "#/travel/cabin/deck_legend";
import { isExitSeat, reservedSymbol, symbolOfSeat } from "#/travel/cabin/seat_kind";
import { symbolLabel } from "#/travel/cabin/seat_legend";
import { type SeatLook, SeatMapState } from "#/travel/cabin/seat_map_state";
import { cabinKindOfBookingClass } from "#/travel/lists/cabins";
import type { CheckInSeat, CheckInSeatMapResponse, CheckInSeatSelection } from "./records/check_in_seat_map";
import { buildCheckInLegend } from "./rules/deck_legend";
import { type CheckInSeatTravellerEntry, seatTravellers } from "./rules/seat_flights";

/** A seat that somebody has chosen, or that they have anyway. */
export interface CheckInChosenSeat {
  readonly seatNumber: string;
  readonly seatCharacteristicsCodes: readonly string[];
  readonly price?: CheckInPrice | undefined;
  /** Whether the seat is on the deck. Only of such a one is it known what it costs. */
  readonly isOnDeck: boolean;
  /** Whether its traveller has had it since before. */
  readonly isHeld: boolean;
}

/** The cabin of one flight of a journey. */
export class CheckInSeatMapState extends SeatMapState<
  CheckInSeat,
  CheckInSeatTravellerEntry,
  CheckInChosenSeat
> {
  readonly cabin = cabinKindOfBookingClass(this.seats.find(({ cabin }) => cabin)?.cabin);
  /** Seats that somebody else has taken since the map was read. */
  readonly #gone = observable.set<string>();
  readonly #legendSymbols = buildCheckInLegend(this.cabin, this.cells, this.hasExitRows);
  readonly #flightId: string;
  readonly #journey: () => CheckInJourney;

  constructor(flightId: string, { data }: CheckInSeatMapResponse, journey: () => CheckInJourney) {
    super(data);
    this.#flightId = flightId;
    this.#journey = journey;
  }

  @computed get travellers(): readonly CheckInSeatTravellerEntry[] {
    return seatTravellers(this.#journey(), this.#flightId);
  }

  get legend(): readonly LegendItem[] {
    return this.#legendSymbols.map((symbol) => ({ symbol, label: symbolLabel(symbol) }));
  }

  /** What the airline has to be told. Whoever keeps their seat isn't in it. */
  get changes(): CheckInSeatSelection[] {
    return this.travellers.flatMap(({ id, journeyElement }) => {
      const choice = this.choices.get(id);
      if (!choice || choice.seatNumber === journeyElement.seat?.seatNumber) return [];
      return {
        travelerId: id,
        seatNumber: choice.seatNumber,
        ...(isExitSeat(choice) && ({ exitSuitability: true } as const)),
      };
    });
  }

  /** Ends the choices: from now on the journey says who sits where. These seats were refused, since others have them. */
  @action endChoices(goneSeats: readonly string[]): void {
    this.choices.clear();
    for (const seatNumber of goneSeats) this.#gone.add(seatNumber);
  }

  /** What kind of seat somebody has. */
  kindLabel({ seatCharacteristicsCodes: codes, price }: CheckInChosenSeat): string {
    return codes.length ? symbolLabel(symbolOfSeat(this.cabin, codes, price !== undefined)) : "";
  }

  protected override heldSeat({ journeyElement }: CheckInSeatTravellerEntry): CheckInChosenSeat | undefined {
    const { seatNumber, seatCharacteristicsCodes = [] } = journeyElement.seat ?? {};
    return seatNumber ? { seatNumber, seatCharacteristicsCodes, isOnDeck: false, isHeld: true } : undefined;
  }

  protected override offerTo(traveller: CheckInSeatTravellerEntry, cell: CheckInSeat): CheckInChosenSeat {
    const { seatNumber = "", seatCharacteristicsCodes = [] } = cell;
    const { price } = offerFor(cell, traveller) ?? {};
    const isHeld = traveller.journeyElement.seat?.seatNumber === seatNumber;
    return { seatNumber, seatCharacteristicsCodes, price, isOnDeck: true, isHeld };
  }

  protected override lookOfChosen(
    { traveller }: CheckInSeatTravellerEntry,
    seat: CheckInChosenSeat,
  ): Omit<SeatLook, "symbol"> {
    const name = tellingName(traveller);
    return {
      initials: initialsOf(traveller.name),
      isOpen: false,
      description: [name, this.kindLabel(seat)].filter(Boolean).join(", "),
    };
  }

  protected override lookOfOther(cell: CheckInSeat, isHeld: boolean): SeatLook {
    const { seatNumber = "", seatCharacteristicsCodes: codes } = cell;
    const offer = offerFor(cell, this.sitter);
    const { seatAvailabilityStatus: status = "" } = offer ?? {};
    const isTaken = !isHeld && (["occupied", "blocked"].includes(status) || this.#gone.has(seatNumber));
    if (!offer || !codes || isTaken) {
      const symbol = reservedSymbol(this.cabin);
      return { symbol, isOpen: false, description: symbolLabel(symbol) };
    }
    const symbol = symbolOfSeat(this.cabin, codes, offer.price !== undefined);
    const isOpen = isHeld || status === "available";
    const texts = [symbolLabel(symbol), isOpen && seatPriceText(offer)];
    return { symbol, isOpen, description: texts.filter(Boolean).join(", ") };
  }
}

/** What a seat costs. Nothing is due for one that somebody has, but they may have paid for it. */
export function seatPriceText({ price, isHeld }: Partial<CheckInChosenSeat>): string {
  if (price) return priceText(price);
  return isHeld ? nothingDue() : translate("check_in_seat_selection_free");
}

const offerFor = ({ travelers }: CheckInSeat, sitter: CheckInSeatTravellerEntry | undefined) =>
  travelers?.find(({ id }) => id === sitter?.id);
