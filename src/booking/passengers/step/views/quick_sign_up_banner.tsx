import { observer } from "mobx-react-lite";
import { useId } from "react";
import { PassengerDetailsFormCtrl } from "#/booking/passengers/step/passenger_details_form_ctrl";
import { trackConsent } from "#/booking/passengers/step/passenger_step_tracking";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./quick_sign_up_banner.module.css";

/** The banner by which guests join the airline's programme with their booking. */
export const QuickSignUpBanner = observer(function QuickSignUpBanner() {
  const form = useCtrl(PassengerDetailsFormCtrl);
  const title = useId();
  return (
    <section className={styles.banner} aria-labelledby={title}>
      <h3 id={title}>{translate("booking_pax_info_sign_up_banner_title")}</h3>
      <CheckRow
        label={translate("booking_pax_info_sign_up_banner_checkbox_title")}
        labelStyle={{ type: "b2", color: "primary2.base" }}
        value={form.quickSignUp}
        onChanged={(isOn) => {
          trackConsent("Pelora QSU", isOn);
          form.quickSignUp = isOn;
        }}
      />
      <p>{translate("booking_pax_info_sign_up_banner_checkbox_desc")}</p>
    </section>
  );
});
