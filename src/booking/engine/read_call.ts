import type * as v from "valibot";
import { fillPath, type Query } from "#/core/addresses";
import type { CallOptions } from "#/core/http/base_service";
import type { BookingApiService } from "./booking_service";
import type { OrderKey } from "./known_order";

/** A call that only reads: it ends with the page that asks. */
export const readCall =
  <Answer>(address: string, decoder: v.GenericSchema<unknown, Answer>, options: CallOptions<Answer> = {}) =>
  async (service: BookingApiService, signal?: AbortSignal): Promise<Answer> =>
    (await service.call(address, { ...options, decoder, signal })).body;

export const readById =
  <Answer>(address: string, decoder: v.GenericSchema<unknown, Answer>) =>
  (service: BookingApiService, cartId: string, signal?: AbortSignal, query: Query = {}) =>
    readCall(fillPath(address, cartId), decoder, { query })(service, signal);

export const readOrder =
  <Answer>(address: string, decoder: v.GenericSchema<unknown, Answer>) =>
  (
    service: BookingApiService,
    { orderId = "", lastName = "" }: OrderKey,
    signal?: AbortSignal,
    query: Query = {},
  ) =>
    readCall(fillPath(address, orderId), decoder, { query: { ...query, lastName } })(service, signal);
