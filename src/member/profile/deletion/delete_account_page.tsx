import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { useCloseAtSignOut } from "#/member/session/use_close_at_sign_out";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import styles from "./delete_account.module.css";
import { DeleteAccountCtrl } from "./delete_account_ctrl";
import { openDeletionQuestions } from "./deletion_pages";

export const provide: Provide<"/delete_account"> = (scope) =>
  scope.provide(DeleteAccountCtrl, () => new DeleteAccountCtrl());

export default observer(function DeleteAccountPage() {
  const deletion = useCtrl(DeleteAccountCtrl);
  useCloseAtSignOut();
  const title = translate("delete_acc_question");
  return (
    <div className={styles.page}>
      <div className={styles.content}>
        <h1 id={useTitleId()}>{title}</h1>
        <img src={resolveResourcePath("acc_delete_illustration.svg")} alt={title} />
        <p>{translate("delete_acc_desc")}</p>
        <TapArea
          label={ownText`${translate("learn_more")} about deleting your account`}
          onTap={openDeletionQuestions}
        >
          <span className={styles.link}>{translate("learn_more")}</span>
        </TapArea>
      </div>
      <div className={styles.pageButtons}>
        <AppButton
          label={translate("continue")}
          width="100%"
          padding="15px"
          onPress={() => deletion.requestDeletion()}
        />
        <AppSecondaryButton
          label={translate("cancel")}
          width="100%"
          padding="15px"
          onPress={() => deletion.cancel()}
        />
      </div>
    </div>
  );
});
