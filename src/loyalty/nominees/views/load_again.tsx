import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { translate } from "#/toolkit/translations";
import styles from "./section.module.css";

/** A notice that takes the place of a part of the page that couldn't be loaded. */
export const LoadAgain = observer(function LoadAgain({ onRetry }: { onRetry: () => unknown }) {
  return (
    <NoticeBox type={NoticeType.error} message={translate("error_general")}>
      <TapArea onTap={onRetry}>
        <span className={styles.link}>{translate("alert_try_again")}</span>
      </TapArea>
    </NoticeBox>
  );
});
