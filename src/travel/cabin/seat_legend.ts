import { translate } from "#/toolkit/translations";

/** An entry of a seat map's legend. */
export interface SeatMapLegendEntry {
  /** The name of the entry's symbol. Characteristics of single seats have none. */
  readonly icon?: string;
  /** The key of the entry's text. */
  readonly label: string;
  /** The code by which the engine knows the entry. */
  readonly code?: string;
}

const symbol = (icon: string, label: string, code?: string): SeatMapLegendEntry => ({ icon, label, code });
const characteristic = (code: string, icon?: string): SeatMapLegendEntry => ({
  icon,
  label: `check_in_seat_selection_seat_characteristic_code_${code}`,
  code,
});
const legend = (name: string) => `check_in_seat_selection_flight_legend_${name}`;
const bookingLegend = (name: string) => `booking_seat_selection_flight_legend_${name}`;

/** The legend of seat maps, in a booking and while people check in. */
export const seatMapLegend = {
  exit: [symbol("exit", legend("exit")), symbol("exit_right", legend("exit"))],
  seat: [
    symbol("business-class-discounted", bookingLegend("business_discounted")),
    symbol("business-class-blocked", bookingLegend("business_blocked")),
    symbol("discounted", bookingLegend("discounted")),
    symbol("blocked-seat", bookingLegend("block_seat")),
    symbol("selected", legend("selected_seat")),
    symbol("reserved", legend("reserved_seat")),
    symbol("available", legend("available_seat")),
    symbol("business-selected", legend("business_selected_seat")),
    symbol("business-reserved", legend("business_reserved_seat")),
    characteristic("BS", "business-class"),
    characteristic("BC", "business-suite"),
    characteristic("L", "extra-legroom"),
    symbol("extra-legroom-bassinet", legend("extra_legroom_bassinet_seat")),
    characteristic("1D", "no-recline"),
    symbol("no-recline-bassinet", legend("no_recline_bassinet_seat")),
    symbol("no-recline-chargable", legend("no_recline_chargeable_seat")),
    characteristic("B", "bassinet"),
    symbol("business-bassinet", legend("business_bassinet_seat")),
    characteristic("CH", "chargeable"),
  ],
  /** The facilities as check-in shows them; a booking has names of its own for them. */
  facility: [
    symbol("galley", "check_in_seat_selection_facility_code_GN", "GN"),
    symbol("restroom", "check_in_seat_selection_facility_code_LA", "LA"),
  ],
  seatInfo: ["W", "A", "9", "WA", "E", "B"].map((code) => characteristic(code)),
} as const satisfies Readonly<Record<string, readonly SeatMapLegendEntry[]>>;

const labels = new Map(
  Object.values(seatMapLegend)
    .flat()
    .map(({ icon, label }: SeatMapLegendEntry) => [icon, label]),
);

/** What a symbol of the deck stands for. */
export function symbolLabel(symbol: string): string {
  const label = labels.get(symbol);
  return label ? translate(label) : "";
}

export const findLegendEntry = (
  type: keyof typeof seatMapLegend,
  code: string,
): SeatMapLegendEntry | undefined =>
  seatMapLegend[type].find((entry: SeatMapLegendEntry) => entry.code === code);

/** What is worth telling of a single seat: where in its row it is, a bassinet, an exit. */
export function seatInfoOf(codes: readonly string[]): SeatMapLegendEntry[] {
  const place = ["W", "A", "9", "WA"].find((code) => codes.includes(code));
  return [place, ...["B", "E"].filter((code) => codes.includes(code))].flatMap(
    (code) => (code && findLegendEntry("seatInfo", code)) || [],
  );
}
