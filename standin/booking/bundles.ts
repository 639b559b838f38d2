import type { OrderService } from "#/booking/model/order_lines";
import { BAGGAGE, DOLLARS_PER_KILOGRAM, type Extra, LOUNGE } from "./extras";
import type { Order } from "./orders";
import { SEAT_DOLLARS } from "./seats";

/** What comes with a bundle, beside the choice of a seat. */
const PARTS: Readonly<Record<string, readonly Extra[]>> = {
  XBSS: [BAGGAGE],
  SBLO: [BAGGAGE, LOUNGE],
  LOEL: [LOUNGE],
};

const KILOGRAMS = 20;

/**
 * What the parts of a bundle cost on one of several flights, in dollars. Baggage is paid for once, and children pay as much for a seat as
 * others.
 */
export const worthOf = (code: string, flights: number, isChild: boolean): readonly number[] => [
  code === "LOEL" ? SEAT_DOLLARS.legroom : SEAT_DOLLARS.standard,
  ...(PARTS[code] ?? []).map(
    (part) =>
      (part === BAGGAGE ? (KILOGRAMS * DOLLARS_PER_KILOGRAM) / flights : part.dollars) * (isChild ? 0.75 : 1),
  ),
];

/** Whether a bundle brings somebody a lounge. */
export const bringsLounge = (code: string): boolean => PARTS[code]?.includes(LOUNGE) ?? false;

/** The lines that a new line brings along: none, unless it is a bundle. */
export const partsOf = (bundle: OrderService, newId: () => string): OrderService[] =>
  (PARTS[bundle.type ?? ""] ?? []).map(({ code, name }) => ({
    ...bundle,
    id: newId(),
    type: code,
    reasonForIssuance: { code: "C", subCode: code },
    isChargeable: false,
    packServiceId: bundle.id,
    price: { total: 0, totalTaxes: 0, currencyCode: bundle.price?.currencyCode },
    descriptions: [
      { type: "shortText", content: code },
      { type: "longText", content: name },
    ],
    parameters: code === BAGGAGE.code ? [{ code: "WVAL", value: `${KILOGRAMS}KG` }] : [],
  }));

/** The services of an order. A bundle is incomplete until its owner has a seat. */
export const servicesOf = ({ services, seats }: Pick<Order, "services" | "seats">): OrderService[] =>
  services.map((service) => {
    if (!PARTS[service.type ?? ""]) return service;
    const hasSeat = seats.some(
      ({ flightId = "", seatSelections }) =>
        service.flightIds?.includes(flightId) &&
        seatSelections?.some(({ travelerId }) => travelerId === service.travelerId),
    );
    const parts = services.filter(({ packServiceId }) => packServiceId === service.id);
    const ownSeats = seats.filter(({ seatSelections }) =>
      seatSelections?.some(({ packServiceId }) => packServiceId === service.id),
    );
    return {
      ...service,
      packDetails: {
        isIncomplete: !hasSeat,
        subServiceIds: parts.flatMap(({ id }) => id ?? []),
        selectedSeatId: ownSeats[0]?.id,
        selectedSeatIds: ownSeats.flatMap(({ id }) => id ?? []),
      },
    };
  });

/** Removes lines of services, with all that has come with them. */
export function removeServices(order: Order, ids: readonly string[]): void {
  const isGone = (id: string | undefined) => id !== undefined && ids.includes(id);
  order.services = order.services.filter(({ id, packServiceId }) => !isGone(id) && !isGone(packServiceId));
  order.seats = order.seats.filter(
    ({ seatSelections }) => !seatSelections?.some(({ packServiceId }) => isGone(packServiceId)),
  );
}
