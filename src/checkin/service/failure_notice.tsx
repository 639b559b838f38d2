import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { NoticeBox } from "#/design/base/notices/notice_box";
import type { NoticeType } from "#/design/base/notices/notice_frame";
import type { CheckInErrorInfo } from "./check_in_errors";

/** Why something hasn't worked. It comes into sight, wherever people have scrolled to. */
export const FailureNotice = observer(function FailureNotice({
  error,
  type = "error",
}: {
  error: CheckInErrorInfo;
  type?: NoticeType;
}) {
  const notice = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (error) notice.current?.scrollIntoView({ block: "center" });
  }, [error]);
  return (
    <div ref={notice} role={type === "error" ? undefined : "alert"}>
      <NoticeBox type={type} title={error.title} message={error.description} />
    </div>
  );
});
