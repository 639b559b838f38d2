import type { OrderService } from "#/booking/model/order_lines";
import { normaliseServiceCode, orderLineCode, serviceCode } from "#/booking/model/service_codes";
import type { CatalogueService, ServiceParameter } from "#/booking/model/services_catalogue";

export const parameterOf = (
  service: CatalogueService | undefined,
  code: string,
): ServiceParameter | undefined => service?.parameters?.find((parameter) => parameter.code === code);

/** Each baggage service is for a range of weights. People pay for all of it, so they get its upper end. */
export const kilogramsOf = (service: CatalogueService | undefined): number =>
  parameterOf(service, "WVAL")?.maxVal ?? 0;

export const coversWeight = (service: CatalogueService, kilograms: number): boolean =>
  (parameterOf(service, "WVAL")?.minVal ?? 0) <= kilograms && kilograms <= kilogramsOf(service);

/** The order has it as "20KG". */
export const bookedWeight = (line: OrderService): string | undefined =>
  line.parameters?.[0]?.value?.replaceAll("KG", "");

export const hasSameCode = (line: OrderService, service: CatalogueService): boolean =>
  orderLineCode(line) === normaliseServiceCode(serviceCode(service));

/** Baggage is the same only with the same weight. */
export function isSameBaggage(line: OrderService, service: CatalogueService): boolean {
  const weight = bookedWeight(line);
  const isSameWeight = weight ? coversWeight(service, Number(weight)) : !parameterOf(service, "WVAL");
  return isSameWeight && hasSameCode(line, service);
}

/** What the engine has to be told of baggage. */
export const baggageParameters = (service: CatalogueService | undefined) => [
  { code: "WVAL", value: parameterOf(service, "WVAL")?.maxVal?.toString() },
  { code: "PVAL", value: parameterOf(service, "PVAL")?.value },
];
