import { fetchPassengerPageConfig, fetchPaymentPageConfig } from "#/booking/config/page_config_calls";
import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { knownCart } from "#/booking/engine/refresh_cart";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { takeOverPassengers } from "#/booking/passengers/forms/calls/take_over_passengers";
import { type PassengerLists, readPassengerLists } from "#/booking/passengers/forms/records/passenger_lists";
import { reportFailure } from "#/core/http/api_error";

/** All that the forms of the page need. */
interface PassengersPage {
  readonly config: PassengerPageConfig;
  readonly lists: PassengerLists;
}

/** Fetches what the booking lacks for the passenger step. What has come before something fails isn't asked for again. */
export async function loadPassengersPage(
  state: BookingStateDataProvider,
  signal: AbortSignal,
): Promise<PassengersPage> {
  const service = getBookingApiService(() => state);
  const { createdOrder, orderDetails } = state;
  const loadPaymentConfig = async () => {
    state.paymentPageConfig = await fetchPaymentPageConfig(service, signal);
  };
  // An order that can't be read mustn't keep people from making the next, which takes its place.
  const loadOrder = async () => {
    try {
      await refreshOrder(state, signal);
    } catch (error) {
      if (signal.aborted) throw error;
      reportFailure(error);
    }
  };
  // The phone reads what it has kept while the calls are on their way.
  const readLists = async () => {
    await new Promise((callsAreSent) => setTimeout(callsAreSent));
    return readPassengerLists();
  };
  const [config, lists] = await Promise.all([
    fetchPassengerPageConfig(service, signal),
    readLists(),
    loadPaymentConfig(),
    knownCart(state, signal),
    createdOrder && !orderDetails ? loadOrder() : undefined,
  ]);
  await takeOverPassengers(state);
  // Without the rules for the fields, nobody could enter a name.
  if (!config?.data) throw new Error("The configuration of the passenger page is empty");
  return { config: config.data, lists };
}
