import { observer } from "mobx-react-lite";
import { RAIL_CHECK_IN } from "#/checkin/journeys/journeys_settings";
import type { JourneyMessage } from "#/checkin/journeys/rules/journey_messages";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { LinkedText } from "#/design/base/texts/linked_text";
import { translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import styles from "./journey_message_notice.module.css";

/** Why a journey can't be checked in, or what is still open. */
export const JourneyMessageNotice = observer(function JourneyMessageNotice({
  message: { type, title, text, bullets, linkedTitle, linkedBullet },
}: {
  message: JourneyMessage;
}) {
  // What stands below a title with a link can't stand above it.
  if (linkedTitle)
    return (
      <NoticeBox type={type}>
        <RailLink text={linkedTitle} />
        <p>{text}</p>
      </NoticeBox>
    );
  return (
    <NoticeBox type={type} title={title} message={text} bullets={bullets}>
      {linkedBullet && (
        <div className={styles.linked}>
          <RailLink text={linkedBullet} />
        </div>
      )}
    </NoticeBox>
  );
});

const RailLink = observer(function RailLink({ text }: { text: string }) {
  return (
    <LinkedText
      text={text}
      spans={[
        {
          key: "here",
          text: translate("check_in_journey_msg_acces_rail"),
          style: { type: "b2b", color: "primary1.base" },
          onTap: () => openInCustomTab(RAIL_CHECK_IN),
        },
      ]}
    />
  );
});
