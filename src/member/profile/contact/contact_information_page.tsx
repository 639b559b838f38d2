import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { EmailText } from "#/design/base/texts/email_text";
import { MemberPage } from "#/member/upkeep/member_page";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import styles from "./contact_information.module.css";
import { ContactInformationCtrl } from "./contact_information_ctrl";

export const provide: Provide<"/contact_information"> = (scope) =>
  scope.provide(ContactInformationCtrl, () => new ContactInformationCtrl());

export default observer(function ContactInformationPage() {
  const contact = useCtrl(ContactInformationCtrl);
  return (
    <MemberPage title={translate("contact_info_title")}>
      <div className={styles.page}>
        <OutdatedNotice record={contact.record} />
        <Contact label={translate("contact_info_email")} value={contact.email}>
          <AppSvgIcon name="acc_lock" color="neutral2.dark" />
        </Contact>
        <Contact label={translate("contact_info_mobile_number")} value={contact.phone}>
          <TapArea label={translate("contact_info_update_button")} onTap={() => contact.openContactUpdate()}>
            <AppSvgIcon name="icon_edit" color="primary1.dark" />
          </TapArea>
        </Contact>
      </div>
      {contact.isBusy && <LoadingOverlay />}
    </MemberPage>
  );
});

const Contact = observer(function Contact(contact: { label: string; value: string; children: ReactNode }) {
  return (
    <div className={styles.contact}>
      <span>{contact.label}</span>
      <div className={styles.value}>
        <span>
          <EmailText address={contact.value} />
        </span>
        {contact.children}
      </div>
    </div>
  );
});
