import type * as v from "valibot";
import type { CallOptions } from "#/core/http/base_service";
import type { BookingApiService } from "./booking_service";

/** A call that only reads: it ends with the page that asks. */
export const readCall =
  <Answer>(address: string, decoder: v.GenericSchema<unknown, Answer>, options: CallOptions<Answer> = {}) =>
  async (service: BookingApiService, signal?: AbortSignal): Promise<Answer> =>
    (await service.call(address, { ...options, decoder, signal })).body;
