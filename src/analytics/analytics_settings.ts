interface AnalyticsSettings {
  /** Takes all events. */
  readonly interactAddress: string;
  readonly organisationId: string;
  readonly datastreamId: string;
  /** For arrivals at and departures from airports. */
  readonly geofenceDatastreamId: string;
  /** The service that sends push messages for the airline's campaigns. */
  readonly campaign: Readonly<Record<string, string>>;
}

/** What differs between the places the app runs in. Without a setting, the stand-in airline takes the events. */
export const analyticsSettings: AnalyticsSettings = {
  interactAddress: `${import.meta.env.AIRLINE_EDGE ?? `${location.origin}/airline/edge`}/ee/v2/interact`,
  organisationId: import.meta.env.AIRLINE_ANALYTICS_ORGANISATION ?? "",
  datastreamId: import.meta.env.AIRLINE_ANALYTICS_DATASTREAM ?? "",
  geofenceDatastreamId: import.meta.env.AIRLINE_GEOFENCE_DATASTREAM ?? "",
  campaign: {
    "campaignclassic.marketingServer": import.meta.env.AIRLINE_CAMPAIGN_MARKETING_SERVER ?? "",
    "campaignclassic.trackingServer": import.meta.env.AIRLINE_CAMPAIGN_TRACKING_SERVER ?? "",
    "campaignclassic.android.integrationKey": import.meta.env.AIRLINE_CAMPAIGN_INTEGRATION ?? "",
  },
};
