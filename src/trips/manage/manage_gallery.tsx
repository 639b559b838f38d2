import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { showAddTripSheet } from "./add_trip_sheet";

/** Ways to a booking on the airline's web site. */
export default observer(function ManageGallery() {
  return (
    <>
      <AppSecondaryButton label="Add a trip" onPress={showAddTripSheet} />
      <AppSecondaryButton
        label="Manage GU5E8T"
        onPress={() => appNavigator.open("/manage_booking", { lastName: "Marlow", pnrOrEticket: "GU5E8T" })}
      />
      <AppSecondaryButton label="Fix your plan" onPress={() => appNavigator.open("/fix_plan")} />
    </>
  );
});
