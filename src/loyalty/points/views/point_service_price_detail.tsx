import { observer } from "mobx-react-lite";
import { withCurrency } from "#/core/number_texts";
import type { PointServiceForm } from "#/loyalty/points/forms/point_service_form";
import { formatPointsNumber } from "#/loyalty/points/rules/point_numbers";
import { translate } from "#/toolkit/translations";
import styles from "./point_service_price_detail.module.css";
import { UnitPrice } from "./unit_price";

/** What the chosen points cost. */
export const PointServicePriceDetail = observer(function PointServicePriceDetail({
  form,
}: {
  form: PointServiceForm;
}) {
  const total = withCurrency(form.currency, formatPointsNumber(form.total, 2));
  return (
    <section className={styles.detail}>
      <h2>{translate("point_services_price_detail_label")}</h2>
      <p>
        <span>
          {formatPointsNumber(form.effectivePoints)} X{" "}
          {form.hasPrice && form.product ? (
            <UnitPrice product={form.product} />
          ) : (
            withCurrency(form.currency, formatPointsNumber(0, 2))
          )}
        </span>
        <span className={styles.sum}>{total}</span>
      </p>
      <p className={styles.total}>
        <span>{translate("point_services_amount")}</span>
        <output className={styles.sum}>{total}</output>
      </p>
    </section>
  );
});
