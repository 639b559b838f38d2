import { observer } from "mobx-react-lite";
import { accessControl } from "../../../core/config/access_control";
import { AppButton } from "../../../design/base/buttons/app_button";
import { AppSecondaryButton } from "../../../design/base/buttons/app_secondary_button";
import { useCtrl } from "../../../toolkit/entry_context";
import { getMemberFeature } from "../../features/member_feature";
import { SessionManager } from "../session_manager";
import { LoginCtrl } from "./login_ctrl";
import styles from "./login_page.module.css";
import { PlainList } from "./plain_list";

export const MemberOverview = observer(function MemberOverview() {
  const login = useCtrl(LoginCtrl);
  const { profile, savedTravellers } = SessionManager;
  const features = Object.keys(accessControl().features ?? {}).flatMap((id) => getMemberFeature(id) ?? []);
  return (
    <>
      <section>
        <h2>
          {profile.firstName} {profile.lastName}
        </h2>
        <p>
          {profile.PREF_AIR_FREQ_LEVEL_NAME_1_1 ?? "No tier"} · {profile.PREF_AIR_FREQ_NUMBER_1_1}
        </p>
        <p>{Number(profile.PREF_AIR_FREQ_MILES_1_1).toLocaleString()} points</p>
      </section>
      <PlainList title="Features">{features.map(({ id, title }) => title ?? id)}</PlainList>
      <PlainList title="Travellers">
        {savedTravellers.items?.map(({ firstName, lastName }) => `${firstName} ${lastName}`)}
      </PlainList>
      <div className={styles.buttons}>
        <AppButton label="Done" onPress={() => login.finish()} />
        <AppSecondaryButton label="Refresh" onPress={() => login.refresh()} />
        <AppSecondaryButton label="Log out" onPress={() => login.signOut()} />
      </div>
    </>
  );
});
