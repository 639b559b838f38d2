import type { CatalogueService } from "#/booking/model/services_catalogue";

/** Whether a service is sold for one flight of a direction, and so good for all of it. */
export const fitsOneFlight = ({ flightIds = [] }: CatalogueService, wanted: readonly string[]): boolean =>
  flightIds.length === 1 && wanted.includes(flightIds[0] ?? "");
