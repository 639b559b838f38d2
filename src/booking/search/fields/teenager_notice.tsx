import { observer } from "mobx-react-lite";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { translate } from "#/toolkit/translations";

/** Says that the route leaves teenagers out of the search, and how they can come along. */
export const TeenagerNotice = observer(function TeenagerNotice() {
  return (
    <div role="alert">
      <NoticeBox type={NoticeType.warning} message={translate("booking_modify_search_teenager_warning")} />
    </div>
  );
});
