import { observer } from "mobx-react-lite";
import { AppForm } from "#/design/forms/app_form";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { AttachmentField } from "#/design/forms/files/attachment_field";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./contact_pelora_page.module.css";
import { attachmentRules, EnquiryFormCtrl } from "./enquiry_form_ctrl";

const required = (text: string) => (text ? undefined : translate("contact_us_required"));

export const EnquiryForm = observer(function EnquiryForm() {
  const enquiry = useCtrl(EnquiryFormCtrl);
  return (
    <AppForm formKey={enquiry.formKey} isKept={enquiry.isSending}>
      <div className={styles.form}>
        <h2>{translate("contact_us_complete_the_form")}</h2>
        <PickerTextField
          label={translate("contact_us_category")}
          value={enquiry.category?.value ?? ""}
          validator={required}
          onPick={() => enquiry.pickCategory()}
        />
        <FormTextField
          hint={translate("contact_us_subject")}
          value={enquiry.subject}
          onChanged={(text) => {
            enquiry.subject = text;
          }}
          maxLength={100}
          validator={required}
          enterKeyHint="next"
        />
        <FormTextField
          hint={translate("contact_us_message")}
          value={enquiry.message}
          onChanged={(text) => {
            enquiry.message = text;
          }}
          multiline
          maxLength={250}
          showCounter
          validator={required}
        />
        <AttachmentField
          label={translate("contact_us_attachment")}
          hint={translate("add_to_pool_points_choose_file_type")}
          buttonText={translate("add_to_pool_points_choose_file")}
          endings={attachmentRules.endings}
          fileName={enquiry.file?.name}
          onPicked={(file) => enquiry.pickAttachment(file)}
          onRemoved={() => enquiry.removeAttachment()}
          error={enquiry.fileError}
          check={() => !enquiry.fileError}
        />
        <BottomActionButton
          label={translate("contact_us_submit")}
          enabled
          loading={enquiry.isSending}
          onPressed={() => enquiry.submit()}
        />
      </div>
    </AppForm>
  );
});
