import type * as v from "valibot";
import { BookingSeatMapResponse } from "#/booking/model/booking_seat_map";
import { AddInsuranceResponse } from "#/booking/model/purchased_insurance";
import { BookingAddSeatsResponse, type BookingSeatSelectionRequest } from "#/booking/model/seat_requests";
import { type AddServicesRequest, AddServicesResponse } from "#/booking/model/service_requests";
import { fillPath } from "#/core/addresses";
import type { CallOptions } from "#/core/http/base_service";
import { requireId } from "#/core/http/require_id";
import type { BookingApiService } from "./booking_service";
import { EngineAddresses } from "./engine_addresses";
import type { OrderKey } from "./known_order";
import { requireUnpaid } from "./payment_guards";
import { readCall } from "./read_call";

export type { OrderKey } from "./known_order";

// The changes that these calls make stand in the order: read it again afterwards. Like all that change something, they run to
// their end. Some succeed without an answer.

/**
 * Sends a change, unless the order has been paid or may have been. Its answer may get lost, and an order read meanwhile may or may
 * not hold it.
 */
async function change<Answer>(
  service: BookingApiService,
  { order, address }: { readonly order: OrderKey; readonly address: string },
  {
    query,
    ...call
  }: Pick<CallOptions<Answer | undefined>, "body" | "query" | "decoder"> & {
    readonly method: "post" | "delete";
  },
): Promise<Answer | undefined> {
  const url = fillPath(address, requireId(order.orderId));
  await requireUnpaid(order);
  const { booking } = service;
  booking?.noteOrderChange();
  try {
    const answer = await service.call<Answer | undefined>(url, {
      ...call,
      changes: booking?.orderStanding,
      query: { lastName: order.lastName, ...query },
      emptyResult: undefined,
    });
    return answer.body;
  } finally {
    booking?.noteOrderChange();
  }
}

const addition =
  <Request extends object, Answer>(address: string, decoder: v.GenericSchema<unknown, Answer>) =>
  (service: BookingApiService, order: OrderKey, body: Request): Promise<Answer | undefined> =>
    change<Answer>(service, { order, address }, { method: "post", body, decoder });

/** Removes lines of an order by their ids. Without any, nothing is sent. */
const deletion =
  (address: string, idsName: string) =>
  async (service: BookingApiService, order: OrderKey, ids: readonly string[]): Promise<void> => {
    const query = { [idsName]: ids.map(requireId).join(",") };
    if (ids.length) await change(service, { order, address }, { method: "delete", query });
  };

export const addBookingOrderServices = addition<AddServicesRequest, AddServicesResponse>(
  EngineAddresses.orderServices,
  AddServicesResponse,
);
export const deleteBookingOrderServices = deletion(EngineAddresses.orderServices, "serviceIds");

/** The cabin of a flight, with what each seat costs each traveller of the order. */
export const fetchBookingSeatMap = async (
  service: BookingApiService,
  { orderId, lastName }: OrderKey,
  flightId: string,
  signal?: AbortSignal,
): Promise<BookingSeatMapResponse> =>
  readCall(fillPath(EngineAddresses.orderSeatMaps, requireId(orderId)), BookingSeatMapResponse, {
    query: { lastName, flightId },
  })(service, signal);

export const submitBookingSeatSelections = addition<BookingSeatSelectionRequest, BookingAddSeatsResponse>(
  EngineAddresses.orderSeats,
  BookingAddSeatsResponse,
);
export const deleteBookingSeats = deletion(EngineAddresses.orderSeats, "seatIds");

const addInsurances = addition<{ insuranceOfferIds: readonly string[] }, AddInsuranceResponse>(
  EngineAddresses.orderInsurances,
  AddInsuranceResponse,
);
export const addBookingInsurance = (
  service: BookingApiService,
  order: OrderKey,
  offerId: string,
): Promise<AddInsuranceResponse | undefined> =>
  addInsurances(service, order, { insuranceOfferIds: [requireId(offerId)] });
export const removeBookingInsurance = deletion(EngineAddresses.orderInsurances, "serviceIds");
