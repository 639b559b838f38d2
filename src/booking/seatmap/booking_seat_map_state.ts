import { action, computed, observable } from "mobx";
import { formatBookingAmount } from "#/booking/model/amounts";
import type {
  BookingSeat,
  BookingSeatMapResponse,
  BookingSeatTravelerOffer,
} from "#/booking/model/booking_seat_map";
import { currencyDecimals } from "#/booking/model/order_facts";
import type { OrderSeat } from "#/booking/model/order_lines";
import { travellerGivenNames, travellerInitials } from "#/booking/model/traveler_names";
import { hasTranslation } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";
import type { SeatLook } from "#/travel/cabin/cabin_deck";
import type { LegendItem } from "#/travel/cabin/deck_legend";
import { buildCabinSections, type CabinSection, type DeckPlan, planDeck } from "#/travel/cabin/deck_lines";
import { isExitSeat, selectedSymbol } from "#/travel/cabin/seat_kind";
import { findLegendEntry } from "#/travel/cabin/seat_legend";
import { facilitySymbol } from "#/travel/cabin/seat_symbols";
import { CabinClass } from "#/travel/lists/cabins";
import {
  type BookingChosenSeat,
  collectSeatChanges,
  hasReplacedSeats,
  heldSeat,
  type SeatChanges,
} from "./rules/seat_changes";
import type { BookingFlightTab, BookingSeatTravellerEntry } from "./rules/seat_flights";
import {
  buildTravellerLegend,
  isPriced,
  type OfferedSeat,
  payableAmount,
  seatCellIcon,
  seatKind,
} from "./rules/seat_kinds";

/** A seat as the selected traveller would get it. */
export interface TappedSeat {
  readonly seat: BookingChosenSeat;
  readonly sitter: BookingSeatTravellerEntry;
  readonly isChosen: boolean;
  readonly isExit: boolean;
}

/** What a symbol stands for, and what the seat costs. */
type Describe = (
  symbol: string,
  seat?: OfferedSeat & Pick<BookingChosenSeat, "selectedPackServiceId">,
) => string;

interface Amounts {
  readonly original: number | undefined;
  readonly payable: number | undefined;
}

/** The cabin of one flight, with what people choose in it. It lives as long as the flight is shown. */
export class BookingSeatMapState {
  readonly aircraftName: string;
  readonly plan: DeckPlan<BookingSeat>;
  readonly sections: readonly CabinSection[];
  /** The codes of what else stands in the cabin, each once. */
  readonly facilities: readonly string[];
  readonly currencyCode: string | undefined;
  /** All seats come with a bundle. */
  readonly seatsFromPack: boolean;
  @observable accessor legendExpanded = true;
  /** By the place among the travellers. */
  @observable accessor selectedTraveller = 0;
  /** By traveller, only what people have changed: `null` for a seat given back. */
  readonly #choices = observable.map<string, BookingChosenSeat | null>([], { deep: false });
  readonly #cells: readonly BookingSeat[];
  /** By number. */
  readonly #seats: ReadonlyMap<string, BookingSeat>;
  readonly #map: BookingSeatMapResponse;
  readonly #orderSeats: () => readonly OrderSeat[];

  constructor(
    readonly flight: BookingFlightTab,
    readonly travellers: readonly BookingSeatTravellerEntry[],
    map: BookingSeatMapResponse,
    /** Those of the order, as they are by now. */
    orderSeats: () => readonly OrderSeat[],
  ) {
    const { flight: aircraft, seatmap } = map.data ?? {};
    const deck = seatmap?.decks?.[0];
    this.aircraftName = aircraft?.aircraftName ?? "";
    this.plan = planDeck({
      dimensions: deck?.deckDimensions,
      labels: deck?.layouts?.labels,
      maps: deck?.layouts?.maps,
    });
    this.sections = flight.cabin === CabinClass.economy ? buildCabinSections(this.plan) : [];
    this.#map = map;
    this.#orderSeats = orderSeats;
    const cells = this.plan.lines.flatMap((line) => (line.kind === "row" ? line.cells : []));
    const seats = cells.filter(({ type }) => type === "seat");
    this.#cells = seats;
    this.#seats = new Map(seats.map((seat) => [seat.seatNumber ?? "", seat]));
    this.facilities = [
      ...new Set(cells.flatMap(({ type, code }) => (type === "facility" && code ? [code] : []))),
    ];
    const price = seats.map(({ travelers }) => travelers?.[0]?.price).find((known) => known);
    this.currencyCode = (price?.discount ?? price?.original)?.currencyCode;
    this.seatsFromPack =
      seats[0]?.travelers?.some(({ selectedPackServiceId }) => selectedPackServiceId) ?? false;
  }

  /** Whoever is choosing a seat. */
  get sitter(): BookingSeatTravellerEntry | undefined {
    return this.travellers[this.selectedTraveller];
  }

  /** By traveller: what people have chosen, or what the order holds for them. */
  @computed get chosenSeats(): ReadonlyMap<string, BookingChosenSeat> {
    return new Map(
      this.travellers.flatMap(({ id }) => {
        const choice = this.#choices.get(id);
        const seat = choice === undefined ? this.#heldSeat(id) : choice;
        return seat ? [[id, seat]] : [];
      }),
    );
  }

  @computed get totals(): Amounts {
    const prices = [...this.chosenSeats.values()].map(({ price }) => price);
    return {
      original: sum(prices.map((price) => price?.original?.amount)),
      payable: sum(prices.map(payableAmount)),
    };
  }

  /** The kinds of seats that the selected traveller can meet, and what else stands in the cabin. */
  @computed get legend(): readonly LegendItem[] {
    const { sitter } = this;
    const symbols = buildTravellerLegend(
      this.flight.cabin,
      this.#cells.map((seat) => offerFor(seat, sitter)),
      {
        hasInfant: Boolean(sitter?.infant),
        hasExitRows: Boolean(this.#map.data?.seatmap?.decks?.[0]?.deckDimensions?.exitRowsX?.length),
      },
    );
    return [
      ...symbols.map((symbol) => ({ symbol, label: symbolLabel(symbol) })),
      ...this.facilities.map((code) => ({ symbol: facilitySymbol(code), label: this.#facilityLabel(code) })),
    ];
  }

  get changes(): SeatChanges {
    return collectSeatChanges(this.flight.flightId, this.#choices, this.#orderSeats());
  }

  get hasReplacedSeats(): boolean {
    return hasReplacedSeats(this.flight.flightId, this.#choices, this.#orderSeats());
  }

  /** How each seat looks to the selected traveller. */
  @computed get looks(): ReadonlyMap<BookingSeat, SeatLook> {
    // There are hundreds of seats, but few descriptions.
    const known = new Map<string, string>();
    const describe: Describe = (symbol, seat) => {
      const key = [symbol, payableAmount(seat?.price), seat?.selectedPackServiceId, !seat].join();
      const text =
        known.get(key) ?? [symbolLabel(symbol), seat && this.priceText(seat)].filter(Boolean).join(", ");
      known.set(key, text);
      return text;
    };
    return new Map(this.#cells.map((seat) => [seat, this.#lookAt(seat, describe)]));
  }

  #lookAt(seat: BookingSeat, describe: Describe): SeatLook {
    const { cabin } = this.flight;
    const { sitter } = this;
    const { seatNumber = "" } = seat;
    const offer = offerFor(seat, sitter);
    const hasInfant = Boolean(sitter?.infant);
    // People may read why it isn't for them.
    const isExplained = hasInfant && offer !== undefined && isExitSeat(offer);
    const chooser = this.#choosers.get(seatNumber);
    const chosen = chooser && this.chosenSeats.get(chooser.id);
    if (chosen)
      return {
        symbol: selectedSymbol(cabin),
        initials: travellerInitials(chooser.traveller),
        isOpen: chooser === sitter || isExplained,
        description: `${travellerGivenNames(chooser.traveller)}, ${describe(seatKind(cabin, chosen), chosen)}`,
      };
    const isHeld = this.#heldNumbers.has(seatNumber);
    const symbol = seatCellIcon(cabin, offer, { hasInfant, isHeld });
    const isOffered = offer?.seatAvailabilityStatus === "available" || isHeld || isExplained;
    const isOpen = isOffered && offer?.seatCharacteristicsCodes !== undefined;
    return { symbol, isOpen, description: describe(symbol, isOpen ? offer : undefined) };
  }

  /** What the sheet of a seat tells. */
  seatToShow(seatNumber: string): TappedSeat | undefined {
    const { sitter } = this;
    const chosen = sitter && this.chosenSeats.get(sitter.id);
    const isChosen = chosen?.seatNumber === seatNumber;
    // What the order holds for somebody can be given back, even if it isn't offered to them any more.
    const offer = offerFor(this.#seats.get(seatNumber), sitter) ?? (isChosen ? chosen : undefined);
    if (!sitter || !offer) return undefined;
    const { seatCharacteristicsCodes, price, selectedPackServiceId } = offer;
    return {
      seat: { seatNumber, seatCharacteristicsCodes, price, selectedPackServiceId },
      sitter,
      isChosen,
      isExit: isExitSeat(offer),
    };
  }

  /** Gives the selected traveller a seat, and goes on to the next one. */
  @action chooseSeat(seat: BookingChosenSeat): void {
    if (!this.sitter) return;
    this.#choices.set(this.sitter.id, seat);
    if (this.selectedTraveller < this.travellers.length - 1) this.selectedTraveller += 1;
  }

  removeChosenSeat(): void {
    if (this.sitter) this.#choices.set(this.sitter.id, null);
  }

  @action clearAllChosenSeats(): void {
    for (const { id } of this.travellers) this.#choices.set(id, null);
  }

  /** Their seats are about to leave the order with somebody else's, and have to come back whatever happens. */
  @action keepSeatsOf(travelerIds: readonly string[]): void {
    for (const id of travelerIds) {
      const seat = this.chosenSeats.get(id);
      if (seat) this.#choices.set(id, seat);
    }
  }

  /** What kind of seat somebody has chosen. */
  chosenSeatKindLabel = (seat: BookingChosenSeat): string =>
    seat.seatCharacteristicsCodes ? symbolLabel(seatKind(this.flight.cabin, seat)) : "";

  amountText(amount: number | undefined, currency = this.currencyCode): string {
    return formatBookingAmount(amount, currencyDecimals(currency, this.#map.dictionaries), { currency });
  }

  priceText({
    price,
    selectedPackServiceId,
  }: Pick<BookingChosenSeat, "price" | "selectedPackServiceId">): string {
    if (selectedPackServiceId) return translate("booking_seat_price_included_in_bundle");
    if (!isPriced(price)) return translate("check_in_seat_selection_free");
    return this.amountText(payableAmount(price), (price?.discount ?? price?.original)?.currencyCode);
  }

  @computed get #choosers(): ReadonlyMap<string, BookingSeatTravellerEntry> {
    return new Map(
      this.travellers.flatMap((traveller) => {
        const seat = this.chosenSeats.get(traveller.id);
        return seat ? [[seat.seatNumber, traveller]] : [];
      }),
    );
  }

  @computed get #heldNumbers(): ReadonlySet<string> {
    return new Set(this.travellers.flatMap(({ id }) => this.#heldSeat(id)?.seatNumber ?? []));
  }

  /** With what the map tells of it, as far as it is on the drawn deck. */
  #heldSeat(id: string): BookingChosenSeat | undefined {
    const held = heldSeat(this.#orderSeats(), this.flight.flightId, id);
    const offer = held && this.#seats.get(held.seatNumber)?.travelers?.find((known) => known.id === id);
    return offer ? { ...offer, seatNumber: held.seatNumber } : held;
  }

  #facilityLabel(code: string): string {
    const key = `dsp_seatmap_facility_${code}`;
    return hasTranslation(key) ? translate(key) : (this.#map.dictionaries?.facility?.[code] ?? "");
  }
}

const offerFor = (
  seat: BookingSeat | undefined,
  sitter: BookingSeatTravellerEntry | undefined,
): BookingSeatTravelerOffer | undefined => seat?.travelers?.find(({ id }) => id === sitter?.id);

const symbolLabel = (symbol: string): string => {
  const entry = findLegendEntry(symbol === "exit" ? "exit" : "seat", "icon", symbol);
  return entry ? translate(entry.label) : "";
};

/** Nothing when no amount is known. */
function sum(amounts: readonly (number | undefined)[]): number | undefined {
  const known = amounts.filter((amount) => amount !== undefined);
  return known.length ? known.reduce((total, amount) => total + amount, 0) : undefined;
}
