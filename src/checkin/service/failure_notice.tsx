import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { NoticeBox } from "#/design/base/notices/notice_box";
import type { CheckInErrorInfo } from "./check_in_errors";

/** Why something hasn't worked. It comes into sight, wherever people have scrolled to. */
export const FailureNotice = observer(function FailureNotice({ error }: { error: CheckInErrorInfo }) {
  const notice = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (error) notice.current?.scrollIntoView({ block: "center" });
  }, [error]);
  return (
    <div ref={notice}>
      <NoticeBox type="error" title={error.title} message={error.description} />
    </div>
  );
});
