import { runInAction } from "mobx";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { addBookingOrderServices, deleteBookingOrderServices } from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { serviceCode } from "#/booking/model/service_codes";

/**
 * Brings an order in line with whether people want time to think: it then holds a line for everybody with a seat, or none.
 * Rejects when that fails; another try does only what is missing.
 */
export async function alignTimeToThink(booking: BookingStateDataProvider): Promise<void> {
  const { createdOrder = {}, timeToThinkChoice: choice } = booking;
  const service = getBookingApiService(() => booking);
  if (booking.orderIsOutdated) await refreshOrder(booking);
  const held = holdLines(booking);
  if (held.length > 0 === (choice !== undefined)) return;
  if (choice) {
    const { travelers = [] } = booking.orderDetails?.data ?? {};
    const { serviceId, quantity } = choice;
    await addBookingOrderServices(service, createdOrder, {
      services: travelers
        .filter(({ passengerTypeCode }) => passengerTypeCode !== "INF")
        .map(({ id }) => ({ serviceId, travelerId: id, quantity })),
    });
    // A booking on hold is paid in its own currency, and insured later.
    runInAction(() => {
      booking.chosenPaymentCurrency = undefined;
      booking.chosenInsuranceOffer = undefined;
    });
  } else {
    await deleteBookingOrderServices(
      service,
      createdOrder,
      held.map(({ id = "" }) => id),
    );
  }
  await refreshOrder(booking);
  // The engine answers an addition that it has refused like any other. People would pay everything instead of the fee.
  if (choice && !holdLines(booking).length) throw new Error("The order isn't on hold");
}

const holdLines = ({ orderDetails }: BookingStateDataProvider) =>
  (orderDetails?.data?.services ?? []).filter((line) => serviceCode(line) === "TIME");
