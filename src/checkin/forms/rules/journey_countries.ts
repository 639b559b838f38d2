import type { CheckInJourney } from "#/checkin/service/records/journeys";

/** Where a journey begins and where it ends, for the top of the lists of countries. */
export const journeyCountries = ({ flights }: Pick<CheckInJourney, "flights">): readonly string[] =>
  [flights[0]?.departure?.countryCode, flights.at(-1)?.arrival?.countryCode].flatMap((code) => code || []);
