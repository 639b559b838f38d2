import type { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import type { BookingOrder } from "#/booking/model/order";
import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { linesOfCategories } from "./landing_sections";

/** The menus by the cabin of the first flight. */
const MENUS: Readonly<Record<string, "MEAL_ORDER" | "EYPOML">> = { business: "MEAL_ORDER", eco: "EYPOML" };

/** The menu from which people can order before they fly, as long as they haven't: the code of its category. */
export function preOrderMenu(
  order: BookingOrder | undefined,
  catalogue: readonly CatalogueService[],
  config: ExtraServiceConfigData,
): "MEAL_ORDER" | "EYPOML" | undefined {
  const menu = MENUS[order?.airBounds[0]?.flights?.[0]?.cabin ?? ""];
  if (!menu || linesOfCategories([menu], order, config).length) return undefined;
  const isOffered = catalogue.some(
    (service) => config.services?.[normaliseServiceCode(serviceCode(service))]?.category === menu,
  );
  return isOffered ? menu : undefined;
}
