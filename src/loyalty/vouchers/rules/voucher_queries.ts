import type { Query } from "#/core/addresses";

const HOT_DEALS = "HOT_DEALS";

/** Whether a tag is that of hot deals. The tabs write it in two ways, the lists know one. */
const isHotDeals = (tag: string | undefined): boolean => tag === HOT_DEALS || tag === "HOTDEALS";

const tiers: Readonly<Record<string, string>> = { PLAT: "PLATINUM", SILV: "SILVER" };

export interface CatalogueWish {
  readonly page?: number;
  readonly limit?: number;
  readonly search?: string | undefined;
  readonly sort?: string | undefined;
  readonly categories?: string | undefined;
  /** The kind of vouchers: "ASSIGNED" for what was given to the member, "BUNDLE" for bundles. */
  readonly type?: string | undefined;
  /** The tag of the tab. */
  readonly tag?: string | undefined;
  readonly tier?: string | undefined;
  readonly market?: string | undefined;
}

export function catalogueQuery(wish: CatalogueWish): Query {
  const tier = wish.tier?.toUpperCase() ?? "";
  const tags = [isHotDeals(wish.tag) ? HOT_DEALS : wish.tag, tiers[tier] ?? tier, wish.market];
  return {
    categories: wish.categories || undefined,
    // Bundles have no tags.
    tags: wish.type === "BUNDLE" ? undefined : tags.filter(Boolean).join(",") || undefined,
    sort: wish.sort || undefined,
    search: wish.search || undefined,
    limit: wish.limit,
    page: wish.page,
    type: wish.type || undefined,
  };
}

export interface OwnedVoucherWish {
  readonly limit: number;
  readonly page?: number;
  readonly search?: string | undefined;
  readonly category?: string | undefined;
  /** The tag of the tab. */
  readonly type?: string | undefined;
}

export function ownedVoucherQuery({ limit, page, search, category, type }: OwnedVoucherWish): Query {
  const wantsHotDeals = category === "" && isHotDeals(type);
  return {
    category: category || undefined,
    hotDeals: wantsHotDeals ? "true" : undefined,
    search,
    limit,
    page,
  };
}
