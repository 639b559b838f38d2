import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { RadioField } from "#/design/forms/fields/radio_field";
import { showLoyaltyMaintenanceDialog } from "#/member/features/feature_maintenance";
import { getLoginStatusLabel } from "#/member/features/member_feature";
import { browserBiometrics } from "#/platform/local_authentication";
import { appNavigator } from "#/toolkit/navigator";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { loginWithCustomTab } from "./custom_tab/custom_tab_login";
import { logout } from "./logout";
import { getPeloraRemoteDataSource } from "./member_services";
import { MemberOverview } from "./overview/member_overview_example";
import { StoredTrips } from "./overview/stored_trips_example";
import { StoredTripsCtrl } from "./overview/trips_reader_example";
import { refreshProfile } from "./profile_refresh";
import { checkLogoutNeeded } from "./session_expired";
import { SessionManager } from "./session_manager";

const showStoredTrips = () =>
  showSheet(() => <StoredTrips />, {
    label: "Trips",
    provide: (scope) => scope.provide(StoredTripsCtrl, () => new StoredTripsCtrl()),
  });

/** How the check by finger or face ends, which a desk doesn't have. */
const BiometricsField = observer(function BiometricsField() {
  const [check, setCheck] = useState(browserBiometrics.check);
  return (
    <RadioField
      label="Finger or face"
      options={[
        { value: "none", label: "Can't be checked" },
        { value: "passes", label: "Are the owner's" },
        { value: "refuses", label: "Are somebody else's" },
      ]}
      value={check}
      onSelected={(value) => {
        browserBiometrics.check = value;
        setCheck(value);
      }}
    />
  );
});

/** Who is signed in, and what people are told when that ends. */
export default observer(function MemberGallery() {
  const { firstName, lastName } = SessionManager.profile;
  return (
    <>
      <p>
        {lastName ? `${firstName} ${lastName}` : "Nobody"} ({getLoginStatusLabel()})
      </p>
      {lastName ? (
        <>
          <MemberOverview />
          <AppButton label="Log out" onPress={logout} />
          <AppSecondaryButton
            label="Refresh"
            onPress={() => refreshProfile(getPeloraRemoteDataSource("gallery"), { withTravellers: true })}
          />
        </>
      ) : (
        <>
          <AppButton label="Sign in" onPress={() => appNavigator.open("/login")} />
          <AppSecondaryButton label="Sign in in a browser tab" onPress={loginWithCustomTab} />
          <BiometricsField />
        </>
      )}
      <AppSecondaryButton label="Trips on this phone" onPress={showStoredTrips} />
      <AppSecondaryButton label="Session expired" onPress={() => checkLogoutNeeded({ code: "400" })} />
      <AppSecondaryButton
        label="Maintenance"
        onPress={() =>
          showLoyaltyMaintenanceDialog(translate("pelora_maintenance_dialog_body_feature_unavailable"))
        }
      />
    </>
  );
});
