import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { buildApiErrorMap, isApiErrorMap, reportFailure } from "#/core/http/api_error";
import type { BaseService } from "#/core/http/base_service";
import { isGone, Standing } from "#/core/http/standing";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { lacksItems } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { noteEmptied, withRemembered } from "#/core/store/left_out";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";
import { SessionManager } from "#/member/session/session_manager";
import { SavedTraveller, type SavedTravellerList, TravellersResponse } from "./saved_travellers";

const ADDRESS = `${settings.hosts.gateway}/api/rest/mobileservices/member/travellers`;

/** The names by which the phone notes what answers leave out: of the whole list, and of each traveller. */
const RECORD = "travellers";
const recordOf = (id: string) => `${RECORD}/${id}`;

/** The standing of the travellers. A doubt about them outlives the app, since their passports go into bookings. */
export const travellersStanding = new Standing("member", RECORD, { lasts: true });

/** Fetches the travellers of whomever the service speaks for. */
export async function fetchSavedTravellers(
  service: BaseService,
  signal?: AbortSignal,
): Promise<TravellersResponse> {
  return (await service.call(ADDRESS, { decoder: TravellersResponse, signal })).body;
}

/**
 * Adds a traveller, and answers them with the id that the service has given. Without a readable one, they are added all the
 * same.
 */
export async function addSavedTraveller(
  service: BaseService,
  traveller: Partial<SavedTraveller>,
): Promise<SavedTraveller> {
  const body = v.parse(SavedTraveller, traveller);
  const answer = await service.call(ADDRESS, {
    method: "post",
    changes: travellersStanding,
    body,
    ...unlessPutOff,
  });
  const { success, output: added } = v.safeParse(SavedTraveller, answer.body);
  return { ...body, id: success ? added.id : null };
}

/** Changes a traveller. Fails without a request when they have no id. */
export async function updateSavedTraveller(
  service: BaseService,
  traveller: Partial<SavedTraveller>,
): Promise<void> {
  const url = addressOf(traveller.id);
  const body = v.parse(SavedTraveller, traveller);
  const replaces = SessionManager.savedTravellers.items?.find(({ id }) => id === traveller.id) ?? {};
  const remembered = recordOf(traveller.id ?? "");
  const changes = travellersStanding;
  await service.call(url, { method: "put", replaces, remembered, changes, body, ...unlessPutOff });
}

/** Removes a traveller. Fails without a request when they have no id. Whoever has been removed elsewhere has gone. */
export async function deleteSavedTraveller(
  service: BaseService,
  { id }: Pick<SavedTraveller, "id">,
): Promise<void> {
  const url = addressOf(id);
  const isLast = SessionManager.savedTravellers.items?.every((each) => each.id === id);
  if (isLast) await noteEmptied(RECORD, ["items"]);
  try {
    await service.call(url, { method: "delete", changes: travellersStanding, ...unlessPutOff });
  } catch (error) {
    if (!isApiErrorMap(error) || !isGone(error, "delete")) throw error;
  }
}

function addressOf(id: string | null | undefined): string {
  if (!id) throw buildApiErrorMap({ message: "The traveller has no id" }, { url: ADDRESS });
  return fillPath(`${ADDRESS}/{0}`, id);
}

async function fetchCurrentTravellers(service: BaseService): Promise<TravellersResponse | undefined> {
  const hasChanged = travellersStanding.watchChanges();
  const call = { decoder: TravellersResponse, reads: travellersStanding };
  const answer = await askForSession(() => service.call(ADDRESS, call));
  if (!answer || hasChanged()) return undefined;
  return { data: { items: withKnownTravellers(answer.body.data.items) } };
}

/**
 * Completes a list of travellers by what is known: all of them where it is missing, and of each what is left out. Where
 * somebody in it couldn't be read, whoever is missing may be that one.
 */
function withKnownTravellers(items: SavedTraveller[] | undefined): SavedTraveller[] | undefined {
  const { items: known } = SessionManager.savedTravellers;
  const list = withRemembered<SavedTravellerList>(RECORD, { items }, { items: known });
  if (!items || !known) return list.items;
  const told = items.map((each) =>
    each.id
      ? withRemembered(
          recordOf(each.id),
          each,
          known.find(({ id }) => id === each.id),
        )
      : each,
  );
  if (!lacksItems(items)) return told;
  return [...told, ...known.filter(({ id }) => id && items.every((other) => other.id !== id))];
}

/** Has the session know at once which change the member service has accepted: the next reading may fail. */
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

/** Reads the travellers for those who go on without them: answers whether that went well, and never rejects. */
export async function refreshSavedTravellers(): Promise<boolean> {
  try {
    await readSavedTravellers();
    return true;
  } catch (error) {
    logDebug("failed to update travellers", error);
    return false;
  }
}
