import { observer } from "mobx-react-lite";
import { SelectorField } from "#/design/forms/fields/selector_field";
import { PointServicesCtrl } from "#/loyalty/points/point_services_ctrl";
import { useCtrl, usePartId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./point_service_selector.module.css";

/** The button in the bar that tells which service the page below is about. */
export const PointServiceSelector = observer(function PointServiceSelector() {
  const services = useCtrl(PointServicesCtrl);
  const label = translate("point_services_select_your_point_services");
  const service = translate(services.form.service.label);
  return (
    <div className={styles.selector}>
      {/* The field has the label as its name. */}
      <p aria-hidden>{label}</p>
      <span id={usePartId()} hidden>
        {service}
      </span>
      <SelectorField
        label={label}
        value={service}
        fillColor="neutral2.ulight"
        borderColor="neutral2.light"
        borderWidth={1.5}
        textStyle={{ type: "b1", color: "primary1.base" }}
        onTap={() => services.chooseService()}
      />
    </div>
  );
});
