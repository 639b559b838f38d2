import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { FIRST_NAME_WANTED } from "./check_in_retrieval_ctrl";
import styles from "./retrieval_notice.module.css";

interface Props {
  /** The text of a failure. Empty as long as nothing has failed. */
  message: string;
  code: string;
}

/** Why people haven't come to their journeys. */
export const RetrievalNotice = observer(function RetrievalNotice({ message, code }: Props) {
  const box = useRef<HTMLDivElement>(null);
  // They have pressed a button further down.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new message is the only reason
  useEffect(() => {
    void box.current?.scrollIntoView({ block: "nearest" });
  }, [message]);
  if (!message) return null;
  const isQuestion = code === FIRST_NAME_WANTED;
  return (
    <div ref={box} className={styles.notice} role={isQuestion ? "alert" : undefined}>
      <NoticeBox type={isQuestion ? NoticeType.info : NoticeType.error} message={message} />
    </div>
  );
});
