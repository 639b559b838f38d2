import { observer } from "mobx-react-lite";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import { ConsentsBody } from "#/member/account/consents/consents_body";
import { ConsentsCtrl } from "#/member/account/consents/consents_ctrl";
import { DeleteAccountTab } from "#/member/profile/deletion/delete_account_tab";
import { MemberPage } from "#/member/upkeep/member_page";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { AccountSettingsCtrl } from "./account_settings_ctrl";
import { LoginSettingsTab } from "./login_settings_tab";

export const provide: Provide<"/account_settings"> = (scope) => {
  scope.provide(AccountSettingsCtrl, () => new AccountSettingsCtrl());
  scope.provide(ConsentsCtrl, () => new ConsentsCtrl());
};

export default observer(function AccountSettingsPage() {
  const account = useCtrl(AccountSettingsCtrl);
  const consents = useCtrl(ConsentsCtrl);
  const isFirstPicture = useFirstPicture(account);
  const title = translate("account_settings_title");
  return (
    <MemberPage title={title} selfScrolling>
      <TabbedPagesView
        label={title}
        tabs={[
          { name: "login_settings", label: translate("login_settings") },
          { name: "consents", label: translate("consents_title") },
          { name: "deletion", label: translate("delete_acc") },
        ]}
        tabPages={[
          <LoginSettingsTab key="login_settings" />,
          !isFirstPicture && <ConsentsBody key="consents" />,
          !isFirstPicture && <DeleteAccountTab key="deletion" onLeave={() => account.leave()} />,
        ]}
        onTabChanged={(name) => name === "consents" && void consents.begin()}
      />
      {account.isLoading && account.connectedIssuers && <LoadingOverlay />}
    </MemberPage>
  );
});
