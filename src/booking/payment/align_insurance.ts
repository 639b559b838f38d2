import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { addBookingInsurance, removeBookingInsurance } from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { addAfterRemoval } from "#/booking/shared/errors/after_removal";

/**
 * Brings an order in line with the insurance that people have chosen: it then holds this one, or none. Rejects when that fails;
 * another try does only what is missing.
 */
export async function alignInsurance(booking: BookingStateDataProvider): Promise<void> {
  const { chosenInsuranceOffer: wanted, createdOrder = {} } = booking;
  if (!wanted) return;
  if (booking.orderIsOutdated) await refreshOrder(booking);
  const service = getBookingApiService(() => booking);
  const held = booking.orderDetails?.data.insurances ?? [];
  const kept = wanted.id ? held.find(({ productCode }) => productCode === wanted.productCode) : undefined;
  const others = held.filter((line) => line !== kept).map(({ id = "" }) => id);
  await removeBookingInsurance(service, createdOrder, others);
  const { id } = wanted;
  if (!id || kept) return;
  await addAfterRemoval(others, async () => {
    await addBookingInsurance(service, createdOrder, id);
    const { data } = await refreshOrder(booking);
    // The engine answers an addition that it has refused like any other. People would believe that they are insured.
    if (!data.insurances?.length) throw new Error("The order isn't insured");
  });
}
