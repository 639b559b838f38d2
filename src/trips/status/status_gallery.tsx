import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";

/** Looks up how flights stand. */
export default observer(function StatusGallery() {
  return <AppSecondaryButton label="Flight status" onPress={() => appNavigator.open("/flight_status")} />;
});
