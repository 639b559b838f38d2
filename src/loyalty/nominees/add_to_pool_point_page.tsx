import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { AppForm } from "#/design/forms/app_form";
import { CheckRow } from "#/design/forms/fields/check_row";
import { SelectorField } from "#/design/forms/fields/selector_field";
import { AttachmentField } from "#/design/forms/files/attachment_field";
import { BottomActionButton } from "#/design/forms/waiting/bottom_action_button";
import { Lockable } from "#/design/forms/waiting/lockable";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { AddToPoolPointCtrl } from "./add_to_pool_point_ctrl";
import { offeredEndings } from "./rules/attachments";
import { nameWithNumber } from "./rules/nominee_status";
import { ConsentFormLink } from "./views/consent_form_link";
import { pickContribution, pickRelationship, relationshipText } from "./views/pool_choices";
import styles from "./views/section.module.css";

export const provide: Provide<"/add_to_pool_point"> = (scope, { peloraId }) =>
  scope.provide(AddToPoolPointCtrl, () => new AddToPoolPointCtrl(peloraId));

/** How high the sheets are, in parts of the screen's height. */
const SHEET = 0.65;

export default observer(function AddToPoolPointPage() {
  const form = useCtrl(AddToPoolPointCtrl);
  const title = translate("add_to_pool_points_title");
  return (
    <AppPage
      title={title}
      leading={<ToolbarCloseButton label={ownText`go back from ${title}`} />}
      footer={<SubmitBar />}
    >
      <Lockable isLocked={form.isSubmitting} fillsPage>
        <div className={`${styles.section} ${styles.inset} ${styles.tall}`}>
          <AppForm isKept={form.isSubmitting}>
            <Whom />
            <Choices />
            <ConsentForm />
            <CheckRow
              label={translate("add_to_pool_points_information_submit_desc")}
              needed={translate("add_to_pool_points_confirmation")}
              value={form.agreed}
              onChanged={(agreed) => {
                form.agreed = agreed;
              }}
            />
          </AppForm>
        </div>
      </Lockable>
    </AppPage>
  );
});

const Whom = observer(function Whom() {
  const { nominee, peloraId } = useCtrl(AddToPoolPointCtrl);
  return <h2 className={styles.heading}>{nominee ? nameWithNumber(nominee) : peloraId}</h2>;
});

const Choices = observer(function Choices() {
  const form = useCtrl(AddToPoolPointCtrl);
  const { relationship, contribution } = form;
  return (
    <>
      <SelectorField
        label={translate("add_to_pool_points_relationship")}
        value={relationshipText(relationship)}
        showLabel
        onTap={async () => {
          const chosen = await pickRelationship("add_to_pool_points_relationship", relationship, SHEET);
          form.relationship = chosen ?? relationship;
        }}
      />
      <SelectorField
        label={translate("add_to_pool_points_contribution")}
        value={String(contribution)}
        showLabel
        onTap={async () => {
          const chosen = await pickContribution("add_to_pool_points_contribution", contribution, SHEET);
          form.contribution = chosen ?? contribution;
        }}
      />
    </>
  );
});

const ConsentForm = observer(function ConsentForm() {
  const form = useCtrl(AddToPoolPointCtrl);
  return (
    <>
      <AttachmentField
        label={translate("add_to_pool_points_upload_attach_title")}
        hint={translate("add_to_pool_points_upload_attachment")}
        buttonText={translate("add_to_pool_points_choose_file")}
        endings={offeredEndings}
        fileName={form.pickedFile?.name}
        onPicked={(file) => form.pickConsentForm(file)}
        error={form.fileError}
      />
      <p>{translate("add_to_pool_points_choose_file_type")}</p>
      <ConsentFormLink
        text="add_to_pool_points_download_consent_form_label"
        here="add_to_pool_points_download_consent_form_here"
      />
    </>
  );
});

const SubmitBar = observer(function SubmitBar() {
  const form = useCtrl(AddToPoolPointCtrl);
  return (
    <BottomActionButton
      label={translate("add_to_pool_points_submit_title")}
      enabled={form.canSubmit}
      loading={form.isSubmitting}
      onPressed={() => form.submit()}
    />
  );
});
