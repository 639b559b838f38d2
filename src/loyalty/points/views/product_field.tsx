import { observer } from "mobx-react-lite";
import { SelectorField } from "#/design/forms/fields/selector_field";
import { PointServicesCtrl } from "#/loyalty/points/point_services_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { productTitle } from "./product_title";

/** The product that people have chosen, or the way to choose one. */
export const ProductField = observer(function ProductField() {
  const services = useCtrl(PointServicesCtrl);
  const { product } = services.form;
  return (
    <SelectorField
      label={translate("point_services_buy_pelora_points_drop_down_empty_title")}
      value={product && productTitle(product)}
      needed={translate("point_services_buy_pelora_slider_title")}
      onTap={() => services.chooseProduct()}
    />
  );
});
