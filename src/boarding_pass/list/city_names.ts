import type { BoardingPassCard } from "#/boarding_pass/stored/boarding_pass_records";

/** The city of an airport, as the passes of a group have it. The last leg that arrives there tells it best. */
export function cityNameForAirport(passes: readonly BoardingPassCard[], code: string | undefined): string {
  let city = "";
  for (const { arrival, departure } of passes.flatMap((pass) => pass.bodyAdditional?.legs ?? [])) {
    if (arrival?.locationCode === code) city = arrival?.location?.cityName ?? "";
    if (!city && departure?.locationCode === code) city = departure?.location?.cityName ?? "";
  }
  return city;
}
