import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AnimationView } from "#/design/base/pictures/animation_view";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { Picture } from "#/design/base/pictures/picture";
import { EmailText } from "#/design/base/texts/email_text";
import { trackAreaTap } from "#/member/area/member_web_pages";
import { MyPeloraCtrl } from "#/member/area/my_pelora_ctrl";
import { buildMemberCardData } from "#/member/area/rules/member_card";
import { getMemberFeature } from "#/member/features/member_feature";
import { emailAddress } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { useCtrl } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./member_greeting.module.css";

const useCelebration = (): boolean =>
  useCtrl(MyPeloraCtrl).isBirthday && getMemberFeature("member_birthday_wish") !== undefined;

/** The confetti on a member's birthday, which falls once. */
export const MemberConfetti = observer(function MemberConfetti() {
  if (!useCelebration()) return null;
  return (
    <div className={styles.confetti}>
      <AnimationView name="confetti.json" height="100%" />
    </div>
  );
});

/** Welcomes members, and tells how complete their profile is. */
export const MemberGreeting = observer(function MemberGreeting() {
  const { profile } = SessionManager;
  const { name } = buildMemberCardData(profile);
  const completeness = profile.profileCompleteness ?? 0;
  return (
    <div className={styles.greeting}>
      {useCelebration() ? (
        <p className={styles.welcome}>
          {translate("pelora_birthday_greetings", { name })}
          <Picture address={resolveResourcePath("partyhat.png")} width={20} height={20} />
        </p>
      ) : (
        <p className={styles.welcome}>{translate("pelora_welcome", { name })}</p>
      )}
      {completeness > 99 ? (
        <p className={styles.email}>
          <EmailText address={emailAddress(profile) ?? ""} />
        </p>
      ) : (
        <ProfileCompleteness percent={completeness} />
      )}
    </div>
  );
});

const ProfileCompleteness = observer(function ProfileCompleteness({ percent }: { percent: number }) {
  const text = translate("pelora_completeness", { completeness: String(percent) });
  return (
    <div className={styles.completeness}>
      <span>{text}</span>
      <div className={styles.bar}>
        <div style={{ inlineSize: `${percent}%` }} />
      </div>
      <TapArea
        label={ownText`expand ${text}`}
        onTap={() => {
          trackAreaTap("Profile Completeness");
          return appNavigator.open("/personal_information", { initialEdit: true });
        }}
      >
        <AppSvgIcon name="angle_right" size={16} color="currentColor" className={styles.onwards} />
      </TapArea>
    </div>
  );
});
