import { settings } from "#/core/settings";

/**
 * The events as the airline's reports take them, in the XDM form of its analytics platform. What is absent or null isn't
 * sent; empty texts, objects and lists are.
 */
type Text = string | null | undefined;

export interface XdmExperienceEvent {
  /** The caller's name for its own kind of event. */
  readonly event?: Text;
  readonly eventType: string;
  readonly application: { readonly name: string };
  readonly _talvora: AnalyticsDataLayer;
  readonly commerce?: XdmCommerce | undefined;
  readonly productListItems?: readonly XdmProductListItem[] | undefined;
  readonly web: XdmWeb;
}

export interface AnalyticsDataLayer {
  readonly userInfo: AnalyticsUserInfo;
  readonly clickInfo?: AnalyticsClickInfo;
  readonly eventInfo?: AnalyticsEventInfo | undefined;
  readonly errorInfo?: AnalyticsErrorInfo | undefined;
  readonly flightInfo?: AnalyticsFlightInfo | undefined;
  readonly pageInfo: AnalyticsPageInfo;
}

export interface AnalyticsUserInfo {
  /** The experience cloud id: who visits, signed in or not. */
  readonly ecid?: Text;
  readonly peloraID?: Text;
  readonly authenticatedState: "authenticated" | "ambiguous";
  readonly peloraMemberTier?: Text;
}

export interface AnalyticsClickInfo {
  readonly clickName: string;
  readonly componentType: string;
  readonly componentName: string;
  readonly attributes?: readonly AnalyticsAttribute[] | undefined;
}

export interface AnalyticsAttribute {
  readonly key: string;
  readonly value: string;
}

export interface AnalyticsEventInfo {
  readonly name?: Text;
  readonly type?: Text;
  readonly status?: Text;
  readonly attributes?: Readonly<Record<string, unknown>> | undefined;
}

export interface AnalyticsErrorInfo {
  readonly errorType?: Text;
  readonly errorCode?: Text;
  readonly errorDetails?: Text;
}

/** The flight that is searched for, booked or checked in. All fields are texts, "numberOfPassengers" too. */
export interface AnalyticsFlightInfo {
  readonly officeID?: Text;
  readonly origin?: Text;
  readonly destination?: Text;
  readonly originDestination?: Text;
  readonly flightType?: Text;
  readonly cabinClass?: Text;
  readonly numberOfPassengers?: Text;
  readonly departureDate?: Text;
  readonly returnDate?: Text;
  readonly pointOfSales?: Text;
  readonly flightNumber?: Text;
  readonly passengerNameReference?: Text;
  readonly flightCouponCode?: Text;
  readonly flightVoucherCode?: Text;
  readonly flightSearchInput?: Text;
  readonly transactionID?: Text;
  readonly tripDuration?: Text;
  readonly travelGroup?: Text;
  readonly "fare-type"?: Text;
  readonly rbd?: Text;
}

export interface AnalyticsPageInfo {
  readonly pageName: string;
  readonly siteSection: string;
  readonly sessionID?: Text;
  readonly language?: Text;
  readonly market?: Text;
  readonly correlationID?: Text;
}

export interface XdmWeb {
  readonly webPageDetails: {
    readonly name: string;
    readonly siteSection: string;
    readonly pageViews?: XdmCounter;
  };
  readonly webInteraction?: {
    readonly linkClicks: XdmCounter;
    readonly name: string;
    readonly type: string;
  };
}

/** A counter that says that something has happened once. */
export interface XdmCounter {
  readonly value: 1;
}

export const once: XdmCounter = { value: 1 };

export interface XdmCommerce {
  readonly productListAdds?: XdmCounter | undefined;
  readonly checkouts?: XdmCounter | undefined;
  readonly order?: XdmOrder | undefined;
  readonly purchases?: XdmCounter | undefined;
}

export interface XdmOrder {
  readonly currencyCode?: Text;
  readonly priceTotal?: number | null | undefined;
  readonly payments: readonly XdmPayment[];
  readonly purchaseID?: Text;
  readonly mcpCurrency?: Text;
}

export interface XdmPayment {
  readonly paymentAmount?: number | null | undefined;
  readonly paymentType?: Text;
  readonly binRange?: Text;
}

export interface XdmProductListItem {
  readonly productCategories?: readonly { readonly categoryID: string }[];
  readonly name?: Text;
  readonly currencyCode?: Text;
  readonly priceTotal?: number | null | undefined;
  readonly quantity?: number | null | undefined;
  readonly _experience?: XdmProductAnalytics;
}

export interface XdmProductAnalytics {
  readonly analytics: {
    readonly customDimensions: { readonly eVars: ProductVariables & { readonly eVar44: string } };
    readonly event1to100: { readonly event7: ProductEvent; readonly event8: ProductEvent };
  };
}

type ProductVariables = Readonly<
  Partial<Record<`eVar${36 | 37 | 38 | 39 | 40 | 41 | 42 | 43}`, string | null>>
>;

interface ProductEvent {
  readonly id: string;
  readonly value: number;
}

/** What reports want to know of a product beyond its price. "eVar44" is the home country, whoever buys. */
export const productAnalytics = (
  variables: ProductVariables,
  events: { readonly event7: ProductEvent; readonly event8: ProductEvent },
): XdmProductAnalytics => ({
  analytics: {
    customDimensions: { eVars: { ...variables, eVar44: settings.homeCountry.toUpperCase() } },
    event1to100: events,
  },
});
