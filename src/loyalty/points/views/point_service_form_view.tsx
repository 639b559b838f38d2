import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { GiftPointsForm } from "#/loyalty/points/forms/gift_points_form";
import type { PointServiceForm } from "#/loyalty/points/forms/point_service_form";
import { PointServicesCtrl } from "#/loyalty/points/point_services_ctrl";
import { formatPointsNumber } from "#/loyalty/points/rules/point_numbers";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { GiftReceiver } from "./gift_receiver";
import styles from "./point_service_form_view.module.css";
import { PointServiceInfoPanel } from "./point_service_info_panel";
import { PointServicePriceDetail } from "./point_service_price_detail";
import { PointServiceTermsRow } from "./point_service_terms_row";
import { PointsAmountRow } from "./points_amount_row";

/** The form of the chosen service, once the airline has said what it offers. */
export const PointServiceFormView = observer(function PointServiceFormView({
  form,
}: {
  form: PointServiceForm;
}) {
  const { service, balance } = form;
  const isFirstPicture = useFirstPicture(form);
  return (
    <div className={styles.form}>
      <p>{translate(`${service.headers}_one`)}</p>
      <p>{translate(`${service.headers}_two`)}</p>
      {balance !== undefined && (
        <p className={styles.balance}>
          {translate(`${service.texts}_points_label`)}
          <b>{formatPointsNumber(balance)}</b>
        </p>
      )}
      {form.type !== "buyPeloraPoints" && <PointServiceInfoPanel form={form} />}
      <Amount form={form} />
      {form instanceof GiftPointsForm && <GiftReceiver form={form} />}
      {!isFirstPicture && (
        <>
          <PointServicePriceDetail form={form} />
          <PointServiceTermsRow />
          <PayButton form={form} />
        </>
      )}
    </div>
  );
});

const Amount = observer(function Amount({ form }: { form: PointServiceForm }) {
  if (form.isEligible) return <PointsAmountRow form={form} />;
  return <NoticeBox type={NoticeType.error} message={translate(`${form.service.texts}_alert`)} />;
});

const PayButton = observer(function PayButton({ form }: { form: PointServiceForm }) {
  const services = useCtrl(PointServicesCtrl);
  return (
    <AppButton
      label={translate("point_services_button")}
      labelStyle={{ type: "h6", color: "neutral1.base" }}
      width="100%"
      onPress={form.canPay ? () => services.placeOrder() : undefined}
    />
  );
});
