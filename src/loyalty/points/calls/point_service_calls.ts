import { fillPath } from "#/core/addresses";
import { Standing } from "#/core/http/standing";
import { settings } from "#/core/settings";
import { PointServiceCatalogueResponse } from "#/loyalty/points/records/point_service_catalogue";
import {
  type PointServiceConfirmationRequest,
  PointServiceConfirmationResponse,
  type PointServiceOrderRequest,
  PointServiceOrderResponse,
} from "#/loyalty/points/records/point_service_orders";
import { PointServiceTransactionsResponse } from "#/loyalty/points/records/point_service_transactions";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";

const POINTS = `${settings.hosts.gateway}/api/rest/mobileservices/member/points`;
const CATALOGUE = `${POINTS}/catalogues/{0}`;
const ORDER = `${POINTS}/catalogues/{0}/order`;
const CONFIRMATION = `${POINTS}/orders/{0}/confirmation`;
const TRANSACTIONS = `${POINTS}/transactions`;

/** Orders of points, which people pay for. */
const pointsStanding = new Standing("member", "point_orders", { lasts: true });

interface PointServiceCatalogueRequest {
  /** The name of a service in addresses. */
  readonly slug: string;
  /** The member's tier, where the offer depends on it. */
  readonly tier?: string | undefined;
}

export async function getPointServiceCatalogue(
  { slug, tier }: PointServiceCatalogueRequest,
  signal?: AbortSignal,
): Promise<PointServiceCatalogueResponse> {
  const answer = await getPeloraRemoteDataSource().call(fillPath(CATALOGUE, slug), {
    query: { tier },
    decoder: PointServiceCatalogueResponse,
    signal,
  });
  return answer.body;
}

export async function createPointServiceOrder(
  slug: string,
  { quantity, ...texts }: PointServiceOrderRequest,
  signal?: AbortSignal,
): Promise<PointServiceOrderResponse> {
  const answer = await getPeloraRemoteDataSource().call(fillPath(ORDER, slug), {
    method: "post",
    changes: pointsStanding,
    // The service takes 5000.0 only, which JSON.stringify would write as 5000.
    body: `{"quantity":${quantity.toFixed(1)},${JSON.stringify(texts).slice(1)}`,
    decoder: PointServiceOrderResponse,
    signal,
  });
  return answer.body;
}

/**
 * Tells the airline how a payment has ended. Whoever has paid must not depend on a page that stays open, so nothing ends this
 * call.
 */
export async function confirmPointServiceOrder(
  ppId: string,
  confirmation: PointServiceConfirmationRequest,
): Promise<PointServiceConfirmationResponse> {
  const answer = await getPeloraRemoteDataSource().call(fillPath(CONFIRMATION, ppId), {
    method: "post",
    changes: pointsStanding,
    body: confirmation,
    decoder: PointServiceConfirmationResponse,
  });
  return answer.body;
}

/** Fetches a page of the member's orders. The first page is asked for with an empty token. */
export async function fetchPointsTransactions(
  paginationToken: string,
  signal?: AbortSignal,
): Promise<PointServiceTransactionsResponse> {
  const answer = await getPeloraRemoteDataSource().call(TRANSACTIONS, {
    query: { limit: 30, paginationToken },
    decoder: PointServiceTransactionsResponse,
    // New orders come first, so the pages after that don't tell.
    reads: paginationToken ? undefined : pointsStanding,
    signal,
  });
  return answer.body;
}
