import * as v from "valibot";
import { createServiceClient } from "#/core/http/api_services";
import { optionalFlag, optionalInteger, optionalText } from "#/core/records";
import { settings } from "#/core/settings";
import type { BookingQuery } from "./find_manage_booking";

const DISRUPTION = `${settings.hosts.gateway}/api/rest/mobileservices/booking/status/disruption`;

const DisruptionStatus = v.object({
  disruptionStatus: optionalFlag,
  /** Why people can't help themselves. Without one, they can. */
  code: optionalInteger,
  message: optionalText,
});
export type DisruptionStatus = v.InferOutput<typeof DisruptionStatus>;

const DisruptionStatusResponse = v.object({ data: DisruptionStatus });

/** Whether the airline has changed a booking in a way that people can put right by themselves. */
export async function fetchDisruptionStatus(
  { reference, lastName }: BookingQuery,
  signal: AbortSignal,
): Promise<DisruptionStatus> {
  const { body } = await createServiceClient("mobile").call(DISRUPTION, {
    query: { pnr: reference, lastName },
    decoder: DisruptionStatusResponse,
    signal,
  });
  return body.data;
}
