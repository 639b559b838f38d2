import { sentText, translateOrFallback } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";
import type { AirBound } from "./air_bound";
import { bundledLineIds } from "./bundled_lines";
import type { BookingDictionaries } from "./dictionaries";
import type { ExtraInsuranceLine, ExtraLines, ExtraSeatLine, ExtraServiceLine } from "./extra_lines";
import type { ExtraServiceCategoryConfig, ExtraServiceConfigData } from "./extra_service_config";
import { amountToPay, serviceAmount } from "./extras_cost";
import { findDictionaryFlight } from "./order_facts";
import { normaliseServiceCode, serviceCode, serviceName } from "./service_codes";

type Text = string | undefined;

/** Something that people have added to an order. */
export interface OrderExtra {
  /** The id of the extra's line in the order. */
  readonly id: Text;
  /** The code under which the extra is configured: "SEAT", "C0AA", … */
  readonly code: string;
  readonly travelerId: Text;
  /** The id of one flight, or those of a whole direction. */
  readonly flightIds: readonly string[];
  readonly count: number;
  /** The name that the order has for it. */
  readonly name?: Text;
  /** The seat, as in "12A", the weight, as in "20 kg", or the product of an insurance. */
  readonly detail: Text;
  /**
   * All that the extra adds to the price of the trip, in the currency's smallest unit. Nothing for a charge that nobody knows.
   */
  readonly amount: number | undefined;
  /** Whether the extra has come with a bundle. */
  readonly isBundled: boolean;
}

/** All extras of one kind, such as the baggage of everybody. */
export interface ExtraCategory {
  readonly code: string;
  readonly config: ExtraServiceCategoryConfig | undefined;
  /** The amount of all extras together. */
  readonly amount: number | undefined;
  readonly extras: readonly OrderExtra[];
}

/** Categories that the airline may leave out of its configuration. */
const USUAL_CATEGORIES: Readonly<Record<string, string>> = { C0AA: "BAGGAGE" };
/** Categories that are told without a configuration, too. */
const OWN_CATEGORIES = ["SEAT", "INSURANCE", "TIME"];

/**
 * The extras that people have added to an order, by category, as they come there: seats, services, insurances. Each price
 * stands at one extra, so they add up. Services of no category aren't told.
 */
export function orderExtras(order: ExtraLines, config: ExtraServiceConfigData | undefined): ExtraCategory[] {
  const { seats = [], services = [], insurances = [] } = order;
  const bundled = bundledLineIds(order);
  const groups = new Map<string, OrderExtra[]>();
  for (const extra of [
    ...seats.flatMap((line) => seatExtras(line, bundled)),
    ...services.map((line) => serviceExtra(line, bundled)),
    ...insurances.map(insuranceExtra),
  ]) {
    const category = categoryOf(extra.code, config);
    if (category) groups.set(category, [...(groups.get(category) ?? []), extra]);
  }
  return [...groups].map(([code, extras]) => ({
    code,
    config: config?.categories?.[code],
    amount: extras.reduce<number | undefined>((sum, { amount }) => plus(sum, amount), 0),
    extras,
  }));
}

const plus = (one: number | undefined, other: number | undefined): number | undefined =>
  one === undefined || other === undefined ? undefined : one + other;

function categoryOf(code: string, { categories, services }: ExtraServiceConfigData = {}): Text {
  if (OWN_CATEGORIES.includes(code)) return code;
  const category = services?.[code]?.category || USUAL_CATEGORIES[code];
  return category && categories?.[category] ? category : undefined;
}

/** The seats of a line. Its price is that of all of them. Whoever has one with a bundle pays no part of it. */
function seatExtras(line: ExtraSeatLine, bundled: ReadonlySet<string>): OrderExtra[] {
  const { id, flightId, seatSelections = [] } = line;
  const chargeable = seatSelections.filter(({ isChargeable }) => isChargeable);
  const payers = chargeable.length ? chargeable : seatSelections;
  const shares = equalShares(amountToPay(line) ?? 0, payers.length);
  // Several people may share a line of which one has a bundle.
  const tellsBundle = seatSelections.some(({ packServiceId }) => packServiceId);
  return seatSelections.map((selection) => ({
    id,
    code: "SEAT",
    count: 1,
    detail: selection.seatNumber,
    travelerId: selection.travelerId,
    flightIds: flightId === undefined ? [] : [flightId],
    amount: shares[payers.indexOf(selection)] ?? 0,
    isBundled: tellsBundle ? Boolean(selection.packServiceId) : bundled.has(id ?? ""),
  }));
}

/** An amount in equal shares, to the last cent. */
const equalShares = (amount: number, count: number): number[] =>
  Array.from({ length: count }, (_, place) => Math.floor((amount + place) / count));

function serviceExtra(line: ExtraServiceLine, bundled: ReadonlySet<string>): OrderExtra {
  const code = normaliseServiceCode((serviceCode(line) || (line.type ?? "")).toUpperCase());
  const isBundled = Boolean(line.packServiceId) || bundled.has(line.id ?? "");
  return {
    id: line.id,
    code,
    travelerId: line.travelerId,
    flightIds: line.flightIds ?? [],
    count: line.quantity ?? 1,
    name: serviceName(line),
    detail: code === "C0AA" ? line.parameters?.[0]?.value?.replace("KG", "\u00a0kg") : undefined,
    amount: serviceAmount(line) ?? (line.isChargeable && !isBundled ? undefined : 0),
    isBundled,
  };
}

const insuranceExtra = (insurance: ExtraInsuranceLine): OrderExtra => ({
  id: insurance.id,
  code: "INSURANCE",
  travelerId: undefined,
  flightIds: [],
  count: 1,
  detail: insurance.productCode,
  amount: amountToPay(insurance),
  isBundled: false,
});

/** The flights of a trip, with what their ids stand for. */
interface Journey {
  readonly bounds: readonly AirBound[];
  readonly dictionaries: BookingDictionaries | undefined;
}

/** The extras on one flight, or for a whole direction. */
export interface WayExtras {
  readonly flightIds: readonly string[];
  /** The airports where the first flight begins and the last one ends: "QVZ" and "LHR". */
  readonly ends: readonly [string, string];
  /** The extras. Those that are the same are counted. */
  readonly extras: readonly OrderExtra[];
}

/** Extras in the order of the journey: each stands once, what is for a whole direction before what is for its first flight. */
export function extrasByWay(
  extras: readonly OrderExtra[],
  { bounds, dictionaries }: Journey,
): readonly WayExtras[] {
  const journey = bounds.flatMap(({ flights = [] }) => flights.map(({ id }) => id));
  const placeOf = ([first]: readonly string[]) => journey.indexOf(first);
  const ways = new Map<string, OrderExtra[]>();
  for (const extra of extras) {
    const way = extra.flightIds.join();
    ways.set(way, [...(ways.get(way) ?? []), extra]);
  }
  const airports = (id = "") => findDictionaryFlight({ dictionaries }, id);
  return [...ways.values()]
    .map((own): WayExtras => {
      const flightIds = own[0]?.flightIds ?? [];
      const from = airports(flightIds[0])?.departure?.locationCode ?? "";
      const to = airports(flightIds.at(-1))?.arrival?.locationCode ?? "";
      return { flightIds, ends: [from, to], extras: counted(own) };
    })
    .sort(
      (one, other) =>
        placeOf(one.flightIds) - placeOf(other.flightIds) || other.flightIds.length - one.flightIds.length,
    );
}

/** Extras with those that are the same as one: three portions of a dish are one extra with a count of three. */
function counted(extras: readonly OrderExtra[]): OrderExtra[] {
  const alike = new Map<string, OrderExtra>();
  for (const extra of extras) {
    const { code, travelerId, detail, isBundled } = extra;
    const key = JSON.stringify([code, travelerId, detail, isBundled]);
    const { count, amount } = alike.get(key) ?? { count: 0, amount: 0 };
    alike.set(key, { ...extra, count: count + extra.count, amount: plus(amount, extra.amount) });
  }
  return [...alike.values()];
}

/** The name of a category, also when it is configured without a title. One that nobody has named yet is "Extra services". */
export const categoryName = (
  code: string,
  config: Pick<ExtraServiceCategoryConfig, "localization"> | undefined,
): string =>
  sentText(config?.localization?.title) ||
  translateOrFallback(`global.ancillary-title.category-${code}`, translate("booking_extra_services"));

/**
 * The name of an extra, such as "Lounge access". A new one has that of the order, or else its code. What bundles, seats and baggage are
 * called besides is for each page to say.
 */
export const extraName = ({
  code,
  detail = "",
  name,
}: Pick<OrderExtra, "code" | "detail" | "name">): string =>
  code === "INSURANCE"
    ? translateOrFallback(
        `refx-insurance-product-name.zqg.${detail.toLowerCase()}`,
        translate("global.ancillary-title.category-INSURANCE"),
      )
    : translateOrFallback(`global.ancillary-title.service-${code === "C0AA" ? "XBAG" : code}`, name || code);

/** The price of extras as people read it. A charge that nobody knows isn't free. */
export function extrasPriceText(
  amount: number | undefined,
  format: (amount: number) => string,
  free: string,
): string {
  if (amount === undefined) return "-";
  return amount ? format(amount) : free;
}

/** A name with its count: "3 x Vegan meal", and of a single one only its name. */
export const countedText = (count: number, text: string): string => (count > 1 ? `${count} x ${text}` : text);

/** The extras that somebody has. */
export const extrasOf = (
  { id }: { readonly id?: Text },
  extras: readonly OrderExtra[],
): readonly OrderExtra[] => extras.filter(({ travelerId }) => id !== undefined && travelerId === id);
