import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import styles from "./notice_header_page_body.module.css";

interface Props {
  noticeText: string;
  children: ReactNode;
  /** Stays below what scrolls, such as terms. */
  fixedBlock?: ReactNode;
  /** As a rule the price and the way on. */
  footer: ReactNode;
}

/** The content of a page that begins with a piece of advice. */
export const NoticeHeaderPageBody = observer(function NoticeHeaderPageBody(body: Props) {
  return (
    <div className={styles.body}>
      <div className={styles.scrolling}>
        <NoticeBox type={NoticeType.info} body={body.noticeText} />
        {body.children}
      </div>
      {body.fixedBlock}
      <hr className={styles.line} />
      {body.footer}
    </div>
  );
});
