import * as v from "valibot";
import type { BaseService } from "#/core/http/base_service";
import { mainListOrEmpty } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

const ADDRESS = `${settings.hosts.gateway}/api/rest/mobileservices/member/points/activities`;

const text = v.nullish(v.string());

export const PointsType = enumeration("PointsType", "pelora", "elite");
export type PointsType = ValueOf<typeof PointsType>;

export const PointsTransaction = v.object({
  id: text,
  title: text,
  transactionDate: text,
  transactionType: text,
  /** The number of points, with its sign. */
  points: text,
  status: text,
  pointsType: text,
});
export type PointsTransaction = v.InferOutput<typeof PointsTransaction>;

export const PointsTransactionResponse = v.object({
  data: v.object({
    items: mainListOrEmpty(PointsTransaction),
    /** The token that asks for the next page; absent on the last one. */
    paginationToken: text,
  }),
});
export type PointsTransactionResponse = v.InferOutput<typeof PointsTransactionResponse>;

export interface PointsActivitiesWish {
  readonly pointsType: PointsType;
  readonly limit: number;
  readonly paginationToken?: string;
  /** The year to look into, such as "2026". As a rule the service decides how far back it goes. */
  readonly year?: string;
}

export async function fetchPointsActivities(
  service: BaseService,
  { pointsType, limit, paginationToken, year }: PointsActivitiesWish,
  signal?: AbortSignal,
): Promise<PointsTransactionResponse> {
  const answer = await service.call(ADDRESS, {
    query: { pointsType, limit, paginationToken: paginationToken || undefined, year: year || undefined },
    decoder: PointsTransactionResponse,
    signal,
  });
  return answer.body;
}

export interface RecentActivityItem
  extends Pick<PointsTransaction, "id" | "title" | "transactionDate" | "points"> {
  readonly pointsType: PointsType;
}

/** Fetches the latest ten movements of one kind of points, for the member area. */
export async function getUserTransactions(
  service: BaseService,
  pointsType: PointsType,
  signal?: AbortSignal,
): Promise<RecentActivityItem[]> {
  try {
    const { data } = await fetchPointsActivities(service, { pointsType, limit: 10 }, signal);
    return data.items.map(({ id, title, transactionDate, points }) => ({
      id,
      title,
      transactionDate,
      points,
      pointsType,
    }));
  } catch (error) {
    logDebug("[pelora_remote_data_source_impl] getUserTransactions error: ", error);
    throw error;
  }
}
