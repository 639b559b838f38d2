import { generate } from "lean-qr";
import { toSvgSource } from "lean-qr/extras/svg";
import type {
  ActiveVoucherListEnvelope,
  AddVoucherRequest,
  AddVoucherResult,
  MyVoucherV1Item,
  PastVoucherListEnvelope,
  VoucherCatalogueDetailV1Response,
  VoucherCatalogueItemsV1Response,
  VoucherCatalogueItemV1,
  VoucherRedeemV1Result,
} from "../../src/loyalty/vouchers/records/earlier_vouchers";
import type { VoucherCategoryTabsResponse } from "../../src/loyalty/vouchers/records/voucher_catalogue";
import { siteOf } from "../booking/site_address";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { callingMember } from "../member/members";
import { catalogue, tabs, type Voucher, voucherOf } from "./catalogue";
import { hand, sell } from "./selling";
import { itemOf, pageOf, sorted } from "./shelves";
import { daysFromNow, type OwnedCopy, type PastCopy, pastVouchers, wallets } from "./wallets";

/** The first version of the service, for the older shop. It has the same vouchers and wallets as the second one. */
export const service = new Service();

const BASE = "/api/rest/zqvoucher/client";

service.gateway.get(
  `${BASE}/catalogue/mobile-app/ui/tabs`,
  (call): VoucherCategoryTabsResponse => ({
    data: {
      tabs: [
        { title: inLanguageOf(call)(["All", "Tous"]), icon: "bag", filter: { category: "", tag: "" } },
        // This service knows no bundles.
        ...tabs
          .filter(({ icon }) => icon !== "parcel")
          .map(({ title, icon, filter }) => ({ title: inLanguageOf(call)(title), icon, filter })),
      ].map(({ title, icon, filter }, place) => ({
        index: place + 1,
        title,
        filter,
        mobileIconURL: `${siteOf(call)}/vouchers/icons/${icon}.svg`,
      })),
    },
  }),
);

service.gateway.get(`${BASE}/catalogue/items`, (call): VoucherCatalogueItemsV1Response => {
  const { category, tag, search = "" } = call.query as Record<string, string | undefined>;
  const found = catalogue.filter(
    (voucher) =>
      !voucher.isBundle &&
      !voucher.tiers &&
      (!category || voucher.category === category) &&
      (tag !== "HOTDEALS" || voucher.isHotDeal) &&
      inLanguageOf(call)(voucher.name).toLowerCase().includes(search.toLowerCase()),
  );
  const { items, pagination } = pageOf(sorted(found, call), call);
  return { data: { catalogueItems: items.map((voucher) => earlierItem(voucher, call)), pagination } };
});

service.gateway.get(`${BASE}/catalogue/items/:sku`, (call): VoucherCatalogueDetailV1Response => {
  const voucher = voucherOf(call.param("sku")) ?? fail(404, "404", "There is no such voucher");
  return {
    data: {
      catalogueItem: {
        ...earlierItem(voucher, call),
        termsAndConditions: "One voucher for each visit.",
        endDate: daysFromNow(60),
        quantityLimit: voucher.limit,
        howToUse: "<ol><li>Order it with your points.</li><li>Show its code at the till.</li></ol>",
        redemptions: { count: 42, limit: 100 },
      },
    },
  };
});

service.gateway.post(`${BASE}/catalogue/orders`, async (call) => {
  const member = await callingMember(call);
  const { data } = call.body<{
    data: { orders: { sku: string; quantity: number; price: { value: number } }[] };
  }>();
  const { sku: id, ...line } = data.orders[0] ?? fail(409, "409001", "There is nothing to order");
  return sell(call, member, { id, ...line });
});

service.gateway.get(`${BASE}/vouchers/active`, async (call): Promise<ActiveVoucherListEnvelope> => {
  const { id } = await callingMember(call);
  const { category, hotDeal } = call.query as Record<string, string | undefined>;
  const copies = (call.memory(wallets).get(id) ?? []).filter(({ voucher }) => {
    const { category: own, isHotDeal } = voucherOf(voucher) ?? fail(500, "500", "No such voucher");
    return hotDeal ? isHotDeal : !category || own === category;
  });
  return {
    errorCode: 0,
    totalCount: copies.length,
    dataObj: copies
      .slice(0, 40)
      .map((copy) => ({ ...ownedItem(copy, call), howToRedeem: "Show its code at the till." })),
  };
});

service.gateway.get(`${BASE}/vouchers/past`, async (call): Promise<PastVoucherListEnvelope> => {
  const { id } = await callingMember(call);
  const copies = call.memory(pastVouchers).get(id) ?? [];
  return { errorCode: 0, totalCount: copies.length, dataObj: copies.map((copy) => redeemedItem(copy, call)) };
});

/** Bookings that came with a voucher, and those that have fetched it, by members. */
const withVoucher: Readonly<Record<string, string>> = { GU5E8T: "MARLOW" };
const NO_ANSWER = "K4TR7M";

service.gateway.post(`${BASE}/vouchers`, async (call): Promise<AddVoucherResult> => {
  const { id } = await callingMember(call);
  const { pnr, lastName } = call.body<AddVoucherRequest>();
  const reference = pnr.toUpperCase();
  // Some refusals don't say why.
  if (reference === NO_ANSWER) return { errorCode: 7 };
  if (withVoucher[reference] !== lastName.toUpperCase())
    return { errorCode: 1, errorMessage: "No voucher belongs to this booking and name" };
  const owned = [...(call.memory(wallets).get(id) ?? []), ...(call.memory(pastVouchers).get(id) ?? [])];
  if (owned.some(({ voucher }) => voucher === "BOAT-1"))
    return { errorCode: 2, errorMessage: "The voucher of this booking has been added already" };
  hand(call, id, { id: "BOAT-1", quantity: 1 });
  return { errorCode: 0 };
});

service.gateway.post(
  `${BASE}/vouchers/:code/redemption`,
  async (call): Promise<VoucherRedeemV1Result | Response> => {
    const { id } = await callingMember(call);
    const owned = call.memory(wallets).get(id) ?? [];
    const copy =
      owned.find((each) => codeOf(each) === call.param("code")) ?? fail(409, "9", "It was used already");
    const { use } = voucherOf(copy.voucher) ?? {};
    if (use?.refusal) return { errorCode: 9, errorMessage: use.refusal };
    call.memory(wallets).set(
      id,
      owned.filter((each) => each !== copy),
    );
    const used: PastCopy = { ...copy, status: "Used", usedAt: daysFromNow(0) };
    const past = call.memory(pastVouchers);
    past.set(id, [used, ...(past.get(id) ?? [])]);
    return use?.isSilent ? call.connection.breakOff() : { errorCode: 0, dataObj: redeemedItem(used, call) };
  },
);

function earlierItem(voucher: Voucher, call: Call): VoucherCatalogueItemV1 {
  const { name, description, thumbnailImage, price, id } = itemOf(voucher, call);
  return {
    sku: id,
    category: voucher.category,
    title: name,
    description,
    thumbnailImageURL: thumbnailImage,
    bannerImagesURL: thumbnailImage ? [thumbnailImage] : [],
    price,
  };
}

const codeOf = ({ registryId, voucher }: OwnedCopy): string => `ZQ${registryId}-${voucher}`;

/** How the older service tells what kind of code a voucher has. */
function typeOf({ codes = { VOUCHERCODE: "" } }: Voucher): number | undefined {
  if (codes.CARDNUMBER) return 6;
  if (codes.URL) return 4;
  return "VOUCHERCODE" in codes ? 1 : undefined;
}

function ownedItem(copy: OwnedCopy, call: Call) {
  const voucher = voucherOf(copy.voucher) ?? fail(500, "500", "No such voucher");
  const { name, description, thumbnailImage } = itemOf(voucher, call);
  return {
    type: typeOf(voucher),
    programName: name,
    description,
    category: voucher.category,
    voucherCode: codeOf(copy),
    expiryDate: copy.expires,
    thumbnailImage,
    voucherIcon: thumbnailImage,
    termsAndCond: "<p>One voucher for each visit.</p>",
    // Not each outlet has a number.
    merchantCode: voucher.category === "leisure" ? undefined : 17,
  };
}

function redeemedItem(copy: PastCopy, call: Call): MyVoucherV1Item {
  const item = ownedItem(copy, call);
  const { codes = {} } = voucherOf(copy.voucher) ?? {};
  return {
    ...item,
    voucherStatus: copy.status === "Used" ? "Redeemed" : "Expired",
    redeemedDate: copy.usedAt,
    pinCode: codes.PIN ?? "Not Applicable   ",
    redemptionURL: codes.URL,
    qrCodeImage: `${siteOf(call)}/vouchers/codes/${item.voucherCode}.svg`,
  };
}

service.site.get("/vouchers/codes/:name", (call) => {
  const code = toSvgSource(generate(call.param("name").replace(/\.svg$/, "")));
  return new Response(code, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });
});
