import { observer } from "mobx-react-lite";
import type { ErrorDetails } from "#/core/report/error_report";
import { HtmlText } from "#/design/base/texts/html_text";
import { translate } from "#/toolkit/translations";
import { copyErrorDetails } from "./copy_error_details";
import styles from "./notice_box.module.css";
import { NoticeFrame, NoticeType } from "./notice_frame";
import { SingleTapGuard } from "./single_tap_guard";

export interface NoticeMessage {
  readonly title?: string;
  readonly html: string;
  /** The code of an error, for whoever asks support. */
  readonly code?: string;
}

interface Props {
  type: NoticeType;
  message: NoticeMessage;
  /** The details of the error, which a tap on the notice copies. */
  errorDetails?: ErrorDetails;
  onLinkTap?: (address: string) => void;
}

/** A message of the airline's services. */
export const HtmlNotice = observer(function HtmlNotice(notice: Props) {
  const { type, message, errorDetails, onLinkTap } = notice;
  const { title, html, code } = message;
  return (
    <SingleTapGuard
      label={translate("error_details_copy")}
      onTap={errorDetails && (() => copyErrorDetails(errorDetails))}
    >
      <div role={type === NoticeType.error ? "alert" : undefined}>
        <NoticeFrame type={type}>
          {title && <p className={styles.message}>{title}</p>}
          <HtmlText html={html} onLinkTap={onLinkTap} />
          {code && <p className={styles.code}>({code})</p>}
        </NoticeFrame>
      </div>
    </SingleTapGuard>
  );
});
