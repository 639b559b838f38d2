import * as v from "valibot";
import type { BaseService } from "#/core/http/base_service";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";

const ADDRESS = `${settings.hosts.gateway}/api/rest/mobileservices/member/travelpass/status`;

/** Whether the member has flight passes, and how many. */
export const QuilloPassStatus = v.object({
  isActive: v.nullish(v.boolean()),
  totalActive: v.nullish(v.pipe(v.number(), v.integer())),
});
export type QuilloPassStatus = v.InferOutput<typeof QuilloPassStatus>;

export const QuilloPassStatusResponse = v.object({ data: QuilloPassStatus });
export type QuilloPassStatusResponse = v.InferOutput<typeof QuilloPassStatusResponse>;

export async function fetchQuilloPassStatus(
  service: BaseService,
  signal?: AbortSignal,
): Promise<QuilloPassStatusResponse> {
  const answer = await service.call(ADDRESS, {
    decoder: QuilloPassStatusResponse,
    signal,
  });
  return answer.body;
}

/** Fetches the state of the member's flight passes for the member area. */
export async function getQuilloStatus(service: BaseService, signal?: AbortSignal): Promise<QuilloPassStatus> {
  try {
    return (await fetchQuilloPassStatus(service, signal)).data;
  } catch (error) {
    logDebug("[pelora_remote_data_source_impl] getQuilloStatus error: ", error);
    throw error;
  }
}
