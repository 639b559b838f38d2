import type { OrderService } from "#/booking/model/order_lines";
import type { ServiceRequestParameter } from "#/booking/model/service_requests";
import type { CatalogueService, ServiceParameter } from "#/booking/model/services_catalogue";
import { hasSameCode } from "#/booking/services/rules/service_ways";

const STEP = 5;

/** A weight that people can buy. */
export interface WeightStep {
  readonly kilograms: number;
  readonly service: CatalogueService;
}

const parameterOf = (service: CatalogueService | undefined, code: string): ServiceParameter | undefined =>
  service?.parameters?.find((parameter) => parameter.code === code);

/** Each service is for a range of weights. People pay for all of it, so they get its upper end. */
export const kilogramsOf = (service: CatalogueService | undefined): number =>
  parameterOf(service, "WVAL")?.maxVal ?? 0;

const covers = (service: CatalogueService, kilograms: number): boolean =>
  (parameterOf(service, "WVAL")?.minVal ?? 0) <= kilograms && kilograms <= kilogramsOf(service);

/** What plus and minus lead through: every 5 kg for which there is a service, and the most that is sold. */
export function weightSteps(services: readonly CatalogueService[]): WeightStep[] {
  const most = Math.max(0, ...services.map(kilogramsOf));
  const wanted = Array.from({ length: Math.ceil(most / STEP) }, (_, place) =>
    Math.min(most, (place + 1) * STEP),
  );
  const found = new Set(
    wanted.flatMap((kilograms) => services.find((each) => covers(each, kilograms)) ?? []),
  );
  return [...found].map((service) => ({ kilograms: kilogramsOf(service), service }));
}

/** Baggage is the same only with the same weight: the order has it as "20KG". */
export function isSameBaggage(line: OrderService, service: CatalogueService): boolean {
  const weight = line.parameters?.[0]?.value?.replaceAll("KG", "");
  const isSameWeight = weight ? covers(service, Number(weight)) : !parameterOf(service, "WVAL");
  return isSameWeight && hasSameCode(line, service);
}

/** What the engine has to be told of the baggage. */
export const baggageParameters = (service: CatalogueService | undefined): ServiceRequestParameter[] => [
  { code: "WVAL", value: parameterOf(service, "WVAL")?.maxVal?.toString() },
  { code: "PVAL", value: parameterOf(service, "PVAL")?.value },
];
