import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { buildApiErrorMap } from "#/core/http/api_error";
import type { BaseService } from "#/core/http/base_service";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";
import { SessionManager } from "#/member/session/session_manager";
import { SavedTraveller, TravellersResponse } from "./saved_travellers";

const ADDRESS = `${settings.hosts.gateway}/api/rest/mobileservices/member/travellers`;

export async function fetchSavedTravellers(
  service: BaseService,
  signal?: AbortSignal,
): Promise<TravellersResponse> {
  return (await service.call(ADDRESS, { decoder: TravellersResponse, signal })).body;
}

export async function addSavedTraveller(
  service: BaseService,
  traveller: Partial<SavedTraveller>,
): Promise<void> {
  await service.call(ADDRESS, { method: "post", body: v.parse(SavedTraveller, traveller) });
}

/** Fails without a request when the traveller has no id. */
export async function updateSavedTraveller(
  service: BaseService,
  traveller: Partial<SavedTraveller>,
): Promise<void> {
  await service.call(addressOf(traveller.id), { method: "put", body: v.parse(SavedTraveller, traveller) });
}

/** Fails without a request when the traveller has no id. */
export async function deleteSavedTraveller(
  service: BaseService,
  { id }: Pick<SavedTraveller, "id">,
): Promise<void> {
  await service.call(addressOf(id), { method: "delete" });
}

function addressOf(id: string | null | undefined): string {
  if (!id) throw buildApiErrorMap({ message: "The traveller has no id" }, { url: ADDRESS });
  return fillPath(`${ADDRESS}/{0}`, id);
}

export async function tryFetchSavedTravellers(service: BaseService): Promise<TravellersResponse | undefined> {
  try {
    return await askForSession(() => fetchSavedTravellers(service));
  } catch (error) {
    logDebug("SessionManager failed to get travellers", error);
    return undefined;
  }
}

/** Fetches the list for those who show it. Never fails: what was known stays. */
export async function refreshSavedTravellers(): Promise<void> {
  try {
    const service = getPeloraRemoteDataSource();
    await SessionManager.storeSavedTravellers(await askForSession(() => fetchSavedTravellers(service)));
    logDebug("travellers updated");
  } catch (error) {
    logDebug("failed to update travellers", error);
  }
}
