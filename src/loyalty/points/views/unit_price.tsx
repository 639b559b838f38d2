import { observer } from "mobx-react-lite";
import { currencyOf } from "#/loyalty/points/forms/point_service_form";
import type { PointServiceCatalogueItem } from "#/loyalty/points/records/point_service_catalogue";
import { formatPointPrice, readPrice } from "#/loyalty/points/rules/point_numbers";
import styles from "./unit_price.module.css";

/** What one point costs, beside what it cost before a promotion. */
export const UnitPrice = observer(function UnitPrice({ product }: { product: PointServiceCatalogueItem }) {
  const { current, original } = product.rates?.[0]?.unitPrice ?? {};
  const [now, before = 0] = [readPrice(current), readPrice(original)];
  const text = (price: number | undefined) => formatPointPrice(currencyOf(product), price);
  if (now === undefined || now >= before) return <span className={styles.price}>{text(now)}</span>;
  return (
    <>
      <s className={styles.price}>{text(before)}</s>{" "}
      <span className={`${styles.price} ${styles.reduced}`}>{text(now)}</span>
    </>
  );
});
