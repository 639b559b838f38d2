import { plainText } from "#/design/forms/lists/letter_groups";
import type {
  VoucherCatalogueItem,
  VoucherPagination,
} from "../../src/loyalty/vouchers/records/voucher_catalogue";
import { siteOf } from "../booking/site_address";
import type { Call } from "../core/call";
import { pictureFile } from "../design/drawings";
import { inLanguageOf } from "../home/local_content";
import type { Voucher } from "./catalogue";
import { voucherSwitches } from "./vouchers_switches";

export const price = (points: number, call: Call) => ({
  value: String(points),
  currency: "PTS",
  currencyDisplay: "pts",
  fullDisplay: `${points.toLocaleString(call.language)} pts`,
  currencyPrepend: false,
});

export function itemOf(voucher: Voucher, call: Call): VoucherCatalogueItem {
  const say = inLanguageOf(call);
  const { text, points, pointsBefore, picture, tiers = [], markets: where = [] } = voucher;
  return {
    id: voucher.id,
    name: say(voucher.name),
    description: text && say(text),
    price: points === undefined ? undefined : price(points, call),
    oriPrice: pointsBefore === undefined ? undefined : price(pointsBefore, call),
    thumbnailImage: picture && `${siteOf(call)}/pictures/${pictureFile(picture)}`,
    quantityLimit: voucher.limit,
    tags: [...(voucher.isHotDeal ? ["HOT_DEALS"] : []), ...tiers, ...where],
    categories: [voucher.category],
  };
}

/** Whether people see a voucher, on sale or in their wallet. Those that fail come with a switch. */
export const isOnShow = ({ category }: Voucher, call: Call): boolean =>
  category !== "testers" || call.memory(voucherSwitches).failingVouchers;

/**
 * Whether a voucher belongs on the list that the app asks for. Tags of tiers and markets only leave out what isn't for these. A search
 * without a tab is for the whole shop: bundles and all markets.
 */
export function isWanted(voucher: Voucher, call: Call): boolean {
  const { categories, tags = "", search = "", type } = call.query as Record<string, string | undefined>;
  const wanted = tags.split(",");
  const { tiers, markets: where, isBundle = false } = voucher;
  if (!isOnShow(voucher, call) || !isFoundBy(search, voucher, call)) return false;
  if (type === "BUNDLE") return isBundle;
  if (tiers && !tiers.some((tier) => wanted.includes(tier))) return false;
  const isHotDeals = wanted.includes("HOT_DEALS");
  if (search && !categories && !isHotDeals) return true;
  return (
    !isBundle &&
    (!categories || voucher.category === categories) &&
    (!isHotDeals || Boolean(voucher.isHotDeal)) &&
    (!where || where.some((market) => wanted.includes(market)))
  );
}

/** Whether a search finds a voucher by what people read on its card. They may leave accents out. */
export function isFoundBy(search: string, { name, text }: Voucher, call: Call): boolean {
  const say = inLanguageOf(call);
  const shown = [say(name), text ? say(text) : ""];
  return shown.some((words) => plainText(words).includes(plainText(search).trim()));
}

/** The catalogue has the most popular first, and the newest last. Each version of the service has its word for the price. */
export function sorted(vouchers: readonly Voucher[], call: Call): readonly Voucher[] {
  if (call.query.sort === "points" || call.query.sort === "price")
    return [...vouchers].sort((one, other) => (one.points ?? 0) - (other.points ?? 0));
  return call.query.sort === "-created_at" ? [...vouchers].reverse() : vouchers;
}

export function pageOf<Item>(
  all: readonly Item[],
  call: Call,
): { items: Item[]; pagination: VoucherPagination } {
  const { limit = "10", page = "1" } = call.query as Record<string, string | undefined>;
  const [size, number] = [Number(limit), Number(page)];
  const offset = (number - 1) * size;
  return {
    items: all.slice(offset, offset + size),
    pagination: {
      limit: size,
      offset,
      count: all.length,
      totalPages: Math.max(1, Math.ceil(all.length / size)),
      pageNumber: number,
    },
  };
}
