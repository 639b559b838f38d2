import { analyticsSettings } from "#/analytics/analytics_settings";
import { removeNullValues } from "#/analytics/remove_null_values";
import type { XdmExperienceEvent } from "#/analytics/xdm_event";
import { AppInfo } from "#/core/app_info";
import type { JsonObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { whenQuiet } from "#/toolkit/quiet_work";
import { edgeClient, edgeRequest } from "./edge_client";
import { getAnalyticsUserInfo, readEdgeIdentityMap } from "./edge_identity";

/** The fields of an event that a log may have: nothing about a person, a booking or a payment. */
const TOLD = new Set([
  ...["_talvora", "pageInfo", "pageName", "siteSection", "clickInfo", "componentName"],
  ...["errorInfo", "errorType", "errorCode", "errorDetails"],
]);

/**
 * A field of an event as a log may have it. The name of a page that was opened by a link ends with the link, and its query
 * can't be told from its path there.
 */
function tellEvent(key: string, value: unknown): unknown {
  if (key && !TOLD.has(key)) return undefined;
  return key === "pageName" ? String(value).replace(/(url-|https?:?\/\/).*/s, "url") : value;
}

/** An event as it is sent: with the visitor's identity, without what is absent. */
export function buildXdmWithIdentity(event: XdmExperienceEvent): JsonObject {
  const identityMap = readEdgeIdentityMap();
  return removeNullValues({ ...event, ...(Object.keys(identityMap).length && { identityMap }) });
}

/**
 * Sends what `build` returns. Most events come from taps, and what these change comes first: so the event is built a moment
 * later. An event that can't be built or sent is no matter for the people who use the app.
 */
export function sendEdgeEvent(build: () => JsonObject): true {
  const timestamp = new Date().toISOString();
  whenQuiet(() => {
    try {
      const xdm = build();
      logDebug(`AdobeEdge - sending [${xdm.eventType}]\n${JSON.stringify(xdm, tellEvent)}`);
      edgeClient.send({ xdm: { ...xdm, timestamp } });
    } catch (error) {
      logDebug("AdobeEdge - an event can't be sent", error);
    }
  });
  return true;
}

export interface PlaceVisit {
  readonly eventType: "location.entry" | "location.exit";
  readonly poiName: string;
  readonly poiId: string;
}

/**
 * The event by which the phone tells that somebody has come to a place or left it. The phone sends it itself, at the time of
 * `timestamp`.
 */
export const buildPlacesEvent = (visit: PlaceVisit, timestamp: string) =>
  edgeRequest({ xdm: placesXdm(visit, timestamp) }, analyticsSettings.geofenceDatastreamId);

const placesXdm = ({ eventType, poiName, poiId }: PlaceVisit, timestamp: string): JsonObject => ({
  _id: AppInfo.installationId,
  eventType,
  timestamp,
  placeContext: { POIinteraction: { poiDetail: { name: poiName, poiID: poiId } } },
  application: { name: "ZQ Mobile App" },
  _talvora: { GeoFencingIdentity: { PeloraId: getAnalyticsUserInfo().peloraID ?? "", CDPHID: "" } },
});
