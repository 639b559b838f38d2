import { action, computed, observable } from "mobx";
import { formatBookingAmount } from "#/booking/model/amounts";
import type { BookingSeat, BookingSeatMapResponse } from "#/booking/model/booking_seat_map";
import { currencyDecimals } from "#/booking/model/order_facts";
import type { OrderSeat } from "#/booking/model/order_lines";
import { initialsOf, namesOf } from "#/core/people_names";
import { hasTranslation } from "#/design/base/texts/translation_helpers";
import { currentLocale, translate } from "#/toolkit/translations";
import type { LegendItem } from "#/travel/cabin/deck_legend";
import { isExitSeat } from "#/travel/cabin/seat_kind";
import { symbolLabel } from "#/travel/cabin/seat_legend";
import { type SeatLook, SeatMapState } from "#/travel/cabin/seat_map_state";
import { facilitySymbol } from "#/travel/cabin/seat_symbols";
import type { CabinClass } from "#/travel/lists/cabins";
import { numbered } from "#/travel/travellers/same_names";
import {
  type BookingChosenSeat,
  collectSeatChanges,
  hasReplacedSeats,
  heldSeat,
  type SeatChanges,
} from "./rules/seat_changes";
import type { BookingFlightTab, BookingSeatTravellerEntry } from "./rules/seat_flights";
import { buildTravellerLegend, isPriced, payableAmount, seatCellIcon, seatKind } from "./rules/seat_kinds";

interface Amounts {
  readonly original: number | undefined;
  readonly payable: number | undefined;
}

/** The cabin of one flight of an order. */
export class BookingSeatMapState extends SeatMapState<
  BookingSeat,
  BookingSeatTravellerEntry,
  BookingChosenSeat
> {
  readonly cabin: CabinClass | undefined;
  /** The codes of whatever stands in the cabin beside its seats, each once. */
  readonly facilities: readonly string[];
  readonly currencyCode: string | undefined;
  /** Whether the seats come with a bundle, as the first one tells. */
  readonly seatsFromPack: boolean;
  /** Whether the legend is unfolded. On a low screen, the seats need the room. */
  @observable accessor legendExpanded = innerHeight >= 700;
  readonly #flightId: string;
  readonly #dictionaries: BookingSeatMapResponse["dictionaries"];
  readonly #orderSeats: () => readonly OrderSeat[];
  /** The texts of amounts. Hundreds of seats share few prices. */
  readonly #amountTexts = new Map<string, string>();

  constructor(
    { flightId, cabin }: BookingFlightTab,
    readonly travellers: readonly BookingSeatTravellerEntry[],
    { data, dictionaries }: BookingSeatMapResponse,
    /** The seats of the order, as they are by now. */
    orderSeats: () => readonly OrderSeat[],
  ) {
    super(data);
    this.cabin = cabin;
    this.#flightId = flightId;
    this.#dictionaries = dictionaries;
    this.#orderSeats = orderSeats;
    this.facilities = [
      ...new Set(this.cells.flatMap(({ type, code }) => (type === "facility" && code ? [code] : []))),
    ];
    const price = this.seats.map(({ travelers }) => travelers?.[0]?.price).find((known) => known);
    this.currencyCode = (price?.discount ?? price?.original)?.currencyCode;
    this.seatsFromPack =
      this.seats[0]?.travelers?.some(({ selectedPackServiceId }) => selectedPackServiceId) ?? false;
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
      this.cabin,
      this.seats.map((seat) => offerFor(seat, sitter)),
      { hasInfant: Boolean(sitter?.infant), hasExitRows: this.hasExitRows },
    );
    return [
      ...symbols.map((symbol) => ({ symbol, label: symbolLabel(symbol) })),
      ...this.facilities.map((code) => ({ symbol: facilitySymbol(code), label: this.#facilityLabel(code) })),
    ];
  }

  get changes(): SeatChanges {
    return collectSeatChanges(this.#flightId, this.choices, this.#orderSeats());
  }

  get hasReplacedSeats(): boolean {
    return hasReplacedSeats(this.#flightId, this.choices, this.#orderSeats());
  }

  /** Takes a seat for the selected traveller, and goes on to the next one. */
  @action override chooseSeat(seat: BookingChosenSeat): void {
    super.chooseSeat(seat);
    if (this.selectedTraveller < this.travellers.length - 1) this.selectedTraveller += 1;
  }

  removeChosenSeat(): void {
    if (this.sitter) this.choices.set(this.sitter.id, null);
  }

  @action clearAllChosenSeats(): void {
    for (const { id } of this.travellers) this.choices.set(id, null);
  }

  /**
   * Takes over what people have chosen on the map before this one, which has been read anew, as far as it is still to be had.
   * Answers the other seats: "Seat 40A (Ada Marsh)".
   */
  @action takeChoicesFrom(earlier: BookingSeatMapState): readonly string[] {
    const taken: string[] = [];
    for (const sitter of this.travellers) {
      const choice = earlier.choices.get(sitter.id);
      if (choice === undefined) continue;
      const cell = choice && this.seats.find(({ seatNumber }) => seatNumber === choice.seatNumber);
      const isFree = !cell || offerFor(cell, sitter)?.seatAvailabilityStatus === "available";
      if (isFree || this.#isOurs(choice)) this.choices.set(sitter.id, choice);
      else taken.push(`${translate("booking_seat")} ${choice.seatNumber} (${nameOf(sitter)})`);
    }
    this.legendExpanded = earlier.legendExpanded;
    return taken;
  }

  /** Whether somebody of the order has the seat. */
  #isOurs(seat: BookingChosenSeat | null): boolean {
    return this.travellers.some((sitter) => this.heldSeat(sitter)?.seatNumber === seat?.seatNumber);
  }

  /** The name of the kind of seat that somebody has chosen. */
  kindLabel(seat: BookingChosenSeat): string {
    return seat.seatCharacteristicsCodes ? symbolLabel(seatKind(this.cabin, seat)) : "";
  }

  amountText(amount: number | undefined, currency = this.currencyCode): string {
    const key = `${currentLocale()} ${currency} ${amount}`;
    const decimals = currencyDecimals(currency, this.#dictionaries);
    const text = this.#amountTexts.get(key) ?? formatBookingAmount(amount, decimals, { currency });
    this.#amountTexts.set(key, text);
    return text;
  }

  priceText({
    price,
    selectedPackServiceId,
  }: Pick<BookingChosenSeat, "price" | "selectedPackServiceId">): string {
    if (selectedPackServiceId) return translate("booking_seat_price_included_in_bundle");
    if (!isPriced(price)) return translate("check_in_seat_selection_free");
    return this.amountText(payableAmount(price), (price?.discount ?? price?.original)?.currencyCode);
  }

  protected override heldSeat({ id }: BookingSeatTravellerEntry): BookingChosenSeat | undefined {
    return heldSeat(this.#orderSeats(), this.#flightId, id);
  }

  protected override offerTo(
    traveller: BookingSeatTravellerEntry,
    cell: BookingSeat,
  ): BookingChosenSeat | undefined {
    const offer = offerFor(cell, traveller);
    if (!offer) return undefined;
    const { seatCharacteristicsCodes, price, selectedPackServiceId } = offer;
    return { seatNumber: cell.seatNumber ?? "", seatCharacteristicsCodes, price, selectedPackServiceId };
  }

  protected override lookOfChosen(
    chooser: BookingSeatTravellerEntry,
    seat: BookingChosenSeat,
    cell: BookingSeat,
  ): Omit<SeatLook, "symbol"> {
    const { traveller, number } = chooser;
    return {
      // Travellers with the same initials and name have the number that stands before the name.
      initials: number === undefined ? initialsOf(traveller.name) : String(number),
      isOpen: chooser === this.sitter || this.#isExplained(cell),
      description: `${nameOf(chooser)}, ${this.#describe(seatKind(this.cabin, seat), seat)}`,
    };
  }

  protected override lookOfOther(cell: BookingSeat, isHeld: boolean): SeatLook {
    const { sitter } = this;
    const offer = offerFor(cell, sitter);
    const symbol = seatCellIcon(this.cabin, offer, { hasInfant: Boolean(sitter?.infant), isHeld });
    const isOffered = offer?.seatAvailabilityStatus === "available" || isHeld || this.#isExplained(cell);
    const isOpen = isOffered && offer?.seatCharacteristicsCodes !== undefined;
    return { symbol, isOpen, description: this.#describe(symbol, isOpen ? offer : undefined) };
  }

  /** Whether people may read why a seat isn't for the selected traveller. */
  #isExplained(cell: BookingSeat): boolean {
    return Boolean(this.sitter?.infant) && isExitSeat(offerFor(cell, this.sitter) ?? {});
  }

  #describe(symbol: string, seat?: Pick<BookingChosenSeat, "price" | "selectedPackServiceId">): string {
    return [symbolLabel(symbol), seat && this.priceText(seat)].filter(Boolean).join(", ");
  }

  #facilityLabel(code: string): string {
    const key = `dsp_seatmap_facility_${code}`;
    return hasTranslation(key) ? translate(key) : (this.#dictionaries?.facility?.[code] ?? "");
  }
}

const nameOf = ({ traveller, number }: BookingSeatTravellerEntry): string =>
  numbered(namesOf(traveller.name), number);

const offerFor = ({ travelers }: BookingSeat, sitter: BookingSeatTravellerEntry | undefined) =>
  travelers?.find(({ id }) => id === sitter?.id);

/** The sum of all amounts that are known. Nothing when none is. */
function sum(amounts: readonly (number | undefined)[]): number | undefined {
  const known = amounts.filter((amount) => amount !== undefined);
  return known.length ? known.reduce((total, amount) => total + amount, 0) : undefined;
}
