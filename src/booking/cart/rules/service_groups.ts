import { removableLineIds } from "#/booking/model/bundled_lines";
import type {
  ExtraServiceCategoryConfig,
  ExtraServiceConfigResponse,
} from "#/booking/model/extra_service_config";
import { amountToPay } from "#/booking/model/extras_cost";
import type { BookingOrder, OrderDetailsResponse } from "#/booking/model/order";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { OrderSeat, OrderService } from "#/booking/model/order_lines";
import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";
import { settings } from "#/core/settings";
import { translate } from "#/toolkit/translations";

const USUAL_PICTURE = `${settings.hosts.site}/content/dam/zq/dsp/booking/services/img/rich-content/seat.jpg`;

/** All extras of one category, such as the baggage of everybody. */
export interface CartServiceGroup {
  /** That of the category. */
  readonly code: string;
  readonly title: string;
  /** The address of a picture. */
  readonly imageUrl: string;
  /** In the currency's smallest unit. */
  readonly amount: number;
  /** One for each flight, in the order of travel. */
  readonly lines: readonly CartServiceLine[];
  /** What its bin removes. Without any, it has none: everything came with a bundle. */
  readonly removable: OrderLineIds;
}

export interface CartServiceLine {
  readonly flightId: string;
  /** "QVZ-LHR" */
  readonly route: string;
  /** "12A, 12B", or "2 x Extra baggage" */
  readonly texts: readonly string[];
}

export interface OrderLineIds {
  readonly seats: readonly string[];
  readonly services: readonly string[];
}

/** The extras of an order, as they come there. One whose code has no category isn't listed, though its price counts. */
export function buildServiceGroups(
  order: OrderDetailsResponse,
  config: ExtraServiceConfigResponse | undefined,
): CartServiceGroup[] {
  const { data } = order;
  const categories = new Map<string, CategoryLines>();
  const linesOf = (code: string): CategoryLines => {
    const category = categoryOf(code, config);
    const found = categories.get(category?.code ?? "") ?? {
      firstCode: code,
      category,
      seats: [],
      services: [],
    };
    if (category?.code) categories.set(category.code, found);
    return found;
  };
  for (const seat of data.seats ?? []) linesOf("SEAT").seats.push(seat);
  for (const service of data.services ?? []) {
    const code = serviceCode(service);
    // A hold has a card of its own.
    if (code !== "TIME") linesOf(code).services.push(service);
  }
  return [...categories].map(([code, { firstCode, category, seats, services }]) => {
    const configured = config?.data.services?.[normaliseServiceCode(firstCode.toUpperCase())];
    const title = category?.localization?.title;
    return {
      code,
      title: title ? translate(title) : firstCode,
      imageUrl: configured?.image?.mobile ?? category?.image?.mobile ?? USUAL_PICTURE,
      amount: sum([
        ...seats.map(amountToPay),
        ...services.map(({ isChargeable, price }) => (isChargeable ? price?.total : 0)),
      ]),
      lines: flightLines(order, seats, services),
      removable: { seats: removableLineIds(data, seats), services: removableLineIds(data, services) },
    };
  });
}

interface CategoryLines {
  readonly firstCode: string;
  readonly category: ExtraServiceCategoryConfig | undefined;
  readonly seats: OrderSeat[];
  readonly services: OrderService[];
}

function categoryOf(code: string, config: ExtraServiceConfigResponse | undefined) {
  const { services, categories } = config?.data ?? {};
  return categories?.[services?.[normaliseServiceCode(code.toUpperCase())]?.category ?? ""];
}

function flightLines(
  order: OrderDetailsResponse,
  seats: readonly OrderSeat[],
  services: readonly OrderService[],
): CartServiceLine[] {
  const flights = order.data.airBounds.flatMap((bound) => bound.flights ?? []);
  return flights.flatMap(({ id: flightId = "" }) => {
    const numbers = seats
      .filter((seat) => seat.flightId === flightId)
      .flatMap(({ seatSelections = [] }) => seatSelections.map(({ seatNumber }) => seatNumber));
    const codes = services.filter(({ flightIds }) => flightIds?.includes(flightId)).map(serviceCode);
    const texts = [
      ...(numbers.length ? [numbers.join(", ")] : []),
      ...[...new Set(codes)].map((code) => {
        const count = codes.filter((other) => other === code).length;
        return `${count} x ${translate(`global.ancillary-title.service-${code.toUpperCase()}`)}`;
      }),
    ];
    const { departure, arrival } = findDictionaryFlight(order, flightId) ?? {};
    const route = `${departure?.locationCode ?? ""}-${arrival?.locationCode ?? ""}`;
    return texts.length ? [{ flightId, route, texts }] : [];
  });
}

const sum = (amounts: readonly (number | undefined)[]): number =>
  amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);

/** Which of these an order still holds. An answer may have got lost after they had gone. */
export function stillHeld(
  { seats = [], services = [] }: Pick<BookingOrder, "seats" | "services"> = {},
  lines: OrderLineIds,
): OrderLineIds {
  const held = new Set([...seats, ...services].map(({ id }) => id));
  return {
    seats: lines.seats.filter((id) => held.has(id)),
    services: lines.services.filter((id) => held.has(id)),
  };
}
