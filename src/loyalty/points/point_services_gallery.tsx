import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { BuyPointsForm } from "./forms/buy_points_form";
import { GiftPointsForm } from "./forms/gift_points_form";
import { PointServicesCtrl } from "./point_services_ctrl";
import styles from "./point_services_gallery.module.css";
import type { PointServiceCatalogueItem } from "./records/point_service_catalogue";
import { PointServiceHistoryCard } from "./views/history_card";
import { PointServiceOrderDetailsCard } from "./views/order_details_card";
import { PointServiceFormView } from "./views/point_service_form_view";
import { PointServicePriceDetail } from "./views/point_service_price_detail";

const product: PointServiceCatalogueItem = {
  code: "EXAMPLE",
  sku: "EXAMPLE",
  rates: [{ currency: "GBP", unitPrice: { current: "0.030", original: "0.035" } }],
  valueRange: { minimum: 10_000, maximum: 50_000, steps: 1000 },
  validity: { current: 36 },
};

/** A gift, something reduced, and orders in each status. The pages themselves need a member. */
export default observer(function PointServicesGallery() {
  const { scope } = useEntry();
  const [{ gift, purchase }] = useState(() => {
    const forms = { gift: new GiftPointsForm(), purchase: new BuyPointsForm() };
    forms.gift.offer([product]);
    forms.purchase.choose(product);
    scope.provide(PointServicesCtrl, () => new PointServicesCtrl(forms.gift));
    return forms;
  });
  return (
    <div className={styles.examples}>
      <AppButton label="Open the point services" onPress={() => appNavigator.open("/points_services")} />
      <div className={styles.form}>
        <PointServiceFormView form={gift} />
      </div>
      <PointServicePriceDetail form={purchase} />
      <PointServiceOrderDetailsCard
        details={[
          ["Invoice number", "INV-700071"],
          ["Payment method", "Credit card"],
        ]}
      />
      {["completed", "cancelled", "pending", "refunded"].map((status) => (
        <PointServiceHistoryCard
          key={status}
          order={{
            amount: "450.00",
            currency: "GBP",
            date: "2026-03-07T09:05:00Z",
            id: "PO-100071",
            invoiceNumber: "INV-700071",
            status,
          }}
        />
      ))}
    </div>
  );
});
