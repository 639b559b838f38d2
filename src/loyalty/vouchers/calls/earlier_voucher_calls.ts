import { fillPath } from "#/core/addresses";
import { AppInfo } from "#/core/app_info";
import { createServiceClient } from "#/core/http/api_services";
import { settings } from "#/core/settings";
import {
  ActiveVoucherListEnvelope,
  type AddVoucherRequest,
  EarlierOutcome,
  type MyVoucherV1Item,
  PastVoucherListEnvelope,
  VoucherCatalogueDetailV1Response,
  VoucherCatalogueItemsV1Response,
} from "#/loyalty/vouchers/records/earlier_vouchers";
import {
  VoucherCategoryTabsResponse,
  type VoucherTabFilter,
} from "#/loyalty/vouchers/records/voucher_catalogue";
import type { VoucherOrderPrice } from "#/loyalty/vouchers/records/voucher_orders";
import { readRedeemed, readTakenOrder, unlessRefused } from "./refusals";
import { additionsStanding, ordersStanding, usesStanding } from "./vouchers_standing";

const VOUCHERS = `${settings.hosts.gateway}/api/rest/zqvoucher/client`;
const TABS = `${VOUCHERS}/catalogue/mobile-app/ui/tabs`;
const ITEMS = `${VOUCHERS}/catalogue/items`;
const ITEM = `${VOUCHERS}/catalogue/items/{0}`;
const ORDERS = `${VOUCHERS}/catalogue/orders`;
const OWNED = `${VOUCHERS}/vouchers`;
const ACTIVE = `${VOUCHERS}/vouchers/active`;
const PAST = `${VOUCHERS}/vouchers/past`;
const REDEMPTION = `${VOUCHERS}/vouchers/{0}/redemption`;

const deviceHeaders = () => ({ "Device-Id": AppInfo.installationId });

export async function getEarlierTabs(signal?: AbortSignal): Promise<VoucherCategoryTabsResponse> {
  const answer = await createServiceClient("member").call(TABS, {
    decoder: VoucherCategoryTabsResponse,
    signal,
  });
  return answer.body;
}

interface EarlierListWish {
  readonly filter: VoucherTabFilter | undefined;
  readonly limit: number;
  readonly page?: number;
  readonly search?: string;
  readonly sort?: string;
}

export async function getEarlierItems(
  { filter, limit, page, search, sort }: EarlierListWish,
  signal?: AbortSignal,
): Promise<VoucherCatalogueItemsV1Response> {
  const answer = await createServiceClient("member").call(ITEMS, {
    query: {
      category: filter?.category,
      tag: filter?.tag,
      sort: sort || undefined,
      search: search || undefined,
      limit,
      page,
    },
    decoder: VoucherCatalogueItemsV1Response,
    signal,
  });
  return answer.body;
}

export async function getEarlierItemDetail(
  sku: string,
  signal?: AbortSignal,
): Promise<VoucherCatalogueDetailV1Response> {
  const answer = await createServiceClient("member").call(fillPath(ITEM, sku), {
    decoder: VoucherCatalogueDetailV1Response,
    signal,
  });
  return answer.body;
}

interface EarlierOrderLine {
  readonly sku: string;
  readonly quantity: number;
  readonly price: VoucherOrderPrice;
}

/** Spends the member's points. Nothing ends this call. */
export async function createEarlierOrder(line: EarlierOrderLine): Promise<void> {
  await createServiceClient("member").call(ORDERS, {
    method: "post",
    changes: ordersStanding,
    body: { data: { orders: [line] } },
    decoder: readTakenOrder,
    // This service may say no more than the status of a success.
    emptyResult: undefined,
  });
}

/**
 * The member's own vouchers that can still be used. The list comes whole, whatever there is. This service knows hot deals by
 * one name only.
 */
export async function getEarlierActiveVouchers(
  filter: VoucherTabFilter | undefined,
  signal?: AbortSignal,
): Promise<ActiveVoucherListEnvelope> {
  const isHotDeals = filter?.category === "" && filter.tag === "HOTDEALS";
  const answer = await createServiceClient("member").call(ACTIVE, {
    query: isHotDeals ? { hotDeal: "true" } : { category: filter?.category },
    headers: deviceHeaders(),
    decoder: unlessRefused(ActiveVoucherListEnvelope),
    reads: filter ? undefined : additionsStanding,
    signal,
  });
  return answer.body;
}

export async function getEarlierPastVouchers(signal?: AbortSignal): Promise<PastVoucherListEnvelope> {
  const answer = await createServiceClient("member").call(PAST, {
    headers: deviceHeaders(),
    decoder: unlessRefused(PastVoucherListEnvelope),
    reads: usesStanding,
    signal,
  });
  return answer.body;
}

/** Brings the voucher of a booking into the wallet. */
export async function addVoucher(request: AddVoucherRequest): Promise<EarlierOutcome> {
  const answer = await createServiceClient("member").call(OWNED, {
    method: "post",
    changes: additionsStanding,
    body: request,
    headers: deviceHeaders(),
    decoder: EarlierOutcome,
  });
  return answer.body;
}

/** Uses a voucher, once, and answers with what was got for it. Nothing ends this call. */
export async function redeemVoucher(
  voucherCode: string,
  merchantCode: number | undefined,
): Promise<MyVoucherV1Item> {
  const answer = await createServiceClient("member").call(fillPath(REDEMPTION, voucherCode), {
    method: "post",
    changes: usesStanding,
    // The service expects the word "null" where there is no code.
    body: { merchantCode: String(merchantCode ?? null) },
    headers: deviceHeaders(),
    decoder: readRedeemed,
  });
  return answer.body;
}
