import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { ownText } from "#/toolkit/own_text";
import styles from "./notice_frame.module.css";

export const NoticeType = enumeration("NoticeType", "error", "info", "success", "warning");
export type NoticeType = ValueOf<typeof NoticeType>;

const icons = {
  error: { name: "circle-exclamation", color: "semantic4.base" },
  warning: { name: "circle-exclamation", color: "semantic3.base" },
  info: { name: "circle_icon_info", color: "primary1.base" },
  success: { name: "circle_check_green", color: "semantic1.base" },
};

function nameOf(type: NoticeType): string {
  if (type === NoticeType.error) return ownText`error`;
  if (type === NoticeType.warning) return ownText`warning`;
  return type === NoticeType.success ? ownText`success` : ownText`info`;
}

interface Props {
  type: NoticeType;
  /** The content, in the notice's text colour. `var(--notice-accent)` is that of its icon. */
  children: ReactNode;
}

/** The tinted box with an icon that all notices have in common. */
export const NoticeFrame = observer(function NoticeFrame({ type, children }: Props) {
  return (
    <div className={`${styles.frame} ${styles[type]}`}>
      <AppSvgIcon {...icons[type]} size={15} label={nameOf(type)} className={styles.icon} />
      <div className={styles.content}>{children}</div>
    </div>
  );
});
