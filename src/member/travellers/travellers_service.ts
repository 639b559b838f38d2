import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { buildApiErrorMap } from "#/core/http/api_error";
import type { BaseService } from "#/core/http/base_service";
import { Standing } from "#/core/http/standing";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";
import { SessionManager } from "#/member/session/session_manager";
import { SavedTraveller, TravellersResponse } from "./saved_travellers";

const ADDRESS = `${settings.hosts.gateway}/api/rest/mobileservices/member/travellers`;

/** Their passports go into bookings. */
export const travellersStanding = new Standing("member", "travellers", { lasts: true });

export async function fetchSavedTravellers(
  service: BaseService,
  signal?: AbortSignal,
): Promise<TravellersResponse> {
  return (await service.call(ADDRESS, { decoder: TravellersResponse, reads: travellersStanding, signal }))
    .body;
}

/** Answers the traveller with the id that the service has given. Without a readable one, it is added all the same. */
export async function addSavedTraveller(
  service: BaseService,
  traveller: Partial<SavedTraveller>,
): Promise<SavedTraveller> {
  const body = v.parse(SavedTraveller, traveller);
  const answer = await service.call(ADDRESS, { method: "post", changes: travellersStanding, body });
  const { success, output: added } = v.safeParse(SavedTraveller, answer.body);
  return { ...body, id: success ? added.id : null };
}

/** Fails without a request when the traveller has no id. */
export async function updateSavedTraveller(
  service: BaseService,
  traveller: Partial<SavedTraveller>,
): Promise<void> {
  await service.call(addressOf(traveller.id), {
    method: "put",
    changes: travellersStanding,
    body: v.parse(SavedTraveller, traveller),
  });
}

/** Fails without a request when the traveller has no id. */
export async function deleteSavedTraveller(
  service: BaseService,
  { id }: Pick<SavedTraveller, "id">,
): Promise<void> {
  await service.call(addressOf(id), { method: "delete", changes: travellersStanding });
}

function addressOf(id: string | null | undefined): string {
  if (!id) throw buildApiErrorMap({ message: "The traveller has no id" }, { url: ADDRESS });
  return fillPath(`${ADDRESS}/{0}`, id);
}

/** How often the app has changed the list in this run. An answer asked for before the last change doesn't know of it. */
let changes = 0;

async function fetchCurrentTravellers(service: BaseService): Promise<TravellersResponse | undefined> {
  const before = changes;
  const answer = await askForSession(() => fetchSavedTravellers(service));
  return before === changes ? answer : undefined;
}

/** Has the session know at once what the member service has accepted: the next reading may fail. */
export async function keepTravellerChange(
  change: (known: readonly SavedTraveller[]) => SavedTraveller[],
): Promise<void> {
  changes++;
  const items = change(SessionManager.savedTravellers.items ?? []);
  await SessionManager.storeSavedTravellers({ data: { items } });
}

export async function tryFetchSavedTravellers(service: BaseService): Promise<TravellersResponse | undefined> {
  try {
    return await fetchCurrentTravellers(service);
  } catch (error) {
    logDebug("SessionManager failed to get travellers", error);
    return undefined;
  }
}

/** Fetches the list for those who show it, and answers whether that went well. Never rejects: what was known stays. */
export async function refreshSavedTravellers(): Promise<boolean> {
  try {
    await SessionManager.storeSavedTravellers(await fetchCurrentTravellers(getPeloraRemoteDataSource()));
    logDebug("travellers updated");
    return true;
  } catch (error) {
    logDebug("failed to update travellers", error);
    return false;
  }
}
