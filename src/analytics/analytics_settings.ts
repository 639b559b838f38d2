interface AnalyticsSettings {
  /** The address that takes all events. */
  readonly interactAddress: string;
  readonly organisationId: string;
  readonly datastreamId: string;
  /** The datastream for arrivals at and departures from airports. */
  readonly geofenceDatastreamId: string;
  /** The service that knows the places around people that the airline wants to hear of, and the library they are in. */
  readonly placesAddress: string;
  readonly placesLibraryId: string;
  /** The service that sends push messages for the airline's campaigns. */
  readonly campaign: Readonly<Record<string, string>>;
}

const edge: string = import.meta.env.AIRLINE_EDGE ?? `${location.origin}/airline/edge`;

/** What differs between the places the app runs in. Without a setting, the stand-in airline takes the events. */
export const analyticsSettings: AnalyticsSettings = {
  interactAddress: `${edge}/ee/v2/interact`,
  organisationId: import.meta.env.AIRLINE_ANALYTICS_ORGANISATION ?? "",
  datastreamId: import.meta.env.AIRLINE_ANALYTICS_DATASTREAM ?? "",
  geofenceDatastreamId: import.meta.env.AIRLINE_GEOFENCE_DATASTREAM ?? "",
  placesAddress: `${import.meta.env.AIRLINE_PLACES ?? edge}/placesedgequery`,
  placesLibraryId: import.meta.env.AIRLINE_PLACES_LIBRARY ?? "",
  campaign: {
    "campaignclassic.marketingServer": import.meta.env.AIRLINE_CAMPAIGN_MARKETING_SERVER ?? "",
    "campaignclassic.trackingServer": import.meta.env.AIRLINE_CAMPAIGN_TRACKING_SERVER ?? "",
    "campaignclassic.android.integrationKey": import.meta.env.AIRLINE_CAMPAIGN_INTEGRATION ?? "",
  },
};
