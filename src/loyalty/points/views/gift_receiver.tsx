import { observer } from "mobx-react-lite";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import type { GiftPointsForm } from "#/loyalty/points/forms/gift_points_form";
import { translate } from "#/toolkit/translations";
import styles from "./gift_receiver.module.css";

/** Whom the points are for. */
export const GiftReceiver = observer(function GiftReceiver({ form }: { form: GiftPointsForm }) {
  return (
    <div className={styles.receiver}>
      <h2>{translate("point_services_gift_points_text_input_title")}</h2>
      <FormTextField
        value={form.memberId}
        onChanged={(memberId) => {
          form.memberId = memberId;
        }}
        hint={translate("point_services_gift_points_text_input_hint")}
        prefixIcon={
          <span className={styles.prefix}>{translate("point_services_gift_points_text_input_prefix")}</span>
        }
        inputPattern="[0-9]"
        maxLength={10}
        inputMode="numeric"
        autoComplete="off"
        validator={(memberId) => form.validateMemberId(memberId)}
      />
    </div>
  );
});
