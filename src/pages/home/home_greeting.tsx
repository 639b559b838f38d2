import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { Picture } from "#/design/base/pictures/picture";
import { lineLimit } from "#/design/base/tokens/text_look";
import { getMemberFeature } from "#/member/features/member_feature";
import { greetedName } from "#/member/session/member_name";
import { SessionManager } from "#/member/session/session_manager";
import { isSignedIn } from "#/member/session/signed_in";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./home_greeting.module.css";

interface Props {
  isBirthday: boolean;
  onTap: () => unknown;
}

/** The member's card and name, or the way to become one. */
export const HomeGreeting = observer(function HomeGreeting({ isBirthday, onTap }: Props) {
  const { press } = usePress(onTap);
  const name = greetedName(SessionManager.profile);
  const isCelebrated = isSignedIn() && isBirthday && Boolean(getMemberFeature("member_birthday_wish"));
  const greeting = isCelebrated ? "pelora_birthday_greetings" : "home_welcome_member";
  return (
    <button type="button" className={styles.greeting} onClick={press}>
      <MemberCard />
      {/* Only a name may end in dots. */}
      <span className={styles.words} style={lineLimit(isSignedIn() ? 2 : 4, "ellipsis")}>
        {isSignedIn() ? translate(greeting, { name }) : translate("home_login_prompt")}
      </span>
      {isCelebrated && <Picture address={resolveResourcePath("partyhat.png")} width={20} height={20} />}
    </button>
  );
});

const cards: Readonly<Record<string, string>> = {
  PLAT: "pelora_plat_small.webp",
  GOLD: "pelora_gold_small.webp",
  SILV: "pelora_silver_small.webp",
  BLUE: "pelora_blue_small.webp",
};

const MemberCard = observer(function MemberCard() {
  if (!isSignedIn())
    return <AppSvgIcon name="pelora_default" label={ownText`Pelora Card`} size={15} color="neutral1.base" />;
  const { complementaryFfTier, ffTier } = SessionManager.profile;
  const card = cards[(complementaryFfTier || ffTier || "").toUpperCase()];
  return card && <Picture address={resolveResourcePath(card)} width={36} height={23} fade={0} />;
});
