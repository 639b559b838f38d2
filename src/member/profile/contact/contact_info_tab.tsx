import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { showInfoSheet } from "#/member/profile/shared/info_sheet";
import { MemberFormSection } from "#/member/profile/shared/member_form_section";
import { ShownField } from "#/member/profile/shared/shown_field";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./contact_information.module.css";
import { ContactInformationCtrl } from "./contact_information_ctrl";

/** The member's contact details, the same as on their own page, beside the member's other details. */
export const ContactInfoTab = observer(function ContactInfoTab() {
  const contact = useCtrl(ContactInformationCtrl);
  const { email, phone } = contact;
  return (
    <div className={styles.tab}>
      <OutdatedNotice record={contact.record} />
      <MemberFormSection
        title={translate("contact_info_title")}
        tag={translate("my_account_tag_completed")}
        isComplete={email !== "" && phone !== ""}
      >
        <ShownField
          label={translate("contact_info_email")}
          value={email}
          trailing={
            <TapArea label={ownText`Contact Info`} onTap={showEmailInfo}>
              <AppSvgIcon name="icon_info" size={20} color="primary1.base" />
            </TapArea>
          }
        />
        <ShownField label={translate("contact_info_mobile_number")} value={phone} />
      </MemberFormSection>
      <AppButton
        label={translate("contact_info_update_button")}
        width="100%"
        padding="15px"
        onPress={() => contact.openContactUpdate()}
      />
    </div>
  );
});

const showEmailInfo = () =>
  showInfoSheet({
    handle: "Contact Info Bottom Sheet",
    title: translate("contact_info_bottom_sheet_email_title"),
    content: translate("contact_info_bottom_sheet_email_content"),
    confirm: translate("contact_info_bottom_sheet_email_confirmation"),
  });
