import { memo, type ReactNode } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import styles from "./link_row.module.css";

interface Props {
  onTap: () => void;
  /** The words of the row. Their letters are those of the place that it stands in. */
  children: ReactNode;
}

/** A row that opens to all about what it names. */
export const LinkRow = memo(function LinkRow({ onTap, children }: Props) {
  return (
    <button type="button" className={styles.link} onClick={onTap}>
      {children}
      <AppSvgIcon name="angle-right" size={20} color="primary1.base" />
    </button>
  );
});
