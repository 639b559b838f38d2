import type { CreatedOrder } from "#/booking/model/order";
import { addDays, type CalendarDay, today } from "#/core/dates/calendar_days";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { type BookingApiService, getBookingApiService } from "./booking_service";
import { BookingStateDataProvider } from "./booking_state";
import { createBookingCart } from "./cart_calls";
import { EngineAddresses } from "./engine_addresses";
import { initialiseBookingSessionForEntry } from "./open_session";
import { createBookingOrder } from "./order_calls";

/** For tests: the day so many days from now. */
export const dayAhead = (days: number): CalendarDay => addDays(today(), days);

/** For tests: an order for two adults, a child and an infant, from Kelvara to London and back. */
export async function bookOrder(
  lastName: string,
): Promise<{ readonly service: BookingApiService; readonly order: CreatedOrder }> {
  const [out, back] = [dayAhead(20), dayAhead(27)];
  const entryRequest = {
    search: {
      travelers: ["ADT", "ADT", "CHD", "INF"].map((passengerTypeCode) => ({ passengerTypeCode })),
      itineraries: [{ originLocationCode: "QVZ", destinationLocationCode: "LHR", departureDate: out }],
    },
  };
  const { sessionToken, data } = await initialiseBookingSessionForEntry(entryRequest);
  const state = new BookingStateDataProvider({
    entryPage: "/home",
    appTraceId: "trace",
    trace: false,
    sessionToken,
    initialisationData: data,
    entryRequest,
    fareAttributes: undefined,
    entryAirports: buildEntryAirportIndex(undefined),
    rulesetDictionary: undefined,
  });
  const service = getBookingApiService(() => state);
  const cartId = await createBookingCart(service, [`ZQ10-${out}*ECOFLEX`, `ZQ11-${back}*ECOFLEX`]);
  const travelers = `${EngineAddresses.carts}/${cartId}/travelers`;
  await service.call(`${travelers}/TRV-1`, {
    method: "patch",
    changes: undefined,
    body: { name: { firstName: "Ada", lastName } },
  });
  return { service, order: await createBookingOrder(service, cartId) };
}
