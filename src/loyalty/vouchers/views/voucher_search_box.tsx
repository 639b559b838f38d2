import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import styles from "./voucher_search_box.module.css";

interface Props {
  /** What was searched for. */
  keyword?: string;
  hint: string;
  /** Opens the page to type on, or clears the keyword. */
  onTap: () => unknown;
  /** What stands at the end of the box, beside what is tapped. */
  children?: ReactNode;
}

/** A box that looks like a search field, but people type on a page of its own. */
export const VoucherSearchBox = observer(function VoucherSearchBox(box: Props) {
  const { keyword = "", hint, onTap, children } = box;
  const { press } = usePress(onTap);
  return (
    <div className={styles.box}>
      <button type="button" className={styles.field} data-empty={!keyword} onClick={press}>
        <AppSvgIcon name="search" size={20} color="neutral2.udark" />
        <span>{keyword || hint}</span>
        {keyword && <AppSvgIcon name="circle_xmark" color="neutral2.udark" label={ownText`clear`} />}
      </button>
      {children}
    </div>
  );
});
