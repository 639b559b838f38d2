import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppForm } from "#/design/forms/app_form";
import { FormButtons } from "#/member/profile/shared/form_buttons";
import { showInfoSheet } from "#/member/profile/shared/info_sheet";
import { MemberFormSection } from "#/member/profile/shared/member_form_section";
import { useFreshStart } from "#/member/profile/shared/use_fresh_start";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./personal_details_tab.module.css";
import { isComplete } from "./personal_errors";
import { PersonalInfoCtrl } from "./personal_info_ctrl";
import { AddressFields, ProfileFields, TravelDocumentFields } from "./views/edited_details";
import { ShownAddress, ShownProfile, ShownTravelDocument } from "./views/shown_details";

/** The member's details, to read or to change. */
export const PersonalDetailsTab = observer(function PersonalDetailsTab() {
  const personal = useCtrl(PersonalInfoCtrl);
  const { isEditing, errors } = personal;
  const isFirstPicture = useFirstPicture(isEditing);
  const tab = useFreshStart(isEditing);
  return (
    <div ref={tab} className={styles.tab}>
      <OutdatedNotice record={personal.record} />
      <AppForm key={String(isEditing)} formKey={personal.formKey}>
        <MemberFormSection
          title={translate("my_account_member_profile_title")}
          tag={translate("my_account_tag_completed")}
          isComplete={isComplete(errors.profile)}
          info={{ label: translate("my_account_bottom_sheet_profile_title"), onTap: showProfileInfo }}
        >
          {isEditing ? <ProfileFields /> : <ShownProfile />}
        </MemberFormSection>
        {!isFirstPicture && (
          <>
            <MemberFormSection
              title={translate("my_account_member_travel_document_title")}
              tag={translate("my_account_tag_optional")}
              isComplete={isComplete(errors.travelDocument)}
            >
              {isEditing ? <TravelDocumentFields /> : <ShownTravelDocument />}
            </MemberFormSection>
            <MemberFormSection
              title={translate("my_account_member_address_title")}
              tag={translate("my_account_tag_completed")}
              isComplete={isComplete(errors.address)}
            >
              {isEditing ? <AddressFields /> : <ShownAddress />}
            </MemberFormSection>
          </>
        )}
      </AppForm>
      {!isFirstPicture && <Buttons />}
    </div>
  );
});

const showProfileInfo = () =>
  showInfoSheet({
    handle: "Bottom Sheet profile",
    title: translate("my_account_bottom_sheet_profile_title"),
    content: translate("my_account_bottom_sheet_profile_content"),
    confirm: translate("my_account_bottom_sheet_profile_confirmation"),
  });

const Buttons = observer(function Buttons() {
  const personal = useCtrl(PersonalInfoCtrl);
  const tracked = (label: string, run: () => unknown) => () => {
    personal.track(label);
    return run();
  };
  if (!personal.isEditing) {
    return (
      <AppButton
        label={translate("my_account_edit")}
        width="100%"
        padding="15px"
        onPress={tracked("OTP for editing profile", () => personal.verifyBeforeEdit())}
      />
    );
  }
  return (
    <FormButtons>
      <AppSecondaryButton
        label={translate("cancel")}
        padding="15px"
        onPress={tracked("Cancel Update Profile", () => personal.cancelEdit())}
      />
      <AppButton
        label={translate("my_account_member_save")}
        padding="15px"
        onPress={tracked("Update Profile", () => personal.saveProfile())}
      />
    </FormButtons>
  );
});
