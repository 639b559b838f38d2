import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { TagChip } from "#/design/base/panels/tag_chip";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { AppForm } from "#/design/forms/app_form";
import { CheckRow } from "#/design/forms/fields/check_row";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { PickerTextField } from "#/design/forms/fields/picker_text_field";
import { AttachmentField } from "#/design/forms/files/attachment_field";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { AddNomineeCtrl } from "#/loyalty/nominees/add_nominee_ctrl";
import type { NomineeDocument, NomineeFormEntry } from "#/loyalty/nominees/nominee_form_entry";
import { NomineeRequestType, requestTypes } from "#/loyalty/nominees/records/nominee_requests";
import { offeredEndings } from "#/loyalty/nominees/rules/attachments";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { ConsentFormLink } from "./consent_form_link";
import styles from "./nominee_form_card.module.css";
import { pickContribution, pickRelationship, relationshipText } from "./pool_choices";

interface Props {
  entry: NomineeFormEntry;
}

const titleOf = ({ id }: NomineeFormEntry): string => `nominee_${id}`;

/** All that the airline wants to know of a new nominee. */
export const NomineeFormCard = observer(function NomineeFormCard({ entry }: Props) {
  const title = translate("add_nominee_form_header");
  const number = entry.isEditable ? "" : entry.newNomineePeloraId;
  return (
    <div className={styles.card}>
      <ExpandablePanel
        initiallyExpanded
        label={() => ownText`Add New Nominee ${title} ${number}`.trim()}
        titleBuilder={() => (
          <span className={styles.title}>
            <span id={titleOf(entry)}>
              {title} {number}
            </span>
            {!entry.isEditable && (
              <TagChip
                text={translate(requestTypes[entry.requestType].label)}
                textStyle={{ type: "tag", color: "neutral1.base" }}
              />
            )}
          </span>
        )}
      >
        <AppForm formKey={entry.fields} isKept>
          <div className={styles.fields}>
            <Details entry={entry} />
            {entry.shouldAddToPool && <PoolFields entry={entry} />}
            <BusyBox isBusy={entry.isBusy}>
              <Actions entry={entry} />
            </BusyBox>
          </div>
        </AppForm>
      </ExpandablePanel>
    </div>
  );
});

const Details = observer(function Details({ entry }: Props) {
  const { requestType, isEditable } = entry;
  return (
    <>
      <PickerTextField
        label={translate("add_nominee_request_type")}
        value={translate(requestTypes[requestType].label)}
        enabled={isEditable}
        onPick={() => pickRequestType(entry)}
      />
      <NumberField entry={entry} field="newNomineePeloraId" label="add_nominee_pelora_id" />
      {requestType === "replacement" && (
        <NumberField
          entry={entry}
          field="existingNomineePeloraId"
          label="add_nominee_current_nominee_id_hint"
        />
      )}
      <DocumentField entry={entry} document="identityDocument" label="add_nominee_identity_document" />
      <CheckRow
        label={translate("add_nominee_add_to_pool_hint")}
        value={entry.shouldAddToPool}
        disabled={!isEditable}
        onChanged={(isIn) => entry.changePool(isIn)}
      />
    </>
  );
});

const emptyErrors = {
  newNomineePeloraId: "add_nominee_pelora_id_empty_error",
  existingNomineePeloraId: "add_nominee_current_nominee_id_empty_error",
};

const NumberField = observer(function NumberField({
  entry,
  field,
  label,
}: Props & { field: keyof typeof emptyErrors; label: string }) {
  return (
    <FormTextField
      hint={translate(label)}
      value={entry[field]}
      onChanged={(number) => {
        entry[field] = number;
      }}
      enabled={entry.isEditable}
      inputPattern="[0-9]"
      inputMode="numeric"
      autoComplete="off"
      validator={(number) => (number ? undefined : translate(emptyErrors[field]))}
    />
  );
});

const DocumentField = observer(function DocumentField({
  entry,
  document,
  label,
}: Props & { document: NomineeDocument; label: string }) {
  return (
    <div>
      <AttachmentField
        label={translate(label)}
        hint={translate(`${label}_hint`)}
        buttonText={translate(`${label}_button`)}
        endings={offeredEndings}
        fileName={entry.documents.get(document)?.name}
        onPicked={entry.isEditable ? (file) => entry.pick(document, file) : undefined}
        error={entry.errors.get(document)}
        formKey={entry.files}
        check={() => entry.checkDocument(document)}
      />
      <p className={styles.note}>{translate("add_nominee_file_info")}</p>
    </div>
  );
});

const PoolFields = observer(function PoolFields({ entry }: Props) {
  const { relationship, contribution, isEditable } = entry;
  return (
    <>
      <PickerTextField
        label={translate("add_nominee_relationship")}
        value={relationshipText(relationship)}
        enabled={isEditable}
        onPick={async () => {
          entry.relationship =
            (await pickRelationship("add_nominee_relationship", relationship)) ?? relationship;
          return undefined;
        }}
      />
      <PickerTextField
        label={translate("add_nominee_contribution")}
        value={String(contribution)}
        enabled={isEditable}
        onPick={async () => {
          entry.contribution =
            (await pickContribution("add_nominee_contribution", contribution)) ?? contribution;
          return undefined;
        }}
      />
      <DocumentField entry={entry} document="signedConsentForm" label="add_nominee_signed_consent_form" />
      <ConsentFormLink text="add_nominee_download_consent" here="add_nominee_download_consent_here" />
    </>
  );
});

const Actions = observer(function Actions({ entry }: Props) {
  const form = useCtrl(AddNomineeCtrl);
  if (!entry.isEditable) {
    return (
      <div className={styles.remove}>
        <TapArea describedBy={titleOf(entry)} onTap={() => form.removeNominee(entry)}>
          <span className={styles.label}>
            <AppSvgIcon name="nominee_trash_can" size={20} color="semantic4.base" />
            {translate("add_nominee_remove")}
          </span>
        </TapArea>
      </div>
    );
  }
  return (
    <div className={styles.actions}>
      <AppSecondaryButton
        label={translate("add_nominee_cancel")}
        padding="12px"
        onPress={() => form.removeUnsavedEntry(entry)}
      />
      <AppButton
        label={translate("add_nominee_save")}
        padding="12px"
        onPress={() => form.saveNominee(entry)}
      />
    </div>
  );
});

async function pickRequestType(entry: NomineeFormEntry): Promise<undefined> {
  const chosen = await showOptionSheet({
    title: translate("add_nominee_request_type"),
    items: NomineeRequestType.values,
    optionOf: (type) => ({ id: type, label: translate(requestTypes[type].label) }),
    selected: entry.requestType,
    sheet: { height: 0.3 },
  });
  if (chosen) entry.requestType = chosen;
}
