import { observer } from "mobx-react-lite";
import { TitledSheet } from "#/design/base/panels/titled_sheet";
import type { PointServiceCatalogueItem } from "#/loyalty/points/records/point_service_catalogue";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./point_service_catalogue_sheet.module.css";
import { productTitle } from "./product_title";
import { UnitPrice } from "./unit_price";

/** Answers the product that people choose, if they do. */
export const showCatalogueSheet = (
  products: readonly PointServiceCatalogueItem[],
): Promise<PointServiceCatalogueItem | undefined> =>
  showSheet<PointServiceCatalogueItem>(
    (close) => <PointServiceCatalogueSheet products={products} onSelect={close} />,
    { height: 0.8 },
  );

const PointServiceCatalogueSheet = observer(function PointServiceCatalogueSheet(sheet: {
  products: readonly PointServiceCatalogueItem[];
  onSelect: (product: PointServiceCatalogueItem) => void;
}) {
  return (
    <TitledSheet title={translate("point_services_buy_pelora_points_drop_down_title")}>
      <ul className={styles.products}>
        {sheet.products.map((product, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two may have the same code, and none moves
          <li key={place}>
            <PointServiceCatalogueTile product={product} onTap={() => sheet.onSelect(product)} />
          </li>
        ))}
      </ul>
    </TitledSheet>
  );
});

const PointServiceCatalogueTile = observer(function PointServiceCatalogueTile(tile: {
  product: PointServiceCatalogueItem;
  onTap: () => void;
}) {
  const { product } = tile;
  const months = product.validity?.current;
  return (
    <button type="button" className={styles.tile} onClick={tile.onTap}>
      <span className={styles.title}>{productTitle(product)}</span>
      <span>
        <UnitPrice product={product} /> / {translate("point_services_buy_pelora_item_rate")}
      </span>
      {months !== undefined && (
        <span>{translate("point_services_buy_pelora_item_validity", { validity: months })}</span>
      )}
    </button>
  );
});
