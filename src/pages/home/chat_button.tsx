import { observer } from "mobx-react-lite";
import { trackButtonTap } from "#/analytics/tracking";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { openLinkTarget } from "#/core/link_target";
import { TapArea } from "#/design/base/buttons/tap_area";
import { Picture } from "#/design/base/pictures/picture";
import { getMemberFeature } from "#/member/features/member_feature";
import { translate } from "#/toolkit/translations";

/** The size of the button, in px: so much room is beside the greeting. */
const SIZE = 56;

const ownIcon = () => <Picture address={resolveResourcePath("icon_nerys.webp")} width={SIZE} height={SIZE} />;

/** The way to the airline's assistant, for those who have it. */
export const ChatButton = observer(function ChatButton() {
  const { icon, data } = getMemberFeature("chatbot_nerys", "home") ?? {};
  if (!icon) return null;
  const openChat = async () => {
    const link = data?.navigate;
    if (typeof link !== "string" || !link) return;
    trackButtonTap("Chat with Nerys", "/home");
    await openLinkTarget(link, { title: translate("chat_with_nerys") });
  };
  return (
    <TapArea label={translate("chat_with_nerys")} onTap={openChat}>
      <Picture address={icon} width={SIZE} height={SIZE} placeholder={ownIcon()} fallbackView={ownIcon()} />
    </TapArea>
  );
});
