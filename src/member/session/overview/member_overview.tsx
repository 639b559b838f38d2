import { observer } from "mobx-react-lite";
import { accessControl } from "#/core/config/access_control";
import { getMemberFeature } from "#/member/features/member_feature";
import { SessionManager } from "#/member/session/session_manager";
import styles from "./overview.module.css";
import { PlainList } from "./plain_list";

/** What the app knows of the member. */
export const MemberOverview = observer(function MemberOverview() {
  const { profile, savedTravellers } = SessionManager;
  const features = Object.keys(accessControl().features ?? {}).flatMap((id) => getMemberFeature(id) ?? []);
  return (
    <div className={styles.page}>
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
    </div>
  );
});
