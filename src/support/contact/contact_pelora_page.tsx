import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { EmailText } from "#/design/base/texts/email_text";
import { withColon } from "#/design/base/texts/with_colon";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { Lockable } from "#/design/forms/waiting/lockable";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import styles from "./contact_pelora_page.module.css";
import { EnquiryForm } from "./enquiry_form";
import { EnquiryFormCtrl } from "./enquiry_form_ctrl";

export const provide: Provide<"/contact_pelora"> = (scope) =>
  scope.provide(EnquiryFormCtrl, () => new EnquiryFormCtrl());

/** How to reach the programme, and a form to write to it. */
export default observer(function ContactPeloraPage() {
  const { isSending } = useCtrl(EnquiryFormCtrl);
  return (
    <AppPage title={translate("contact_us_title")}>
      <ContactUsInfoPanel />
      <ContactUsStatusBanner />
      <Lockable isLocked={isSending}>
        <EnquiryForm />
      </Lockable>
    </AppPage>
  );
});

const ContactUsInfoPanel = observer(function ContactUsInfoPanel() {
  return (
    <section className={styles.info}>
      <p>
        <b>{withColon(translate("contact_us_call_us"))}</b> {translate("contact_us_global")}
      </p>
      <p>• {translate("contact_us_within")}</p>
      <p>• {translate("contact_us_outside")}</p>
      <p>
        <b>{withColon(translate("contact_us_email_us"))}</b>{" "}
        <EmailText address={translate("contact_us_email")} />
      </p>
    </section>
  );
});

/** People send at the end of the page, and read here how it went. */
const ContactUsStatusBanner = observer(function ContactUsStatusBanner() {
  const { result } = useCtrl(EnquiryFormCtrl);
  return (
    <div ref={useScrollToError(result)} className={styles.status} role="status">
      {result && <p data-success={result.isSuccess}>{result.message}</p>}
    </div>
  );
});
