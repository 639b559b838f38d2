import type { CatalogueService } from "#/booking/model/services_catalogue";
import { coversWeight, kilogramsOf } from "#/booking/shared/extras/same_service";

const STEP = 5;

/** A weight that people can buy. */
export interface WeightStep {
  readonly kilograms: number;
  readonly service: CatalogueService;
}

/** The weights that plus and minus lead through: every 5 kg for which there is a service, and the most that is sold. */
export function weightSteps(services: readonly CatalogueService[]): WeightStep[] {
  const most = Math.max(0, ...services.map(kilogramsOf));
  const wanted = Array.from({ length: Math.ceil(most / STEP) }, (_, place) =>
    Math.min(most, (place + 1) * STEP),
  );
  const found = new Set(
    wanted.flatMap((kilograms) => services.find((each) => coversWeight(each, kilograms)) ?? []),
  );
  return [...found].map((service) => ({ kilograms: kilogramsOf(service), service }));
}
