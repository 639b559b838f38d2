import { appNavigator } from "#/toolkit/navigator";
import type { BookingStateDataProvider } from "./booking_state";

/** What a booking must have before a page of it can show anything. */
export type NeededStep = "cart" | "order";

export function hasReached(
  { cartId, createdOrder, orderDetails }: BookingStateDataProvider,
  needed: NeededStep,
): boolean {
  const hasOrder = (createdOrder ?? orderDetails) !== undefined;
  return hasOrder || (needed === "cart" && cartId !== undefined);
}

/** Where people go on with a booking that has no order yet. */
export function openCurrentStep({ cartId, entryRequest, selectedAirBounds }: BookingStateDataProvider): void {
  if (cartId !== undefined) {
    void appNavigator.open("/booking_passengers_info", {});
    return;
  }
  const last = (entryRequest.search.itineraries?.length ?? 1) - 1;
  void appNavigator.open("/booking_flight_fare_selection", {
    itineraryIndex: Math.min(selectedAirBounds.size, last),
  });
}
