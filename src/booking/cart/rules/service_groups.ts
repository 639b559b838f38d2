import { removableLineIds } from "#/booking/model/bundled_lines";
import type { ExtraLines } from "#/booking/model/extra_lines";
import type { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import type { BookingOrder, OrderDetailsResponse } from "#/booking/model/order";
import {
  categoryName,
  extraName,
  extrasByWay,
  type OrderExtra,
  orderExtras,
} from "#/booking/model/order_extras";
import { settings } from "#/core/settings";
import { translate } from "#/toolkit/translations";

const USUAL_PICTURE = `${settings.hosts.site}/content/dam/zq/dsp/booking/services/img/rich-content/seat.jpg`;

/** All extras of one category, such as the baggage of everybody. */
export interface CartServiceGroup {
  /** The code of the category. */
  readonly code: string;
  readonly title: string;
  /** The address of a picture. */
  readonly imageUrl: string;
  /** The price in the currency's smallest unit. Nothing when nobody knows it. */
  readonly amount: number | undefined;
  /** The extras of each flight or direction, in the order of travel. */
  readonly lines: readonly CartServiceLine[];
  /** The extras that the bin of this card removes. Without any, it has no bin: everything came with a bundle. */
  readonly removable: OrderLineIds;
}

export interface CartServiceLine {
  readonly id: string;
  /** The ends of the way, as in "QVZ-LHR". Empty for what isn't for a flight. */
  readonly route: string;
  /** The extras, as in "12A, 12B" or "2 x Extra baggage". */
  readonly texts: readonly string[];
}

export interface OrderLineIds {
  readonly seats: readonly string[];
  readonly services: readonly string[];
}

interface OrderSurroundings {
  readonly config: ExtraServiceConfigData | undefined;
  /** The insurances that people pay for, whether the order holds them already or not. */
  readonly insurances: ExtraLines["insurances"];
}

/** The extras of an order by category, in the order in which they come there. A hold has a card of its own. */
export function buildServiceGroups(
  { data, dictionaries }: OrderDetailsResponse,
  { config, insurances }: OrderSurroundings,
): CartServiceGroup[] {
  const trip = { bounds: data.airBounds, dictionaries };
  return orderExtras({ ...data, insurances }, config)
    .filter(({ code }) => code !== "TIME")
    .map(({ code, config: category, amount, extras }) => {
      const configured = config?.services?.[extras[0]?.code ?? ""];
      // An insurance is chosen with the trip summary.
      const ids = code === "INSURANCE" ? [] : [...new Set(removableLineIds(data, extras))];
      return {
        code,
        title: categoryName(code, category),
        imageUrl: configured?.image?.mobile ?? category?.image?.mobile ?? USUAL_PICTURE,
        amount,
        lines: extrasByWay(extras, trip).map((way) => ({
          id: way.flightIds.join(),
          route: way.flightIds.length ? way.ends.join("-") : "",
          texts: wayTexts(code, way.extras),
        })),
        removable: code === "SEAT" ? { seats: ids, services: [] } : { seats: [], services: ids },
      };
    });
}

/**
 * The extras of one way, as in "12A, 12B" or "2 x Extra baggage". What has come with a bundle says so, since nobody pays for it
 * by itself.
 */
function wayTexts(category: string, extras: readonly OrderExtra[]): string[] {
  if (category === "SEAT") return [extras.map(({ detail }) => detail).join(", ")];
  if (category === "INSURANCE") return extras.map(extraName);
  const counts = new Map<string, number>();
  for (const extra of extras) {
    const name = extraName(extra);
    const text = extra.isBundled ? `${name} – ${translate("service_include_bundle_price")}` : name;
    counts.set(text, (counts.get(text) ?? 0) + extra.count);
  }
  return [...counts].map(([text, count]) => `${count} x ${text}`);
}

/** The extras of a list that an order still holds. An answer may have got lost after they had gone. */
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
