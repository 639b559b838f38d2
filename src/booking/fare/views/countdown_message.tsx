import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeFrame, NoticeType } from "#/design/base/notices/notice_frame";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { CountdownBar } from "#/design/cards/motion/countdown_bar";
import { ownText } from "#/toolkit/own_text";
import styles from "./countdown_message.module.css";

interface Props {
  type: NoticeType;
  /** Called when people close the notice, or its 10 seconds are over. */
  onClose: () => void;
  /** The notice's content. In it, `var(--notice-accent)` is the colour of the notice's icon. */
  children: ReactNode;
}

const colours = {
  error: "semantic4.base",
  warning: "semantic3.base",
  info: "primary1.base",
  success: "semantic1.base",
};

/** A notice that asks to be taken away after 10 s. */
const CountdownMessage = observer(function CountdownMessage({ type, onClose, children }: Props) {
  return (
    <div role={type === NoticeType.error ? "alert" : "status"}>
      <NoticeFrame type={type}>
        <div className={styles.row}>
          <div className={styles.content}>{children}</div>
          <TapArea label={ownText`Close countdown message`} onTap={onClose}>
            <span className={styles.close}>
              <AppSvgIcon name="icon_close" size={20} color="primary2.base" />
            </span>
          </TapArea>
        </div>
      </NoticeFrame>
      <CountdownBar colour={colours[type]} onFinished={onClose} />
    </div>
  );
});

/** A `CountdownMessage` of a few words. */
export const CountdownNotice = observer(function CountdownNotice(notice: {
  message: string;
  type: NoticeType;
  onClose: () => void;
}) {
  return (
    <CountdownMessage type={notice.type} onClose={notice.onClose}>
      <span className={styles.message}>{notice.message}</span>
    </CountdownMessage>
  );
});
