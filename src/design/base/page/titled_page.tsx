import { observer } from "mobx-react-lite";
import type { ComponentProps, ReactNode } from "react";
import { TitleRow } from "#/design/base/bars/title_row";
import styles from "./titled_page.module.css";

interface Props extends ComponentProps<typeof TitleRow> {
  /** What stays in sight below the title, such as an `AppTabBar`. */
  top?: ReactNode;
  children: ReactNode;
}

/** A page that explains what lies below it: a title with a cross in place of the toolbar. */
export const TitledPage = observer(function TitledPage({ top, children, ...title }: Props) {
  return (
    <div className={styles.page}>
      <div className={styles.top}>
        <TitleRow {...title} />
        {top}
      </div>
      {children}
    </div>
  );
});
