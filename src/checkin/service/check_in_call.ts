import type * as v from "valibot";
import { fillPath } from "#/core/addresses";
import type { ApiResponse } from "#/core/http/api_response";
import { createServiceClient } from "#/core/http/api_services";
import type { CallOptions } from "#/core/http/base_service";
import { requireId } from "#/core/http/require_id";
import { Standing } from "#/core/http/standing";
import { settings } from "#/core/settings";
import { captureClientOfficeId } from "./office_id";

export const CHECK_IN = `${settings.hosts.engine}/check-in`;

/**
 * The journeys that people check in for: those of one booking. Retrieving them tells how they stand, and so do the details of
 * the one that people are working on.
 */
export const journeyStanding = new Standing("phone", "check-in");

/** How calls of check-in are made. What the airline says of its office is noted. */
export async function callCheckIn<Result>(
  address: string,
  call: CallOptions<Result>,
): Promise<ApiResponse<Result>> {
  const capture = captureClientOfficeId(address);
  const answer = await createServiceClient("checkIn").call(address, call);
  capture(answer);
  return answer;
}

/** `callJourney("contacts", id, …)` is about the contacts of that journey. */
export const callJourney = async <Result>(
  part: string,
  journeyId: string,
  call: CallOptions<Result>,
): Promise<ApiResponse<Result>> =>
  callCheckIn(fillPath(`${CHECK_IN}/journey/{0}/${part}`, requireId(journeyId)), call);

/** What a call ends with. */
export const recordOf = async <Answer>(call: Promise<ApiResponse<Answer>>): Promise<Answer> =>
  (await call).body;

/** A call that only reads: it ends with the page that asks. */
export const journeyReader =
  <Answer>(
    part: string,
    record: v.GenericSchema<unknown, Answer>,
    options: Pick<CallOptions<Answer>, "reads" | "emptyResult"> & { readonly method?: "post" } = {},
  ) =>
  (journeyId: string, signal?: AbortSignal): Promise<Answer> =>
    recordOf(
      callJourney(part, journeyId, {
        method: "get",
        changes: undefined,
        ...options,
        decoder: record,
        signal,
      }),
    );
