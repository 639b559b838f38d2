import { runInAction } from "mobx";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  addBookingOrderServices,
  deleteBookingOrderServices,
  removeBookingInsurance,
} from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { TimeToThinkSelection } from "#/booking/model/payment_choices";
import { serviceCode } from "#/booking/model/service_codes";

/**
 * Brings an order in line with whether people want time to think: it then holds a line for everybody with a seat, or none.
 * Rejects when that fails; another try does only what is missing.
 */
export async function alignTimeToThink(booking: BookingStateDataProvider): Promise<void> {
  const { timeToThinkChoice: choice } = booking;
  if (booking.orderIsOutdated) await refreshOrder(booking);
  if (holdLines(booking).length > 0 !== (choice !== undefined)) {
    await (choice ? addHold(booking, choice) : deleteHold(booking));
    await refreshOrder(booking);
    // The engine answers an addition that it has refused like any other. People would pay everything instead of the fee.
    if (choice && !holdLines(booking).length) throw new Error("The order isn't on hold");
  }
  if (!choice) return;
  // A booking on hold is paid in its own currency, and insured later. That holds, too, if the hold's own answer got lost.
  runInAction(() => {
    booking.chosenPaymentCurrency = undefined;
    booking.chosenInsuranceOffer = undefined;
  });
  const insured = booking.orderDetails?.data.insurances ?? [];
  await removeBookingInsurance(
    getBookingApiService(() => booking),
    booking.createdOrder ?? {},
    insured.map(({ id = "" }) => id),
  );
  if (booking.orderIsOutdated) await refreshOrder(booking);
}

/**
 * Takes a booking off hold because of something else that people want. Until that has worked, it stays on hold. Rejects when it
 * fails; another try does only what is missing.
 */
export async function removeTimeToThink(booking: BookingStateDataProvider): Promise<void> {
  if (booking.orderIsOutdated) await refreshOrder(booking);
  await deleteHold(booking);
  if (booking.orderIsOutdated) await refreshOrder(booking);
  booking.timeToThinkChoice = undefined;
}

const addHold = (
  booking: BookingStateDataProvider,
  { serviceId, quantity }: TimeToThinkSelection,
): Promise<unknown> =>
  addBookingOrderServices(
    getBookingApiService(() => booking),
    booking.createdOrder ?? {},
    {
      services: (booking.orderDetails?.data.travelers ?? [])
        .filter(({ passengerTypeCode }) => passengerTypeCode !== "INF")
        .map(({ id }) => ({ serviceId, travelerId: id, quantity })),
    },
  );

const deleteHold = (booking: BookingStateDataProvider): Promise<void> =>
  deleteBookingOrderServices(
    getBookingApiService(() => booking),
    booking.createdOrder ?? {},
    holdLines(booking).map(({ id = "" }) => id),
  );

const holdLines = ({ orderDetails }: BookingStateDataProvider) =>
  (orderDetails?.data.services ?? []).filter((line) => serviceCode(line) === "TIME");
