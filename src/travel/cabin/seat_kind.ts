import { CabinClass } from "#/travel/lists/cabins";

type Cabin = CabinClass | undefined;

/** The symbol for what a seat is, by its characteristics and whether it costs something. */
export function symbolOfSeat(cabin: Cabin, codes: readonly string[], isPriced: boolean): string {
  const has = (code: string) => codes.includes(code);
  if (cabin === CabinClass.business) return has("B") ? "business-bassinet" : "business-class";
  if (cabin !== CabinClass.economy) return "business-suite";
  if (has("B")) {
    if (has("L")) return "extra-legroom-bassinet";
    return has("1D") ? "no-recline-bassinet" : "bassinet";
  }
  if (has("L")) return "extra-legroom";
  const isChargeable = has("CH") && isPriced;
  if (has("1D")) return isChargeable ? "no-recline-chargable" : "no-recline";
  return isChargeable ? "chargeable" : "available";
}

/** One of two symbols, as the cabin has them. */
export const named = (cabin: Cabin, economy: string, others: string): string =>
  cabin === CabinClass.economy ? economy : others;

export const selectedSymbol = (cabin: Cabin): string => named(cabin, "selected", "business-selected");
export const reservedSymbol = (cabin: Cabin): string => named(cabin, "reserved", "business-reserved");

/** What the legend of every cabin has, with the kinds that occur in this one. */
export const legendSymbols = (cabin: Cabin, kinds: Iterable<string>, hasExitRows: boolean): string[] => [
  selectedSymbol(cabin),
  reservedSymbol(cabin),
  symbolOfSeat(cabin, [], false),
  ...kinds,
  ...(hasExitRows ? ["exit"] : []),
];

export const isExitSeat = ({
  seatCharacteristicsCodes = [],
}: {
  readonly seatCharacteristicsCodes?: readonly string[] | undefined;
}): boolean => seatCharacteristicsCodes.includes("E");
