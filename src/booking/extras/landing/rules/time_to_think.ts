import type { TimeToThinkSelection } from "#/booking/model/payment_choices";
import { serviceCode } from "#/booking/model/service_codes";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { parseApiDateTime } from "#/core/dates/date_texts";

/** The hold that people can choose for their booking, if there is one. */
export function timeToThinkOffer(services: readonly CatalogueService[]): TimeToThinkSelection | undefined {
  const service = services.find((entry) => serviceCode(entry) === "TIME");
  if (!service) return undefined;
  const { total, currencyCode } = service.prices?.totalPrices?.[0] ?? {};
  const end = service.parameters?.find(({ code }) => code === "expiryDateTime")?.value;
  return {
    selected: true,
    total,
    currencyCode,
    expiry: parseApiDateTime(end),
    serviceId: service.id,
    quantity: service.quantity,
  };
}
