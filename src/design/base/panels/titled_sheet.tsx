import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TitleRow } from "#/design/base/bars/title_row";
import { BottomSheetPanel, SheetHandle } from "./bottom_sheet_panel";
import styles from "./titled_sheet.module.css";

interface Props {
  title: string;
  /** The buttons that stay in sight below. */
  footer?: ReactNode;
  children: ReactNode;
}

/** The content of a sheet: a title with a cross, and buttons. What lies between them scrolls. */
export const TitledSheet = observer(function TitledSheet({ title, footer, children }: Props) {
  return (
    <BottomSheetPanel header={<SheetHandle />} contentPadding={0}>
      <div className={styles.sheet}>
        <TitleRow title={title} />
        <div className={styles.content}>{children}</div>
        {footer && <div className={styles.footer}>{footer}</div>}
      </div>
    </BottomSheetPanel>
  );
});
