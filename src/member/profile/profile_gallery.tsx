import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { MemberRecord } from "#/member/upkeep/member_record";
import { OutdatedNotice } from "#/member/upkeep/outdated_notice";
import { appNavigator } from "#/toolkit/navigator";
import { DeleteAccountTab } from "./deletion/delete_account_tab";

const pages = {
  "Personal information": "/personal_information",
  "Contact details": "/contact_information",
  Travellers: "/my_travellers",
  Preferences: "/travel_preferences",
  "Delete account": "/delete_account",
} as const;

/** A record of which the last reading has failed. The next one won't. */
const outdated = new MemberRecord(undefined, async () => {});

/** What members tell the airline about themselves. Sign in first. */
export default observer(function ProfileGallery() {
  useState(() => {
    outdated.isOutdated = true;
  });
  return (
    <>
      <OutdatedNotice record={outdated} />
      {Object.entries(pages).map(([label, route]) => (
        <AppSecondaryButton key={route} label={label} onPress={() => appNavigator.open(route, {})} />
      ))}
      <DeleteAccountTab onLeave={() => {}} />
    </>
  );
});
