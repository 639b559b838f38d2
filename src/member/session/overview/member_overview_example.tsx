import { observer } from "mobx-react-lite";
import { accessControl } from "#/core/config/access_control";
import { getMemberFeature } from "#/member/features/member_feature";
import { membershipNumber, pointsBalance, tierName } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import styles from "./overview_example.module.css";
import { PlainList } from "./plain_list_example";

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
          {tierName(profile) ?? "No tier"} · {membershipNumber(profile)}
        </p>
        <p>{Number(pointsBalance(profile)).toLocaleString()} points</p>
      </section>
      <PlainList title="Features">{features.map(({ id, title }) => title ?? id)}</PlainList>
      <PlainList title="Travellers">
        {savedTravellers.items?.map(({ firstName, lastName }) => `${firstName} ${lastName}`)}
      </PlainList>
    </div>
  );
});
