import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./voucher_count_row.module.css";

interface Props {
  /** How many vouchers there are, in words. */
  count?: string;
  /** What a screen reader calls the button. */
  label: string;
  onSort: () => unknown;
}

/** The row above a list of vouchers: how many there are, and in which order. */
export const VoucherCountRow = observer(function VoucherCountRow({ count, label, onSort }: Props) {
  return (
    <div className={styles.row}>
      <p role="status">{count}</p>
      <TapArea label={label} onTap={onSort}>
        <span className={styles.sort}>
          <AppSvgIcon name="img_filter" color="currentColor" />
          {translate("zq_voucher_revamp_sort_by")}
        </span>
      </TapArea>
    </div>
  );
});
