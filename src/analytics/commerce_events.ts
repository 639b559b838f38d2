import type { JsonObject } from "#/core/records";
import { buildXdmWithIdentity } from "./edge/edge_events";
import { CHECK_IN_SITE_SECTION, currentMarket, experienceEvent, track } from "./experience_event";
import {
  type AnalyticsEventInfo,
  type AnalyticsFlightInfo,
  once,
  type XdmCommerce,
  type XdmOrder,
  type XdmProductListItem,
} from "./xdm_event";

interface GenericEvent extends AnalyticsEventInfo {
  readonly pageName: string;
  /** The caller's name for its kind of event, such as "userEvent". */
  readonly event: string;
  readonly siteSection?: string;
}

/** An event of a caller's own kind, for `sendEdgeEvent`. */
export function buildAnalyticsEvent(generic: GenericEvent): JsonObject {
  const { pageName, event, siteSection, name, type, status, attributes } = generic;
  const hasContent = name || type || status || Object.keys(attributes ?? {}).length;
  return buildXdmWithIdentity(
    experienceEvent({
      event,
      eventType: "analytics.event",
      page: { route: pageName, siteSection },
      eventInfo: hasContent ? { name, type, status, attributes } : undefined,
    }),
  );
}

interface CommerceEvent extends XdmCommerce {
  readonly eventType: "commerce.purchases" | "commerce.checkout" | "addToCart" | "lounge addToCart";
  readonly pageName: string;
  readonly productListItems: readonly XdmProductListItem[];
  readonly siteSection: string;
  readonly flightInfo?: AnalyticsFlightInfo | undefined;
}

/** A step on the way to a purchase, for `sendEdgeEvent`. */
export const buildCommerceEvent = (step: CommerceEvent): JsonObject =>
  buildXdmWithIdentity(commerceEvent(step));

function commerceEvent(step: CommerceEvent) {
  const { eventType, pageName, siteSection, flightInfo, productListItems } = step;
  const { productListAdds, checkouts, order, purchases } = step;
  return experienceEvent({
    eventType,
    page: { route: pageName, siteSection },
    pageInfo: currentMarket(),
    flightInfo,
    commerce: { productListAdds, checkouts, order, purchases },
    productListItems,
    countsAsPageView: true,
  });
}

interface Purchase extends Pick<CommerceEvent, "pageName" | "productListItems" | "siteSection"> {
  readonly flightInfo: AnalyticsFlightInfo | undefined;
  readonly order: XdmOrder;
}

export const trackPurchase = (purchase: Purchase): boolean =>
  track(() => commerceEvent({ ...purchase, eventType: "commerce.purchases", purchases: once }));

type ProductAdd = Pick<CommerceEvent, "eventType" | "pageName" | "productListItems" | "siteSection">;

export const trackProductAdd = (added: ProductAdd): boolean =>
  track(() => commerceEvent({ ...added, productListAdds: once }));

/** Reports that people are about to pay for what they add while checking in. */
export const trackCheckout = (pageName: string, productListItems: readonly XdmProductListItem[]): boolean =>
  track(() =>
    commerceEvent({
      eventType: "commerce.checkout",
      pageName,
      productListItems,
      siteSection: CHECK_IN_SITE_SECTION,
      checkouts: once,
    }),
  );
