import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { CompanionContactCard, CompanionEmptyState } from "./companion/companion_views";
import styles from "./companion/companion_views.module.css";

const pages = {
  "Account settings": "/account_settings",
  Consents: "/consents",
  Invitations: "/invite_earn",
  Companion: "/spouse",
} as const;

const companion = {
  email: "elena.sutherland@example.com",
  phone: { countryCallingCode: "+44", number: "7700900142" },
  name: { firstName: "Elena", lastName: "Sutherland", title: "MRS" },
  membershipId: "800100094",
};

/** How members sign in, what they agree to and whom they bring along. Sign in first. */
export default observer(function AccountGallery() {
  return (
    <>
      {Object.entries(pages).map(([label, route]) => (
        <AppSecondaryButton key={route} label={label} onPress={() => appNavigator.open(route)} />
      ))}
      <div className={styles.page}>
        <CompanionContactCard
          profile={companion}
          description="Your companion"
          idLabel="Pelora ID"
          nameLabel="Name"
          noteContact="pelora@talvora.example"
        />
        <CompanionEmptyState />
      </div>
    </>
  );
});
