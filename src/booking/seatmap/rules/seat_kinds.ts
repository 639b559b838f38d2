import type { BookingSeatPrice, BookingSeatTravelerOffer } from "#/booking/model/booking_seat_map";
import { isExitSeat, legendSymbols, named, reservedSymbol, symbolOfSeat } from "#/travel/cabin/seat_kind";
import { CabinClass } from "#/travel/lists/cabins";

type Cabin = CabinClass | undefined;

/** A seat as somebody would get it. */
export interface OfferedSeat {
  readonly seatCharacteristicsCodes?: readonly string[] | undefined;
  readonly price?: BookingSeatPrice | undefined;
}

export const payableAmount = (price: BookingSeatPrice | undefined): number | undefined =>
  price?.discount ? price.discount.amount : price?.original?.amount;

export const isPriced = (price: BookingSeatPrice | undefined): boolean => Boolean(payableAmount(price));

/** The symbol for a kind of seat, by its characteristics and its price. */
export function seatKind(cabin: Cabin, { seatCharacteristicsCodes = [], price }: OfferedSeat): string {
  if (price?.discount && cabin === CabinClass.business) return "business-class-discounted";
  if (price?.discount && cabin === CabinClass.economy) return "discounted";
  return symbolOfSeat(cabin, seatCharacteristicsCodes, isPriced(price));
}

const blockedSymbol = (cabin: Cabin) => named(cabin, "blocked-seat", "business-class-blocked");

interface Sitter {
  readonly hasInfant: boolean;
  /** Whether somebody of the booking has the seat, so that it isn't taken for them. */
  readonly isHeld: boolean;
}

/** The symbol of a seat that nobody has chosen. One that isn't offered to somebody is taken for them. */
export function seatCellIcon(
  cabin: Cabin,
  offer: BookingSeatTravelerOffer | undefined,
  { hasInfant, isHeld }: Sitter,
): string {
  if (!offer?.seatCharacteristicsCodes) return reservedSymbol(cabin);
  const knowsExits = cabin === CabinClass.economy || cabin === CabinClass.business;
  if (knowsExits && hasInfant && isExitSeat(offer)) return blockedSymbol(cabin);
  const isTaken = ["occupied", "blocked"].includes(offer.seatAvailabilityStatus ?? "");
  return isTaken && !isHeld ? reservedSymbol(cabin) : seatKind(cabin, offer);
}

/**
 * The symbols of the legend: what every cabin has, and the kinds that occur for one traveller, in the order in which they are
 * met. A seat adds one at most; when its first kind is there already, it may add its next.
 */
export function buildTravellerLegend(
  cabin: Cabin,
  offers: readonly (BookingSeatTravelerOffer | undefined)[],
  { hasInfant, hasExitRows }: { readonly hasInfant: boolean; readonly hasExitRows: boolean },
): string[] {
  const found = new Set<string>();
  for (const offer of offers) {
    const kind = offer?.seatCharacteristicsCodes && nextKind(cabin, offer, hasInfant, found);
    if (kind) found.add(kind);
  }
  return legendSymbols(cabin, found, hasExitRows);
}

function nextKind(
  cabin: Cabin,
  offer: BookingSeatTravelerOffer,
  hasInfant: boolean,
  found: ReadonlySet<string>,
): string | undefined {
  const { seatCharacteristicsCodes: codes = [], price } = offer;
  const has = (code: string) => codes.includes(code);
  const isNew = (symbol: string) => !found.has(symbol);
  if (cabin !== CabinClass.economy && cabin !== CabinClass.business) return undefined;
  if (hasInfant && has("E") && isNew(blockedSymbol(cabin))) return blockedSymbol(cabin);
  const reduced = named(cabin, "discounted", "business-class-discounted");
  if (price?.discount && isNew(reduced)) return reduced;
  if (cabin === CabinClass.business) return has("B") ? "business-bassinet" : undefined;
  if (has("B")) {
    if (has("L") && isNew("extra-legroom-bassinet")) return "extra-legroom-bassinet";
    return has("1D") && isNew("no-recline-bassinet") ? "no-recline-bassinet" : "bassinet";
  }
  if (has("L") && isNew("extra-legroom")) return "extra-legroom";
  const isChargeable = has("CH") && isPriced(price);
  if (!has("1D")) return isChargeable ? "chargeable" : undefined;
  return isChargeable && isNew("no-recline-chargable") ? "no-recline-chargable" : "no-recline";
}
