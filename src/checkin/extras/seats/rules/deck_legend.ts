import type { CheckInSeat } from "#/checkin/extras/seats/records/check_in_seat_map";
import { legendSymbols } from "#/travel/cabin/seat_kind";
import { findLegendEntry } from "#/travel/cabin/seat_legend";
import { CabinClass } from "#/travel/lists/cabins";

type Cabin = CabinClass | undefined;

/** The symbol of a facility. Nothing for one that the app doesn't know. */
export const symbolOfFacility = (code: string): string | undefined => findLegendEntry("facility", code)?.icon;

/**
 * The symbols of a deck's legend: what every cabin has, and what else occurs, in the order in which it is met. A seat adds one
 * kind at most; when its first one is there already, it may add its next.
 */
export function buildCheckInLegend(
  cabin: Cabin,
  cells: readonly CheckInSeat[],
  hasExitRows: boolean,
): string[] {
  const found = new Set<string>();
  for (const cell of cells) {
    const symbol =
      cell.type === "facility" ? symbolOfFacility(cell.code ?? "") : nextKind(cabin, cell, found);
    if (symbol) found.add(symbol);
  }
  // Where seats can't recline, some of them cost something.
  const kinds = [...found].flatMap((symbol) =>
    symbol === "no-recline" ? [symbol, "no-recline-chargable"] : symbol,
  );
  return legendSymbols(cabin, kinds, hasExitRows);
}

function nextKind(
  cabin: Cabin,
  { seatCharacteristicsCodes: codes = [] }: CheckInSeat,
  found: ReadonlySet<string>,
): string | undefined {
  const isNew = (code: string, symbol: string) => codes.includes(code) && !found.has(symbol);
  if (cabin === CabinClass.business) return codes.includes("B") ? "business-bassinet" : undefined;
  if (cabin !== CabinClass.economy) return undefined;
  if (codes.includes("B")) {
    if (isNew("L", "extra-legroom-bassinet")) return "extra-legroom-bassinet";
    return isNew("1D", "no-recline-bassinet") ? "no-recline-bassinet" : "bassinet";
  }
  if (isNew("L", "extra-legroom")) return "extra-legroom";
  if (isNew("1D", "no-recline")) return "no-recline";
  return codes.includes("CH") ? "chargeable" : undefined;
}
