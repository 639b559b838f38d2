import { fillPath } from "#/core/addresses";
import { isApiErrorMap } from "#/core/http/api_error";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { settings } from "#/core/settings";
import {
  type PointsPoolData,
  PointsPoolResponse,
  type PoolStatusUpdate,
} from "#/loyalty/nominees/records/points_pool";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { poolStanding } from "./standings";

const POOL = `${settings.hosts.gateway}/api/rest/mobileservices/member/points/pool`;
const CONTRIBUTOR = `${POOL}/contributors/{0}`;

/** The code by which the airline says that the member has no pool. */
const NO_POOL = "404000";

const closed: PoolStatusUpdate = { status: "inactive" };

/** The pool that the member gets points from or gives points to. Nothing when there is none. */
export async function getPointsPool(signal?: AbortSignal): Promise<PointsPoolData | undefined> {
  // "There is none" tells how the pool stands, too, but comes as a refusal.
  const noteReading = poolStanding.beginReading();
  const pool = await askForPool(signal).catch((error) => {
    if (isApiErrorMap(error) && error.code === NO_POOL) return undefined;
    throw error;
  });
  noteReading();
  return pool;
}

async function askForPool(signal?: AbortSignal): Promise<PointsPoolData> {
  const { body } = await getPeloraRemoteDataSource().call(POOL, { decoder: PointsPoolResponse, signal });
  return body.data;
}

/** Takes a member out of the pool. That runs to its end even when the page has gone. */
export async function updatePoolContributor(id: string): Promise<void> {
  await getPeloraRemoteDataSource().call(fillPath(CONTRIBUTOR, id), {
    method: "patch",
    changes: poolStanding,
    body: closed,
    ...unlessPutOff,
  });
}

/** Closes the pool. That runs to its end even when the page has gone. */
export async function updatePointsPool(): Promise<void> {
  await getPeloraRemoteDataSource().call(POOL, {
    method: "patch",
    changes: poolStanding,
    body: closed,
    ...unlessPutOff,
  });
}
