import { CODE128 } from "jsbarcode/bin/barcodes/CODE128/index.js";
import { generate } from "lean-qr";
import { toSvgSource } from "lean-qr/extras/svg";
import type {
  ActiveVoucherListEnvelope,
  AddVoucherRequest,
  EarlierOutcome,
  MyVoucherV1Item,
  PastVoucherListEnvelope,
  VoucherCatalogueDetailV1Response,
  VoucherCatalogueItemsV1Response,
  VoucherCatalogueItemV1,
  VoucherRedeemV1Result,
} from "../../src/loyalty/vouchers/records/earlier_vouchers";
import type { VoucherCategoryTabsResponse } from "../../src/loyalty/vouchers/records/voucher_catalogue";
import { siteOf } from "../booking/site_address";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { atOwnPort } from "../core/own_port";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { callingMember } from "../member/members";
import { bookings } from "../trips/bookings";
import { catalogue, tabsFor, type Voucher, voucherOf } from "./catalogue";
import { hand, redemptionsOf, sell } from "./selling";
import { isFoundBy, isOnShow, itemOf, pageOf, sorted } from "./shelves";
import { atTheTill, howToUse, terms } from "./voucher_terms";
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
        ...tabsFor(call)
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
      isFoundBy(search, voucher, call),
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
        termsAndConditions: inLanguageOf(call)(terms),
        endDate: daysFromNow(60),
        quantityLimit: voucher.limit,
        howToUse: inLanguageOf(call)(howToUse(atTheTill)),
        redemptions: redemptionsOf(call, voucher),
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
    const owned = voucherOf(voucher) ?? fail(500, "500", "No such voucher");
    return isOnShow(owned, call) && (hotDeal ? owned.isHotDeal : !category || owned.category === category);
  });
  return {
    errorCode: 0,
    totalCount: copies.length,
    dataObj: copies.map((copy) => ({ ...ownedItem(copy, call), howToRedeem: inLanguageOf(call)(atTheTill) })),
  };
});

service.gateway.get(`${BASE}/vouchers/past`, async (call): Promise<PastVoucherListEnvelope> => {
  const { id } = await callingMember(call);
  const copies = call.memory(pastVouchers).get(id) ?? [];
  return { errorCode: 0, totalCount: copies.length, dataObj: copies.map((copy) => redeemedItem(copy, call)) };
});

/** The booking that came with a voucher. */
const WITH_VOUCHER = "GU5E8T";
/** The booking that is refused without a reason, as it happens. */
const REFUSED_SILENTLY = "K4TR7M";
/** The bookings whose vouchers have been fetched. */
const fetched = slot(() => new Set<string>());

service.gateway.post(`${BASE}/vouchers`, async (call): Promise<EarlierOutcome> => {
  const { id } = await callingMember(call);
  const { pnr, lastName } = call.body<AddVoucherRequest>();
  const reference = pnr.toUpperCase();
  if (reference === REFUSED_SILENTLY) return { errorCode: 7 };
  const booking = call.memory(bookings).get(reference);
  const isOnIt = booking?.travellers.some((each) => each.lastName.toUpperCase() === lastName.toUpperCase());
  if (!isOnIt || reference !== WITH_VOUCHER)
    return { errorCode: 1, errorMessage: "No voucher belongs to this booking and name" };
  if (call.memory(fetched).has(reference))
    return { errorCode: 2, errorMessage: "The voucher of this booking has been added already" };
  call.memory(fetched).add(reference);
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
  if (codes.REFERENCE) return 5;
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
    termsAndCond: `<p>${inLanguageOf(call)(terms)}</p>`,
    // Not each outlet has a number.
    merchantCode: voucher.category === "leisure" ? undefined : 17,
  };
}

function redeemedItem(copy: PastCopy, call: Call): MyVoucherV1Item {
  const item = ownedItem(copy, call);
  const codes = atOwnPort(call, voucherOf(copy.voucher)?.codes ?? {});
  const code = codes.CARDNUMBER ?? codes.VOUCHERCODE ?? codes.BARCODE ?? item.voucherCode;
  const picture = `${siteOf(call)}/vouchers/codes/${encodeURIComponent(code)}`;
  return {
    ...item,
    voucherCode: code,
    voucherStatus: copy.status === "Used" ? "Redeemed" : "Expired",
    redeemedDate: copy.usedAt,
    pinCode: codes.PIN ?? "Not Applicable   ",
    referenceNumber: codes.REFERENCE,
    redemptionURL: codes.URL,
    qrCodeImage: `${picture}/qr.svg`,
    barCodeImage: `${picture}/bars.svg`,
  };
}

service.site.get("/vouchers/codes/:code/:kind", (call) => {
  const code = call.param("code");
  const picture = call.param("kind") === "qr.svg" ? toSvgSource(generate(code)) : barsOf(code);
  return new Response(picture, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });
});

function barsOf(code: string): string {
  const { data } = new CODE128(code, {}).encode();
  const bars = [...data.matchAll(/1+/g)].map(
    ({ index, 0: bar }) => `M${index} 0h${bar.length}v1h-${bar.length}z`,
  );
  // Scanners find the bars by the margin on both sides.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-10 0 ${data.length + 20} 1" width="280" height="65"
    preserveAspectRatio="none" shape-rendering="crispEdges"><path d="${bars.join("")}"/></svg>`;
}
