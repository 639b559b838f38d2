import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { DeleteAccountTab } from "./deletion/delete_account_tab";

const pages = {
  "Personal information": "/personal_information",
  "Contact details": "/contact_information",
  Travellers: "/my_travellers",
  Preferences: "/travel_preferences",
  "Delete account": "/delete_account",
} as const;

/** What members tell the airline about themselves. Sign in first. */
export default observer(function ProfileGallery() {
  return (
    <>
      {Object.entries(pages).map(([label, route]) => (
        <AppSecondaryButton key={route} label={label} onPress={() => appNavigator.open(route, {})} />
      ))}
      <DeleteAccountTab onCancel={() => {}} />
    </>
  );
});
