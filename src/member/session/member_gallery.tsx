import { observer } from "mobx-react-lite";
import { AppButton } from "../../design/base/buttons/app_button";
import { AppSecondaryButton } from "../../design/base/buttons/app_secondary_button";
import { navigator } from "../../toolkit/navigator";
import { translate } from "../../toolkit/translations";
import { showLoyaltyMaintenanceDialog } from "../features/feature_maintenance";
import { getLoginStatusLabel } from "../features/member_feature";
import { checkLogoutNeeded, showSessionExpiredNotice } from "./session_expired";
import { SessionManager } from "./session_manager";

/** Who is signed in, and what people are told when that ends. */
export default observer(function MemberGallery() {
  const { firstName, lastName } = SessionManager.profile;
  return (
    <>
      <p>
        {lastName ? `${firstName} ${lastName}` : "Nobody"} ({getLoginStatusLabel()})
      </p>
      <AppButton label="Sign in, look around, log out" onPress={() => navigator.open("/login")} />
      <AppSecondaryButton label="Session expired" onPress={() => checkLogoutNeeded({ code: "400" })} />
      <AppSecondaryButton label="Session expired, notice only" onPress={showSessionExpiredNotice} />
      <AppSecondaryButton
        label="Maintenance"
        onPress={() =>
          showLoyaltyMaintenanceDialog(translate("pelora_maintenance_dialog_body_feature_unavailable"))
        }
      />
    </>
  );
});
