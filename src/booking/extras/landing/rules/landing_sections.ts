import type { ExtraServicePageConfig } from "#/booking/config/extra_service_page_config";
import { formatBookingAmount } from "#/booking/model/amounts";
import { removableLineIds } from "#/booking/model/bundled_lines";
import type {
  ExtraServiceCategoryConfig,
  ExtraServiceConfigData,
} from "#/booking/model/extra_service_config";
import type { BookingOrder, OrderDetailsResponse } from "#/booking/model/order";
import { categoryName, type ExtraCategory, orderExtras } from "#/booking/model/order_extras";
import { currencyDecimals, orderPrice } from "#/booking/model/order_facts";
import type { OrderService } from "#/booking/model/order_lines";
import { orderLineCode } from "#/booking/model/service_codes";
import { percentSaved } from "#/booking/model/service_prices";
import type { ServiceCatalogueResponse, ServicePrice } from "#/booking/model/services_catalogue";
import { buildFlightTabs, isOtherCarrierFlight } from "#/booking/seatmap/rules/seat_flights";
import { hasServicePage } from "#/booking/services/open_service_page";
import { sentText } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";
import { isLounge } from "#/travel/lists/lounges";
import {
  bundlePriceFor,
  isBaggageOffered,
  lowerPrice,
  lowestPrice,
  servicesByCode,
  type Way,
} from "./catalogue_prices";

/** The tile of a kind of extra, with what it costs and what people have of it already. */
export interface LandingTileCard {
  readonly title: string;
  readonly categoryCode: string;
  readonly description: string;
  // Amounts as people read them, empty without one.
  readonly originalPriceText: string;
  /** The price from which the extra is sold. Nothing when the airline doesn't tell it: that isn't free. */
  readonly priceText: string | undefined;
  readonly selectedAmountText: string;
  readonly imageUrl: string;
  readonly discountPercent: number;
  readonly selectedCount: number;
  readonly hasSelection: boolean;
  /** Whether people can give all of it back from here. */
  readonly isRemovable: boolean;
}

export interface LandingSection {
  readonly title: string;
  /** Whether the section has the recommended tiles, which have a look of their own. */
  readonly isHighlighted: boolean;
  readonly cards: readonly LandingTileCard[];
}

/** The extras on sale, and how they are shown. */
export interface LandingOffer {
  readonly catalogue: ServiceCatalogueResponse;
  readonly config: ExtraServiceConfigData;
  readonly pageConfig: ExtraServicePageConfig;
}

export interface LandingFacts extends LandingOffer {
  readonly order: OrderDetailsResponse;
}

const MEALS = ["MEAL", "MEAL_ORDER", "EYPOML"];
/** The bundles that are sold for a whole direction, by category. */
const BOUND_BUNDLES = new Map([
  ["VALUE_BUNDLE", "XBSS"],
  ["SUPER_SAVER_BUNDLE", "SBLO"],
]);
const BUNDLES_WITH_LOUNGE = ["PREMIUM_BUNDLE", "SUPER_SAVER_BUNDLE"];

/** The tiles of the page with their `tilePrices`, the recommended ones first; `most` leaves out those that come later. */
export function buildLandingSections(
  facts: LandingFacts,
  prices: TilePrices,
  most = Number.POSITIVE_INFINITY,
): LandingSection[] {
  const tiles = Object.entries(facts.config.categories ?? {})
    .filter(([code]) => prices.has(code) && leadsOn(code, facts.order))
    .sort(([, one], [, other]) => priorityOf(one) - priorityOf(other));
  const held = new Map(
    orderExtras(facts.order.data, facts.config).map((category) => [category.code, category]),
  );
  let room = most;
  return [true, false].flatMap((isHighlighted) => {
    const cards = tiles
      .filter(([, { featureInExtraHighlight }]) => featureInExtraHighlight === isHighlighted)
      .slice(0, room)
      .map(([code, config]) =>
        buildCard(config, prices.get(code), held.get(code) ?? { code, amount: 0, extras: [] }, facts),
      );
    room -= cards.length;
    const title = translate(
      isHighlighted ? "booking_extra_service_highlights" : "booking_extra_service_additional_services",
    );
    return cards.length ? [{ title, isHighlighted, cards }] : [];
  });
}

/** Whether people can choose something behind a tile. Seats are chosen on the airline's own flights only. */
const leadsOn = (category: string, order: OrderDetailsResponse): boolean =>
  category === "SEAT"
    ? buildFlightTabs(order).some((flight) => !isOtherCarrierFlight(flight))
    : hasServicePage(category);

const priorityOf = ({ displayPriority = Number.MAX_SAFE_INTEGER }: ExtraServiceCategoryConfig): number =>
  displayPriority;

/** The price from which each category is sold. One that isn't on sale has none. */
export type TilePrices = ReadonlyMap<string, ServicePrice>;

/** Prices as if all that is shown were on sale. */
export const pricesAhead = ({ config }: LandingOffer): TilePrices =>
  new Map(Object.keys(config.categories ?? {}).map((category) => [category, emptyPrice]));

/** Finds the prices of the tiles. That takes a while with a long catalogue, and no extra that people add changes them. */
export function tilePrices(offer: LandingOffer, ways: readonly Way[]): TilePrices {
  const { catalogue, config } = offer;
  const { services = [], seatFamilies } = catalogue.data;
  const onSale = servicesByCode(services);
  const prices = new Map<string, ServicePrice>();
  for (const [code, { category = "" }] of Object.entries(config.services ?? {})) {
    const price = lowestPrice(onSale.get(code) ?? []);
    if (price) prices.set(category, lowerPrice(prices.get(category), price));
  }
  prices.set("SEAT", { ...emptyPrice, ...seatFamilies?.lowestPrices });
  if (!mealQuota(offer)) for (const category of MEALS) prices.delete(category);
  if (!isBaggageOffered(onSale.get("C0AA") ?? [], ways)) prices.delete("BAGGAGE");
  for (const [category, code] of BOUND_BUNDLES) {
    const price = prices.has(category) && bundlePriceFor(onSale.get(code) ?? [], ways);
    if (price) prices.set(category, price);
    else prices.delete(category);
  }
  return prices;
}

const emptyPrice: ServicePrice = {
  base: undefined,
  currencyCode: undefined,
  total: undefined,
  totalTaxes: undefined,
  discount: undefined,
};

/** How many meals somebody can have on a flight. */
function mealQuota({ catalogue, pageConfig }: LandingOffer): number {
  const quotas = Object.values(catalogue.dictionaries?.serviceCatalogue ?? {}).map(
    ({ categoryGroups }) => categoryGroups?.MEALS?.combinedQuotaLimit ?? 0,
  );
  const groups = pageConfig.extraServices?.attributes?.categoryGroups?.attributes;
  return quotas.find((quota) => quota >= 1) ?? groups?.MEALS?.attributes?.combinedQuotaLimit ?? 0;
}

function buildCard(
  { localization, image }: ExtraServiceCategoryConfig,
  price: ServicePrice | undefined,
  { code: categoryCode, amount: paid, extras }: Omit<ExtraCategory, "config">,
  facts: LandingFacts,
): LandingTileCard {
  const { order, catalogue } = facts;
  // Baggage that came with a bundle isn't extra baggage.
  const counted = extras.filter(({ isBundled }) => categoryCode !== "BAGGAGE" || !isBundled);
  const count = counted.reduce((sum, extra) => sum + extra.count, 0);
  const amount = (value: number | undefined, currency = price?.currencyCode) =>
    value
      ? formatBookingAmount(value, currencyDecimals(currency, order.dictionaries, catalogue.dictionaries), {
          currency,
        })
      : "";
  return {
    title: categoryName(categoryCode, { localization }),
    description: sentText(localization?.description),
    categoryCode,
    originalPriceText: amount(price?.discount?.originalTotal),
    priceText: price?.total === undefined ? undefined : amount(price.total),
    selectedAmountText:
      amount(paid, orderPrice(order.data)?.currencyCode) || translate("booking_extra_service_free"),
    imageUrl: image?.mobile ?? "",
    discountPercent: percentSaved(price),
    selectedCount: count,
    hasSelection: count > 0,
    isRemovable:
      removableLineIds(order.data, extras).length > 0 &&
      !(extras.some(({ code }) => isLounge(code)) && hasBundleWithLounge(facts)),
  };
}

const hasBundleWithLounge = ({ order, config }: LandingFacts): boolean =>
  linesOfCategories(BUNDLES_WITH_LOUNGE, order.data, config).length > 0;

/** The codes under which the services of some categories are configured. */
const serviceCodesOf = (
  categories: readonly string[],
  { services = {} }: ExtraServiceConfigData,
): readonly string[] =>
  Object.entries(services).flatMap(([code, { category = "" }]) =>
    categories.includes(category) ? code : [],
  );

/** The lines of an order that belong to some categories. */
export function linesOfCategories(
  categories: readonly string[],
  order: Pick<BookingOrder, "services"> | undefined,
  config: ExtraServiceConfigData,
): OrderService[] {
  const codes = serviceCodesOf(categories, config);
  return (order?.services ?? []).filter((line) => codes.includes(orderLineCode(line)));
}
