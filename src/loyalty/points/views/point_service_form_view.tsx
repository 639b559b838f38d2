import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppForm } from "#/design/forms/app_form";
import { GiftPointsForm } from "#/loyalty/points/forms/gift_points_form";
import type { PointServiceForm } from "#/loyalty/points/forms/point_service_form";
import { TransferPointsForm } from "#/loyalty/points/forms/transfer_points_form";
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
import { TransferReceiver } from "./transfer_receiver";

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
      {form.type !== "peloraTransferPoints" && <p>{translate(`${service.headers}_two`)}</p>}
      {balance !== undefined && (
        <p className={styles.balance}>
          {translate(`${service.texts}_points_label`)}
          <b>{formatPointsNumber(balance)}</b>
        </p>
      )}
      {form.type !== "buyPeloraPoints" && <PointServiceInfoPanel form={form} />}
      <AppForm formKey={form.fields} isKept>
        <Amount form={form} />
        {form instanceof GiftPointsForm && <GiftReceiver form={form} />}
        {form instanceof TransferPointsForm && form.isEligible && <TransferReceiver form={form} />}
        {!isFirstPicture && (
          <>
            <PointServicePriceDetail form={form} />
            <PointServiceTermsRow />
          </>
        )}
      </AppForm>
      {!isFirstPicture && <PointServicePayButton form={form} />}
    </div>
  );
});

const Amount = observer(function Amount({ form }: { form: PointServiceForm }) {
  const { service } = form;
  if (!form.isEligible) {
    return (
      <NoticeBox type={NoticeType.error} message={translate(service.alert ?? `${service.texts}_alert`)} />
    );
  }
  if (form instanceof TransferPointsForm && !form.nominees.length) {
    return (
      <NoticeBox type={NoticeType.info} message={translate("point_services_pelora_transfer_nominee_alert")} />
    );
  }
  return <PointsAmountRow form={form} />;
});

const PointServicePayButton = observer(function PointServicePayButton({ form }: { form: PointServiceForm }) {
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
