import { AppInfo } from "#/core/app_info";
import { savedCountryCode } from "#/core/config/languages";
import { tagOfLocale } from "#/core/locale_names";
import { settings } from "#/core/settings";
import { currentLocale } from "#/toolkit/translations";
import { slugifyAnalyticsName } from "./analytics_names";
import { appVersionText } from "./app_version_text";
import { buildXdmWithIdentity, sendEdgeEvent } from "./edge/edge_events";
import { getAnalyticsUserInfo } from "./edge/edge_identity";
import {
  type AnalyticsDataLayer,
  type AnalyticsPageInfo,
  once,
  type XdmExperienceEvent,
  type XdmWeb,
} from "./xdm_event";

const DEFAULT_SITE_SECTION = "zq:app";
/** The section of the airline's reports that all pages of a booking belong to. */
export const BOOKING_SITE_SECTION = "zq:app:ibe:dsp";
export const CHECK_IN_SITE_SECTION = "zq:app:check-in:dsp";

/** A page as the caller knows it. */
export interface TrackedPage {
  readonly route: string;
  /** A part of the page, such as one of its tabs. */
  readonly subSection?: string | undefined;
  readonly siteSection?: string | undefined;
}

interface EventParts
  extends Pick<XdmExperienceEvent, "event" | "eventType" | "commerce" | "productListItems">,
    Omit<AnalyticsDataLayer, "userInfo" | "pageInfo"> {
  readonly page: TrackedPage;
  readonly pageInfo?: Omit<AnalyticsPageInfo, "pageName" | "siteSection">;
  readonly countsAsPageView?: boolean;
  readonly webInteraction?: XdmWeb["webInteraction"];
}

/** The texts that are cut out of names, so that links into the airline's web site are named like the app's own pages. */
export const REMOVED_FROM_NAMES = [settings.webSite, "/"];

/** Builds an event with what all kinds have in common: the app, the visitor and the page. */
export function experienceEvent(parts: EventParts, removed = REMOVED_FROM_NAMES): XdmExperienceEvent {
  const { event, eventType, page, pageInfo, commerce, productListItems, countsAsPageView, webInteraction } =
    parts;
  const { clickInfo, eventInfo, errorInfo, flightInfo } = parts;
  const { route, subSection, siteSection = DEFAULT_SITE_SECTION } = page;
  const name = slugifyAnalyticsName(subSection ? `${route}:${subSection}` : route, {
    prefix: siteSection,
    remove: removed,
  });
  return {
    event,
    eventType,
    application: { name: appVersionText() },
    _talvora: {
      userInfo: getAnalyticsUserInfo(),
      clickInfo,
      eventInfo,
      errorInfo,
      flightInfo,
      pageInfo: { pageName: name, siteSection, ...pageInfo },
    },
    commerce,
    productListItems,
    web: {
      webPageDetails: { name, siteSection, ...(countsAsPageView && { pageViews: once }) },
      webInteraction,
    },
  };
}

/** The language and the country that the app is used in now. */
export const currentMarket = () => ({
  language: tagOfLocale(currentLocale()),
  market: savedCountryCode() || undefined,
});

export const currentVisit = (sessionID: string | null = AppInfo.installationId) => ({
  sessionID,
  ...currentMarket(),
});

/** Sends what `build` returns, as the visitor and the app are now. */
export const track = (build: () => XdmExperienceEvent): boolean =>
  sendEdgeEvent(() => buildXdmWithIdentity(build()));
