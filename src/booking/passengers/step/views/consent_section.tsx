import { observer } from "mobx-react-lite";
import { PassengerDetailsFormCtrl } from "#/booking/passengers/step/passenger_details_form_ctrl";
import { trackConsent } from "#/booking/passengers/step/passenger_step_tracking";
import { openPrivacyPage } from "#/booking/passengers/step/privacy_page";
import { LinkedText } from "#/design/base/texts/linked_text";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";

/**
 * The part that tells what the airline does with people's details, and asks whether it may send them more than their tickets.
 */
export const ConsentSection = observer(function ConsentSection() {
  const form = useCtrl(PassengerDetailsFormCtrl);
  const link = {
    key: "link",
    text: translate("booking_pax_info_tnc_cta"),
    style: { type: "b2", color: "primary1.base" },
    onTap: openPrivacyPage,
  };
  return (
    <div>
      <LinkedText
        text={`${translate("booking_pax_info_tnc")} @link`}
        spans={[link]}
        style={{ type: "b2bk", color: "neutral2.exdark" }}
      />
      <CheckRow
        label={translate("booking_pax_info_newsletter")}
        value={form.newsletter}
        onChanged={(isOn) => {
          trackConsent("Newsletter", isOn);
          form.newsletter = isOn;
        }}
      />
    </div>
  );
});
