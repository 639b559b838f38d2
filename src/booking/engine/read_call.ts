import type * as v from "valibot";
import type { CallOptions } from "#/core/http/base_service";
import type { BookingApiService } from "./booking_service";

/** A call that only reads: it ends with the page that asks. An answer without a body says that there is nothing. */
export const readCall =
  <Answer>(
    address: string,
    decoder: v.GenericSchema<unknown, Answer>,
    options: CallOptions<Answer | undefined> = {},
  ) =>
  async (service: BookingApiService, signal?: AbortSignal): Promise<Answer | undefined> =>
    (await service.call(address, { emptyResult: undefined, ...options, decoder, signal })).body;
