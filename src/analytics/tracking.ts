import { appNavigator } from "#/toolkit/navigator";
import type { OpenPage } from "#/toolkit/routes";
import { slugifyAnalyticsName } from "./analytics_names";
import {
  currentVisit,
  experienceEvent,
  REMOVED_FROM_NAMES,
  type TrackedPage,
  track,
} from "./experience_event";
import { recordTapAction } from "./tap_action";
import {
  type AnalyticsAttribute,
  type AnalyticsFlightInfo,
  once,
  type XdmProductListItem,
} from "./xdm_event";

/**
 * The calls by which pages and controllers tell what happens. They return at once, never throw, and answer whether the
 * event is on its way. Call them where something happens, never while a view is drawn.
 */
type PageOptions = Omit<TrackedPage, "route">;

interface ViewFacts {
  readonly sessionID?: string | undefined;
  readonly flightInfo?: AnalyticsFlightInfo | undefined;
  readonly productListItems?: readonly XdmProductListItem[] | undefined;
}

export interface PageViewOptions extends PageOptions, ViewFacts {
  /** Finds facts that take a while: called as the view is sent, which is when people already see the page. */
  readonly findFacts?: (() => ViewFacts) | undefined;
}

declare module "#/toolkit/routes" {
  interface TrackingArguments extends Omit<PageOptions, "subSection">, ViewFacts {}
}

export interface ClickOptions extends PageOptions {
  readonly component?: AnalyticsComponentType;
  readonly attributes?: readonly AnalyticsAttribute[];
  readonly flightInfo?: AnalyticsFlightInfo | undefined;
}

/** Where a link leads. */
export const AnalyticsLinkType = { withinApp: "other", outsideApp: "exit" } as const;
export type AnalyticsLinkType = (typeof AnalyticsLinkType)[keyof typeof AnalyticsLinkType];

/** What kind of element was tapped. */
export const AnalyticsComponentType = {
  dropdown: "dropdown",
  checkbox: "checkbox",
  radioButton: "radio-button",
  button: "button",
  toggleSwitch: "toggle-switch",
} as const;
export type AnalyticsComponentType = (typeof AnalyticsComponentType)[keyof typeof AnalyticsComponentType];

/** The tabs of the home page. Each counts as a page. */
const TAB_ROUTES = ["/home", "/check_in", "/book_flight", "/my_trips", "/profile"];

interface PageView {
  readonly route: string;
  readonly options: PageViewOptions;
}

/** The last tab view of each page that has tabs. */
const tabViews = new WeakMap<OpenPage, PageView>();

/**
 * Reports that people see a page. Routes send theirs by themselves; this is for tabs and for pages that want to do it at
 * another time.
 */
export function trackPageView(
  route: string,
  options: PageViewOptions = {},
  page: OpenPage | undefined = appNavigator.stack.pages.at(-1),
): boolean {
  if (page && TAB_ROUTES.includes(route)) tabViews.set(page, { route, options });
  return track(() => {
    const { sessionID, flightInfo, productListItems } = options.findFacts?.() ?? options;
    return experienceEvent(
      {
        eventType: "web.webpagedetails.pageViews",
        page: { route, ...options },
        pageInfo: currentVisit(sessionID),
        flightInfo,
        productListItems,
        countsAsPageView: true,
      },
      ["/"],
    );
  });
}

/** Notes which tab people see again with the page on top. What was sent of that tab last stays known. */
export function noteTabView(route: string, options: PageViewOptions): void {
  const page = appNavigator.stack.pages.at(-1);
  if (page && tabViews.get(page)?.route !== route) tabViews.set(page, { route, options });
}

/** Reports a tab again that people see once more, because the page above it has closed. */
export function resendTabPageView(page: OpenPage): boolean {
  const last = tabViews.get(page);
  return last !== undefined && trackPageView(last.route, last.options, page);
}

export function trackLinkClick(
  route: string,
  elementName: string,
  linkType: AnalyticsLinkType,
  options: ClickOptions = {},
): boolean {
  const { component = AnalyticsComponentType.button, attributes, flightInfo } = options;
  return track(() => {
    const name = slugifyAnalyticsName(elementName, {
      prefix: `interaction:click:element:${component}:name`,
      remove: REMOVED_FROM_NAMES,
    });
    return experienceEvent({
      eventType: "web.webinteraction.linkClicks",
      page: { route, ...options },
      pageInfo: currentVisit(),
      clickInfo: { clickName: name, componentType: component, componentName: elementName, attributes },
      flightInfo,
      webInteraction: { linkClicks: once, name, type: linkType },
    });
  });
}

export interface TapOptions extends ClickOptions {
  /** The section that remote monitoring gets. */
  readonly section?: string;
}

/** Reports a tap on a button or on anything else that reacts to one: `trackButtonTap("Try Again", "/updater")`. */
export function trackButtonTap(elementName: string, route: string, options: TapOptions = {}): void {
  recordTapAction(elementName, route, options);
  trackLinkClick(route, elementName, AnalyticsLinkType.withinApp, options);
}

export const trackBackButton = (route: string, siteSection?: string): boolean =>
  trackLinkClick(route, "Back Button", AnalyticsLinkType.withinApp, { siteSection });

export function trackPageViewAndLinkClick(
  route: string,
  elementName: string,
  options: PageOptions = {},
): boolean {
  const isViewSent = trackPageView(route, options);
  return trackLinkClick(route, elementName, AnalyticsLinkType.withinApp, options) && isViewSent;
}

/**
 * The kind of an error. "UI Error" is one that people see, "Api Tag" a service's, "TRH - …" one of a check of travel documents.
 */
export type AnalyticsErrorType = "UI Error" | "Api Tag" | `TRH - ${string}`;

export interface ErrorOptions extends PageOptions {
  readonly errorCode?: string | undefined;
  readonly correlationId?: string | undefined;
}

export function trackError(
  route: string,
  errorDetails: string,
  errorType: AnalyticsErrorType | "",
  options: ErrorOptions = {},
): boolean {
  const { errorCode, correlationId } = options;
  const hasContent = errorType || errorCode || errorDetails;
  return track(() =>
    experienceEvent({
      eventType: "analytics.error",
      page: { route, ...options },
      pageInfo: { correlationID: correlationId },
      errorInfo: hasContent ? { errorType, errorCode, errorDetails } : undefined,
    }),
  );
}
