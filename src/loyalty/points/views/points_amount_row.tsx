import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { AmountSlider } from "#/design/forms/fields/amount_slider";
import type { PointServiceForm } from "#/loyalty/points/forms/point_service_form";
import { PointServicesCtrl } from "#/loyalty/points/point_services_ctrl";
import { formatPointsNumber } from "#/loyalty/points/rules/point_numbers";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./points_amount_row.module.css";
import { ProductField } from "./product_field";

interface Props {
  form: PointServiceForm;
}

/** How many points: by a slider, or typed after a tap on the number. */
export const PointsAmountRow = observer(function PointsAmountRow({ form }: Props) {
  const { service, product, minimum, maximum } = form;
  return (
    <section className={styles.row}>
      <h2>{translate(`${service.texts}_slider_title`)}</h2>
      {/* The product stays where it is when one is chosen, and so does the focus. */}
      {form.type === "buyPeloraPoints" && <ProductField />}
      {product && (
        <>
          <Slider form={form} />
          <div className={styles.ends}>
            <span>{translate("point_services_min", { min: formatPointsNumber(minimum) })}</span>
            <span>{translate("point_services_max", { max: formatPointsNumber(maximum) })}</span>
          </div>
          <Amount form={form} />
          <p>{translate(service.unit)}</p>
        </>
      )}
    </section>
  );
});

/** The slider. It and the amount below alone follow each movement. */
const Slider = observer(function Slider({ form }: Props) {
  return (
    <AmountSlider
      label={translate(`${form.service.texts}_slider_title`)}
      minimum={form.minimum}
      maximum={form.maximum}
      value={form.amount}
      keyStep={form.steps}
      textOf={(amount) => formatPointsNumber(form.pointsFor(amount))}
      onChanged={(amount) => {
        form.amount = amount;
      }}
    />
  );
});

const Amount = observer(function Amount({ form }: Props) {
  const services = useCtrl(PointServicesCtrl);
  return (
    <TapArea onTap={() => services.typeAmount()}>
      <span className={styles.amount}>
        {formatPointsNumber(form.effectivePoints)}
        <AppSvgIcon name="edit-line" size={20} color="primary1.base" />
      </span>
    </TapArea>
  );
});
