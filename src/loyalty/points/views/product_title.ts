import type { PointServiceCatalogueItem } from "#/loyalty/points/records/point_service_catalogue";
import { formatPointsNumber } from "#/loyalty/points/rules/point_numbers";
import { translate } from "#/toolkit/translations";

/** The title of a product, which goes by how many points it holds. */
export const productTitle = ({ valueRange }: PointServiceCatalogueItem): string =>
  translate("point_services_buy_pelora_item_unit_points", {
    min: formatPointsNumber(valueRange?.minimum ?? 0),
    max: formatPointsNumber(valueRange?.maximum ?? 0),
  });
