import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { HtmlText } from "#/design/base/texts/html_text";
import styles from "./notice_box.module.css";
import { NoticeFrame, NoticeType } from "./notice_frame";

interface Props {
  type: NoticeType;
  title?: string;
  /** Text with markup, also from outside. */
  body?: string;
  /** Plain text. */
  message?: string;
  bullets?: readonly string[];
  /** The code of an error, for whoever asks support. */
  code?: string;
  /** What stands below the texts, in their colour. */
  children?: ReactNode;
}

/** A message that belongs to a place on the page. Errors are read out as soon as they appear. */
export const NoticeBox = observer(function NoticeBox(notice: Props) {
  const { type, title, body, message, bullets = [], code, children } = notice;
  return (
    <div role={type === NoticeType.error ? "alert" : undefined}>
      <NoticeFrame type={type}>
        {title && <p className={styles.title}>{title}</p>}
        {body && <HtmlText html={body} />}
        {message && <p className={styles.message}>{message}</p>}
        {bullets.length > 0 && (
          <ul className={styles.bullets}>
            {bullets.map((bullet) => (
              <li key={bullet}>{bullet}</li>
            ))}
          </ul>
        )}
        {children}
        {code && <p className={styles.code}>({code})</p>}
      </NoticeFrame>
    </div>
  );
});
