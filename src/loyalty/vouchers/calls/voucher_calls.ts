import { fillPath } from "#/core/addresses";
import { AppInfo } from "#/core/app_info";
import { createServiceClient } from "#/core/http/api_services";
import { settings } from "#/core/settings";
import {
  ActiveVoucherListPage,
  MyVoucherListPage,
  OwnedVoucherDetailResponse,
} from "#/loyalty/vouchers/records/owned_vouchers";
import {
  FirstGiftsResponse,
  VoucherCampaignsResponse,
  VoucherCatalogueItemsResponse,
  VoucherCategoryTabsResponse,
  VoucherMarketListResponse,
} from "#/loyalty/vouchers/records/voucher_catalogue";
import {
  type VoucherCatalogueOrderRequest,
  VoucherClaimResult,
} from "#/loyalty/vouchers/records/voucher_orders";
import { VoucherCatalogueItemDetailResponse } from "#/loyalty/vouchers/records/voucher_programme";
import { type VoucherUseRequest, VoucherUseResponse } from "#/loyalty/vouchers/records/voucher_use";
import {
  type CatalogueWish,
  catalogueQuery,
  type OwnedVoucherWish,
  ownedVoucherQuery,
} from "#/loyalty/vouchers/rules/voucher_queries";
import { readTakenOrder } from "./refusals";
import { claimsStanding, ordersStanding, usesStanding } from "./vouchers_standing";

const VOUCHERS = `${settings.hosts.gateway}/api/rest/zqvoucher/client/v2`;
const TABS = `${VOUCHERS}/catalogue/mobile-app/ui/tabs`;
const ITEMS = `${VOUCHERS}/catalogue/items`;
const ORDERS = `${VOUCHERS}/catalogue/orders`;
const CAMPAIGNS = `${VOUCHERS}/campaigns`;
const CAMPAIGN_ITEMS = `${VOUCHERS}/campaigns/{0}/catalogue/items`;
const COUNTRIES = `${VOUCHERS}/countries`;
const ITEM = `${VOUCHERS}/catalogue/items/{0}`;
const ACTIVE = `${VOUCHERS}/vouchers/active`;
const ACTIVE_VOUCHER = `${VOUCHERS}/vouchers/active/{0}`;
const PAST = `${VOUCHERS}/vouchers/past`;
const PAST_VOUCHER = `${VOUCHERS}/vouchers/past/{0}`;
const USE = `${VOUCHERS}/vouchers/use`;

export async function getCategoryTabs(signal?: AbortSignal): Promise<VoucherCategoryTabsResponse> {
  const answer = await createServiceClient("member").call(TABS, {
    decoder: VoucherCategoryTabsResponse,
    signal,
  });
  return answer.body;
}

/** The campaigns of one market, by its code. */
export async function getCampaigns(market: string, signal?: AbortSignal): Promise<VoucherCampaignsResponse> {
  const answer = await createServiceClient("member").call(CAMPAIGNS, {
    query: { tags: market.toUpperCase() || undefined },
    decoder: VoucherCampaignsResponse,
    signal,
  });
  return answer.body;
}

export async function getCampaignCatalogueItems(
  campaignId: number,
  sort: string,
  signal?: AbortSignal,
): Promise<VoucherCatalogueItemsResponse> {
  const answer = await createServiceClient("member").call(fillPath(CAMPAIGN_ITEMS, String(campaignId)), {
    query: { sort: sort || undefined },
    decoder: VoucherCatalogueItemsResponse,
    signal,
  });
  return answer.body;
}

export async function getCatalogueItems(
  wish: CatalogueWish,
  signal?: AbortSignal,
): Promise<VoucherCatalogueItemsResponse> {
  const answer = await createServiceClient("member").call(ITEMS, {
    query: catalogueQuery(wish),
    decoder: VoucherCatalogueItemsResponse,
    signal,
  });
  return answer.body;
}

/** What was given to the member and is still to be claimed. For whoever `hasSome`, an answer without any list is no news. */
export async function getGifts(
  wish: Pick<CatalogueWish, "tier" | "market">,
  { hasSome, signal }: { readonly hasSome: boolean; readonly signal?: AbortSignal },
): Promise<VoucherCatalogueItemsResponse> {
  const answer = await createServiceClient("member").call(ITEMS, {
    query: catalogueQuery({ ...wish, type: "ASSIGNED" }),
    decoder: hasSome ? VoucherCatalogueItemsResponse : FirstGiftsResponse,
    reads: claimsStanding,
    signal,
  });
  return answer.body;
}

export async function getCountries(signal?: AbortSignal): Promise<VoucherMarketListResponse> {
  const answer = await createServiceClient("member").call(COUNTRIES, {
    decoder: VoucherMarketListResponse,
    signal,
  });
  return answer.body;
}

/** The member's own vouchers that can still be used. */
export async function getActiveVouchers(
  wish: OwnedVoucherWish,
  signal?: AbortSignal,
): Promise<ActiveVoucherListPage> {
  const answer = await createServiceClient("member").call(ACTIVE, {
    query: ownedVoucherQuery(wish),
    headers: { "Device-Id": AppInfo.installationId },
    decoder: ActiveVoucherListPage,
    signal,
  });
  return answer.body;
}

/** Takes what was given to the member. Whoever has tapped must not depend on a page that stays open, so nothing ends this. */
export async function claimAssignedVouchers(
  request: VoucherCatalogueOrderRequest,
): Promise<VoucherClaimResult> {
  const answer = await createServiceClient("member").call(ORDERS, {
    method: "post",
    changes: claimsStanding,
    query: { type: "ASSIGNED" },
    body: request,
    decoder: VoucherClaimResult,
  });
  return answer.body;
}

export async function getCatalogueItemDetail(
  { id, tierTag }: { readonly id: string; readonly tierTag: string },
  signal?: AbortSignal,
): Promise<VoucherCatalogueItemDetailResponse> {
  const answer = await createServiceClient("member").call(fillPath(ITEM, id), {
    query: { tags: tierTag || undefined },
    decoder: VoucherCatalogueItemDetailResponse,
    signal,
  });
  return answer.body;
}

export async function getActiveVoucherDetail(
  { id, registryId }: { readonly id: number; readonly registryId: number },
  signal?: AbortSignal,
): Promise<OwnedVoucherDetailResponse> {
  const answer = await createServiceClient("member").call(fillPath(ACTIVE_VOUCHER, String(id)), {
    query: { registryId },
    decoder: OwnedVoucherDetailResponse,
    signal,
  });
  return answer.body;
}

/** The member's own vouchers that were used or have expired. */
export async function getPastVouchers(
  { page, search }: { readonly page: number; readonly search?: string | undefined },
  signal?: AbortSignal,
): Promise<MyVoucherListPage> {
  const answer = await createServiceClient("member").call(PAST, {
    query: { page, search },
    headers: { "Device-Id": AppInfo.installationId },
    decoder: MyVoucherListPage,
    reads: page === 1 && !search ? usesStanding : undefined,
    signal,
  });
  return answer.body;
}

interface PastVoucherWish {
  readonly id: number;
  readonly registryId?: number | undefined;
  readonly status?: string | undefined;
}

export async function getPastVoucherDetail(
  { id, registryId, status }: PastVoucherWish,
  signal?: AbortSignal,
): Promise<VoucherUseResponse> {
  const answer = await createServiceClient("member").call(fillPath(PAST_VOUCHER, String(id)), {
    query: { registryId, status },
    decoder: VoucherUseResponse,
    signal,
  });
  return answer.body;
}

/** Uses vouchers. Nothing ends this call: a voucher is used once, whoever looks on. */
export async function sendVoucherUse(request: VoucherUseRequest): Promise<VoucherUseResponse> {
  const answer = await createServiceClient("member").call(USE, {
    method: "post",
    changes: usesStanding,
    body: request,
    decoder: VoucherUseResponse,
  });
  return answer.body;
}

/** Spends the member's points. Nothing ends this call either. */
export async function createCatalogueOrder(request: VoucherCatalogueOrderRequest): Promise<void> {
  await createServiceClient("member").call(ORDERS, {
    method: "post",
    changes: ordersStanding,
    body: request,
    decoder: readTakenOrder,
  });
}
