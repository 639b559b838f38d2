import type {
  ActiveVoucherDetail,
  ActiveVoucherListPage,
  MyVoucherListPage,
  OwnedVoucherDetailResponse,
} from "../../src/loyalty/vouchers/records/owned_vouchers";
import type {
  VoucherCampaignsResponse,
  VoucherCatalogueItem,
  VoucherCatalogueItemsResponse,
  VoucherCategoryTabsResponse,
  VoucherMarketListResponse,
} from "../../src/loyalty/vouchers/records/voucher_catalogue";
import type {
  VoucherCatalogueOrderRequest,
  VoucherClaimResult,
  VoucherOrderLine,
} from "../../src/loyalty/vouchers/records/voucher_orders";
import type { VoucherCatalogueItemDetailResponse } from "../../src/loyalty/vouchers/records/voucher_programme";
import type { VoucherUseRequest, VoucherUseResponse } from "../../src/loyalty/vouchers/records/voucher_use";
import { siteOf } from "../booking/site_address";
import { countryNames } from "../config/countries";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { atOwnPort } from "../core/own_port";
import { Service } from "../core/service";
import { inLanguageOf, type Text } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { callingMember } from "../member/members";
import { siteAt } from "../web/hosted_page";
import { campaigns, catalogue, markets, tabsFor, type Voucher, voucherOf } from "./catalogue";
import { hand, redemptionsOf, sell } from "./selling";
import { isFoundBy, isOnShow, isWanted, itemOf, pageOf, price, sorted } from "./shelves";
import { atTheCounter, atTheTill, change, howToUse, terms } from "./voucher_terms";
import { codesOf, daysFromNow, gifts, type OwnedCopy, type PastCopy, pastVouchers, wallets } from "./wallets";

const BASE = "/api/rest/zqvoucher/client/v2";

export const service = new Service();

service.gateway.get(
  `${BASE}/catalogue/mobile-app/ui/tabs`,
  (call): VoucherCategoryTabsResponse => ({
    data: {
      tabs: tabsFor(call).map(({ title, icon, filter }, place) => ({
        index: place + 1,
        title: inLanguageOf(call)(title),
        filter,
        mobileIconURL: `${siteOf(call)}/vouchers/icons/${icon}.svg`,
      })),
    },
  }),
);

service.gateway.get(
  `${BASE}/countries`,
  (call): VoucherMarketListResponse => ({
    countries: markets.map(({ code, country }) => ({
      code,
      name: countryNames(call.language)(country),
      image: `${siteOf(call)}/public/icons/img_${code.toLowerCase()}.png`,
    })),
  }),
);

service.gateway.get(`${BASE}/campaigns`, (call): VoucherCampaignsResponse => {
  const say = inLanguageOf(call);
  const here = campaigns.filter(({ market }) => !market || market === call.query.tags);
  return {
    data: {
      campaigns: here.map(({ id, name }) => ({
        id,
        name: say(name),
        bannerImage: `${siteOf(call)}/vouchers/campaigns/${id}.webp`,
      })),
    },
  };
});

service.gateway.get(`${BASE}/campaigns/:id/catalogue/items`, (call): VoucherCatalogueItemsResponse => {
  const found = catalogue.filter(({ campaign }) => campaign === Number(call.param("id")));
  return { data: { catalogueItems: sorted(found, call).map((voucher) => itemOf(voucher, call)) } };
});

service.gateway.get(`${BASE}/catalogue/items`, async (call): Promise<VoucherCatalogueItemsResponse> => {
  const { type = "" } = call.query as Record<string, string | undefined>;
  if (type === "ASSIGNED") return { data: { catalogueItems: await assignedItems(call) } };
  const found = sorted(
    catalogue.filter((voucher) => isWanted(voucher, call)),
    call,
  );
  const { items, pagination } = pageOf(found, call);
  return { data: { catalogueItems: items.map((voucher) => itemOf(voucher, call)), pagination } };
});

service.gateway.get(`${BASE}/catalogue/items/:id`, (call): VoucherCatalogueItemDetailResponse => {
  const voucher = voucherOf(call.param("id")) ?? fail(404, "404", "There is no such voucher");
  const { tags, categories, thumbnailImage, ...item } = itemOf(voucher, call);
  const say = inLanguageOf(call);
  return {
    data: {
      catalogueItem: {
        ...item,
        image: thumbnailImage,
        redemptions: redemptionsOf(call, voucher),
        expiryDate: daysFromNow(60),
        findOutMore: siteAt(call, WEB_HOST, "/vouchers/faq-en.html"),
        howToUse: say(howToUse(useOf(voucher))),
        termsAndConditions: `${say(terms)}\n${say(change)}`,
        variants: voucher.options?.map((option) => ({
          id: option.id,
          name: say(option.name),
          description: option.text ? say(option.text) : item.description,
          price: price(option.points, call),
          redemptions: { count: option.redeemed, limit: option.limit },
          expiryDate: daysFromNow(30),
        })),
      },
    },
  };
});

service.gateway.post(`${BASE}/catalogue/orders`, async (call) => {
  const member = await callingMember(call);
  const [order] = call.body<VoucherCatalogueOrderRequest>().data?.orders ?? [];
  if (!order) fail(409, "409001", "There is nothing to order");
  return call.query.type === "ASSIGNED" ? claim(call, member.id, order) : sell(call, member, order);
});

function claim(call: Call, member: string, order: VoucherOrderLine): VoucherClaimResult {
  const given = call.memory(gifts).get(member) ?? [];
  const place = given.findIndex(({ voucher }) => voucher === order.id);
  const gift = given[place] ?? fail(409, "409002", "This voucher has been claimed already");
  if (order.quantity !== (gift.quantity ?? 1)) fail(409, "409003", "Not so many can be claimed");
  given.splice(place, 1);
  const copies = hand(call, member, order);
  const { voucherType, isQRValidation = false } = voucherOf(order.id) ?? fail(404, "404", "No such voucher");
  const registryIds = gift.isSilent ? undefined : copies.map(({ registryId }) => registryId);
  return { data: { registryIds, isQRValidation, voucherType, orders: [order] } };
}

service.gateway.get(`${BASE}/vouchers/active`, async (call): Promise<ActiveVoucherListPage> => {
  const { id } = await callingMember(call);
  const copies = call.memory(wallets).get(id) ?? [];
  const stacks = [...new Set(copies.map(({ voucher }) => voucher))].map((voucher) =>
    ownedVoucher(
      voucher,
      copies.filter((copy) => copy.voucher === voucher),
      call,
    ),
  );
  const { search = "", category, hotDeals } = call.query as Record<string, string | undefined>;
  const found = stacks.filter(({ sku = "" }) => {
    const voucher = voucherOf(sku);
    return (
      voucher &&
      isOnShow(voucher, call) &&
      isFoundBy(search, voucher, call) &&
      (!category || voucher.category === category) &&
      (!hotDeals || voucher.isHotDeal)
    );
  });
  const { items, pagination } = pageOf(found, call);
  return { data: { vouchers: items, pagination } };
});

service.gateway.get(`${BASE}/vouchers/active/:id`, async (call): Promise<OwnedVoucherDetailResponse> => {
  const { id } = await callingMember(call);
  const registryId = Number(call.query.registryId);
  const copy = call
    .memory(wallets)
    .get(id)
    ?.find((each) => each.registryId === registryId);
  const { voucher } = copy ?? fail(404, "404", "This voucher isn't in the wallet");
  const { name, description, images, type } = ownedVoucher(voucher, copy ? [copy] : [], call);
  const textFields = [
    { name: "TERMS_CONDITION", value: `<p>${inLanguageOf(call)(terms)}</p>` },
    { name: "HOW_TO_REDEEM", value: inLanguageOf(call)(useOf(voucherOf(voucher))) },
  ];
  return {
    data: { voucher: { name, description, images, type, registryId, textFields, expiryDate: copy?.expires } },
  };
});

service.gateway.post(`${BASE}/vouchers/use`, async (call) => {
  const { id } = await callingMember(call);
  const { registryId: wanted, location } = call.body<VoucherUseRequest>();
  const owned = call.memory(wallets).get(id) ?? [];
  const copies = wanted.map(
    (each) =>
      owned.find(({ registryId }) => registryId === each) ?? fail(409, "409010", "It was used already"),
  );
  const [first] = copies;
  const voucher = voucherOf(first?.voucher ?? "") ?? fail(409, "409011", "There is nothing to use");
  if (voucher.use?.refusal) fail(409, "409012", voucher.use.refusal);
  if (location && !voucher.places?.includes(location)) fail(409, "409013", "It isn't taken here");
  call.memory(wallets).set(
    id,
    owned.filter((copy) => !copies.includes(copy)),
  );
  const used = { status: "Used" as const, usedAt: daysFromNow(0), location };
  const past = call.memory(pastVouchers);
  past.set(id, [...copies.map((copy) => ({ ...copy, ...used })), ...(past.get(id) ?? [])]);
  return voucher.use?.isSilent ? call.connection.breakOff() : usedVoucher(call, past.get(id) ?? [], wanted);
});

service.gateway.get(`${BASE}/vouchers/past`, async (call): Promise<MyVoucherListPage> => {
  const { id } = await callingMember(call);
  const { search = "" } = call.query as Record<string, string | undefined>;
  const found = (call.memory(pastVouchers).get(id) ?? [])
    .filter(({ voucher: sku }) => {
      const voucher = voucherOf(sku);
      return voucher && isFoundBy(search, voucher, call);
    })
    .map((copy) => ({ copy, ...ownedVoucher(copy.voucher, [copy], call) }));
  const { items, pagination } = pageOf(found, call);
  return {
    data: {
      vouchers: items.map(({ copy, id, name, description, images, type }) => ({
        id,
        registryId: copy.registryId,
        name,
        description,
        images,
        status: copy.status,
        expiryDate: copy.expires,
        usedDate: copy.usedAt,
        voucherType: type,
      })),
      pagination,
    },
  };
});

service.gateway.get(`${BASE}/vouchers/past/:id`, async (call) => {
  const { id } = await callingMember(call);
  const past = call.memory(pastVouchers).get(id) ?? [];
  return usedVoucher(call, past, [Number(call.query.registryId)]);
});

/** Copies with their codes, as they are shown at the till. */
function usedVoucher(call: Call, past: readonly PastCopy[], ids: readonly number[]): VoucherUseResponse {
  const copies = past.filter(({ registryId }) => ids.includes(registryId));
  const [first] = copies;
  if (!first) fail(404, "404", "This voucher isn't among the past ones");
  const voucher = voucherOf(first.voucher) ?? fail(404, "404", "No such voucher");
  const { name, description, images, type } = ownedVoucher(first.voucher, copies, call);
  return {
    data: {
      vouchers: [
        {
          name,
          description,
          usedDate: first.usedAt,
          categories: [voucher.category],
          type,
          location: first.location,
          textFields: [{ name: "TERMS_CONDITION", value: `<p>${inLanguageOf(call)(terms)}</p>` }],
          images: images.map(({ imageLocation, imageType }) => ({ imageID: 1, imageLocation, imageType })),
          redemptions: copies.map((copy) => ({
            registryId: copy.registryId,
            expiryDate: copy.expires,
            usedDate: copy.usedAt,
            codes: Object.entries(atOwnPort(call, codesOf(copy))).map(([title, value]) => ({ title, value })),
          })),
        },
      ],
    },
  };
}

const icons: Readonly<Record<string, string>> = {
  flame: "M12 3c1 4 5 5 5 10a5 5 0 0 1-10 0c0-2 1-3 2-4 0 2 1 3 2 3 1-3 0-6 1-9z",
  cup: "M5 9h11v6a4 4 0 0 1-4 4H9a4 4 0 0 1-4-4zM16 10h2a2 2 0 0 1 0 5h-2M8 3v3M12 3v3",
  bag: "M5 8h14l-1 12H6zM9 8V6a3 3 0 0 1 6 0v2",
  parcel: "M4 8l8-4 8 4v8l-8 4-8-4zM4 8l8 4 8-4M12 12v8",
  tools: "M14 6a4 4 0 0 0 5 5l-9 9-4-4 9-9a4 4 0 0 1 4-5l-3 3z",
  note: "M9 18V5l9-2v13M9 18a2 2 0 1 1-4 0 2 2 0 0 1 4 0zM18 16a2 2 0 1 1-4 0 2 2 0 0 1 4 0z",
};

const drawing = (content: string) =>
  new Response(content, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });

service.site.get("/vouchers/icons/:name", (call) => {
  const path = icons[call.param("name").replace(".svg", "")] ?? fail(404, "404", "No such icon");
  return drawing(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="-6 -6 36 36" width="48" height="48"
    fill="none" stroke="#14694a" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round">
    <path d="M-6-6h36v36H-6z" fill="#e5f1ec" stroke="none"/><path d="${path}"/></svg>`);
});

// The flags of markets. They are drawings with the names of pictures: browsers don't care for the name.
service.site.get("/public/icons/:name", (call) => {
  const code = /^img_(\w+)\.png$/.exec(call.param("name"))?.[1]?.toUpperCase();
  const { colours } = markets.find((market) => market.code === code) ?? fail(404, "404", "No such flag");
  const bands = colours.map((colour, place) => `<path d="M0 ${place * 8}h32v8H0z" fill="${colour}"/>`);
  return drawing(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 24" width="32" height="24">${bands.join("")}</svg>`,
  );
});

async function assignedItems(call: Call): Promise<VoucherCatalogueItem[]> {
  const { id } = await callingMember(call);
  return (call.memory(gifts).get(id) ?? []).flatMap(({ voucher, quantity }) => {
    const found = voucherOf(voucher);
    return found ? [{ ...itemOf(found, call), quantityLimit: quantity, count: quantity }] : [];
  });
}

/** The number by which the service knows what members own. */
const numberOf = (id: string): number =>
  [...id].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) % 1e9;

/** What people do with a voucher where it is taken. */
const useOf = (voucher?: Voucher): Text => (voucher?.isQRValidation ? atTheCounter : atTheTill);

function ownedVoucher(id: string, copies: readonly OwnedCopy[], call: Call): ActiveVoucherDetail {
  const voucher = voucherOf(id) ?? fail(500, "500", `There is no voucher "${id}"`);
  const { description, name, thumbnailImage } = itemOf(voucher, call);
  return {
    id: numberOf(id),
    name,
    description,
    sku: id,
    isQRValidation: voucher.isQRValidation ?? false,
    isStack: copies.length > 1,
    merchantId: 1,
    categories: [voucher.category],
    type: voucher.voucherType,
    status: "ACTIVE",
    registry: copies.map(({ registryId, expires, since }) => ({
      id: registryId,
      expiryDate: expires,
      redeemedDate: since,
    })),
    images: thumbnailImage ? [{ imageId: 1, imageLocation: thumbnailImage, imageType: "IMAGE_MOBILE" }] : [],
    locations: (voucher.places ?? []).map((code, place) => ({ id: place + 1, code, name: code })),
  };
}
