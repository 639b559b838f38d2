import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { buildApiErrorMap, reportFailure } from "#/core/http/api_error";
import type { BaseService } from "#/core/http/base_service";
import { Standing } from "#/core/http/standing";
import { lacksItems } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";
import { SessionManager } from "#/member/session/session_manager";
import { SavedTraveller, TravellersResponse } from "./saved_travellers";

const ADDRESS = `${settings.hosts.gateway}/api/rest/mobileservices/member/travellers`;

/** Their passports go into bookings. */
export const travellersStanding = new Standing("member", "travellers", { lasts: true });

/** Those of whomever the service speaks for. */
export async function fetchSavedTravellers(
  service: BaseService,
  signal?: AbortSignal,
): Promise<TravellersResponse> {
  return (await service.call(ADDRESS, { decoder: TravellersResponse, signal })).body;
}

/** Without `items` nobody knows the list, which is no news for whoever knows one. */
const News = v.pipe(
  TravellersResponse,
  v.check(({ data }) => Boolean(data?.items ?? !SessionManager.savedTravellers.items)),
);

/** Answers the traveller with the id that the service has given. Without a readable one, it is added all the same. */
export async function addSavedTraveller(
  service: BaseService,
  traveller: Partial<SavedTraveller>,
): Promise<SavedTraveller> {
  const body = v.parse(SavedTraveller, traveller);
  const answer = await change(service, ADDRESS, "post", body);
  const { success, output: added } = v.safeParse(SavedTraveller, answer.body);
  return { ...body, id: success ? added.id : null };
}

/** Fails without a request when the traveller has no id. */
export async function updateSavedTraveller(
  service: BaseService,
  traveller: Partial<SavedTraveller>,
): Promise<void> {
  await change(service, addressOf(traveller.id), "put", v.parse(SavedTraveller, traveller));
}

/** Fails without a request when the traveller has no id. */
export async function deleteSavedTraveller(
  service: BaseService,
  { id }: Pick<SavedTraveller, "id">,
): Promise<void> {
  await change(service, addressOf(id), "delete");
}

/** How often the list has been changed in this run. An answer asked for before the last change doesn't know of it. */
let changes = 0;

const change = (
  service: BaseService,
  url: string,
  method: "post" | "put" | "delete",
  body?: SavedTraveller,
) =>
  service.call(url, { method, changes: travellersStanding, body }).finally(() => {
    changes++;
  });

function addressOf(id: string | null | undefined): string {
  if (!id) throw buildApiErrorMap({ message: "The traveller has no id" }, { url: ADDRESS });
  return fillPath(`${ADDRESS}/{0}`, id);
}

async function fetchCurrentTravellers(service: BaseService): Promise<TravellersResponse | undefined> {
  const before = changes;
  const call = { decoder: News, reads: travellersStanding };
  const answer = await askForSession(() => service.call(ADDRESS, call));
  if (before !== changes || !answer) return undefined;
  const { data } = answer.body;
  return { data: data && { items: withUnread(data.items) } };
}

/** Where somebody in the list couldn't be read, whoever is missing may be that one, and stays as they were known. */
function withUnread(items: SavedTraveller[] | undefined): SavedTraveller[] | undefined {
  if (!items || !lacksItems(items)) return items;
  const { items: known = [] } = SessionManager.savedTravellers;
  return [...items, ...known.filter(({ id }) => id && items.every((other) => other.id !== id))];
}

/** Has the session know at once what the member service has accepted: the next reading may fail. */
export async function keepTravellerChange(
  changeList: (known: readonly SavedTraveller[]) => SavedTraveller[],
): Promise<void> {
  const items = changeList(SessionManager.savedTravellers.items ?? []);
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

/** Has the session know the list as the airline has it now. Rejects when it can't be read: what was known stays. */
export async function readSavedTravellers(): Promise<void> {
  const answer = await fetchCurrentTravellers(getPeloraRemoteDataSource());
  await SessionManager.storeSavedTravellers(answer).catch(reportFailure);
  logDebug("travellers updated");
}

/** The same for those who go on without it: answers whether that went well, and never rejects. */
export async function refreshSavedTravellers(): Promise<boolean> {
  try {
    await readSavedTravellers();
    return true;
  } catch (error) {
    logDebug("failed to update travellers", error);
    return false;
  }
}
