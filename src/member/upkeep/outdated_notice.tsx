import { observer } from "mobx-react-lite";
import { describeFailure } from "#/core/http/describe_failure";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { showLoadingDuring } from "#/design/base/panels/show_loading_during";
import { memberFailure } from "#/member/session/member_failure";
import { showToaster } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import type { MemberRecord } from "./member_record";
import styles from "./outdated_notice.module.css";

/** Says that a page may show something old, and has people ask again. */
export const OutdatedNotice = observer(function OutdatedNotice({ record }: { record: MemberRecord }) {
  if (!record.isOutdated) return null;
  return (
    <div className={styles.notice} role="alert">
      <NoticeBox type="warning" message={translate("member_record_outdated")}>
        <TapArea onTap={() => readAgain(record)}>
          <span className={styles.retry}>{translate("alert_try_again")}</span>
        </TapArea>
      </NoticeBox>
    </div>
  );
});

async function readAgain(record: MemberRecord): Promise<void> {
  try {
    await showLoadingDuring(record.read());
  } catch (error) {
    const what = translate("member_record_outdated");
    showToaster(memberFailure(error, describeFailure(error, { what }).line));
  }
}
