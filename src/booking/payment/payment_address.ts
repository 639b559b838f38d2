import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { OrderKey } from "#/booking/engine/known_order";
import { tripCost } from "#/booking/model/trip_cost";
import { fillPath } from "#/core/addresses";
import { tagOfLocale } from "#/core/locale_names";
import { settings } from "#/core/settings";
import { currentLocale } from "#/toolkit/translations";

/** Where an order is paid. Nothing without its id and a last name, since nobody could find it. */
export function paymentAddress(
  { orderId, lastName }: OrderKey = {},
  booking: BookingStateDataProvider,
  { isOnHold = false }: { readonly isOnHold?: boolean } = {},
): string | undefined {
  if (!orderId || !lastName) return undefined;
  const cost = tripCost(booking);
  const promotionCode = isOnHold ? booking.entryRequest.search.promotionCode : cost?.discountCode;
  const query = new URLSearchParams({
    lastName,
    ...(cost?.currencyCode && { currencyCode: cost.currencyCode }),
    ...(promotionCode && { promotionCode }),
    lang: tagOfLocale(currentLocale()),
  });
  return `${fillPath(`${settings.paymentSite}/booking/{0}/payment`, orderId)}?${query}`;
}
