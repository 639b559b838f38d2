import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FormButtons } from "#/member/profile/shared/form_buttons";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./delete_account.module.css";
import { openDeletionForm, openDeletionQuestions } from "./deletion_pages";

/** The way to delete an account, the same as on its own page, among the settings of an account. `onLeave` closes those. */
export const DeleteAccountTab = observer(function DeleteAccountTab({ onLeave }: { onLeave: () => void }) {
  return (
    <div className={styles.tab}>
      <div className={styles.content}>
        <AppSvgIcon
          name="ico_delete_account"
          size={64}
          color="primary1.base"
          label={ownText`delete account icon`}
        />
        <h2>{translate("delete_acc_question")}</h2>
        <p>{translate("delete_acc_desc")}</p>
        <TapArea onTap={openDeletionQuestions}>
          <span className={styles.linkWithIcon}>
            <span className={styles.link}>{translate("learn_more")}</span>
            <AppSvgIcon name="hyperlink_blue" size={16} color="primary1.base" />
          </span>
        </TapArea>
      </div>
      <div className={styles.tabButtons}>
        <FormButtons>
          <AppSecondaryButton label={translate("cancel")} padding="15px" onPress={onLeave} />
          <AppButton
            label={translate("continue")}
            padding="15px"
            onPress={async () => (await openDeletionForm()) && onLeave()}
          />
        </FormButtons>
      </div>
    </div>
  );
});
