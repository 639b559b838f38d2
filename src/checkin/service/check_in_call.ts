import { createServiceClient } from "#/core/http/api_services";
import type { ApiResponse, CallOptions } from "#/core/http/base_service";
import { officeIdListener } from "./office_id";

/** How all calls of check-in are made. */
export async function callCheckIn<Result = unknown>(
  address: string,
  call: CallOptions<Result>,
): Promise<ApiResponse<Result>> {
  const noteOfficeId = officeIdListener(address);
  const answer = await createServiceClient("checkIn").call(address, call);
  noteOfficeId(answer);
  return answer;
}
