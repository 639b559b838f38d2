import type { OrderService } from "#/booking/model/order_lines";
import { normaliseServiceCode, orderLineCode, serviceCode } from "#/booking/model/service_codes";
import type { CatalogueService, ServiceParameter } from "#/booking/model/services_catalogue";

export const parameterOf = (
  service: CatalogueService | undefined,
  code: string,
): ServiceParameter | undefined => service?.parameters?.find((parameter) => parameter.code === code);

/** The weight of a baggage service. Each is for a range of weights. People pay for all of it, so they get its upper end. */
export const kilogramsOf = (service: CatalogueService | undefined): number =>
  parameterOf(service, "WVAL")?.maxVal ?? 0;

export const coversWeight = (service: CatalogueService, kilograms: number): boolean =>
  (parameterOf(service, "WVAL")?.minVal ?? 0) <= kilograms && kilograms <= kilogramsOf(service);

/** The weight of baggage in an order, which has it as "20KG". */
export const bookedWeight = (line: OrderService): string | undefined =>
  line.parameters?.[0]?.value?.replaceAll("KG", "");

export const hasSameCode = (line: OrderService, service: CatalogueService): boolean =>
  orderLineCode(line) === normaliseServiceCode(serviceCode(service));

/** Whether a line of an order is this service. Baggage is the same only with the same weight. */
export function isSameBaggage(line: OrderService, service: CatalogueService): boolean {
  const weight = bookedWeight(line);
  const isSameWeight = weight ? coversWeight(service, Number(weight)) : !parameterOf(service, "WVAL");
  return isSameWeight && hasSameCode(line, service);
}

/** The parameters by which the engine learns of baggage. */
export const baggageParameters = (service: CatalogueService | undefined) => [
  { code: "WVAL", value: parameterOf(service, "WVAL")?.maxVal?.toString() },
  { code: "PVAL", value: parameterOf(service, "PVAL")?.value },
];
