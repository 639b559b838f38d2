import { observer } from "mobx-react-lite";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { translate } from "#/toolkit/translations";
import styles from "./unavailable_notice.module.css";

export const UnavailableNotice = observer(function UnavailableNotice() {
  return (
    <div className={styles.notice}>
      <NoticeBox
        type="error"
        title={translate("check_in_boarding_pass_unavailable_title")}
        message={translate("check_in_boarding_pass_unavailable_desc")}
      />
    </div>
  );
});
