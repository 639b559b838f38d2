import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import styles from "./no_vouchers.module.css";

/** What stands in the place of a list without vouchers. */
export const NoVouchers = observer(function NoVouchers({ title }: { title: string }) {
  return (
    <div className={styles.view}>
      <AppSvgIcon name="img_voucher_empty" size={140} label={ownText`empty`} />
      <p>{title}</p>
    </div>
  );
});
