import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./no_match_built_in_texts";
import styles from "./no_vouchers.module.css";

addBuiltInTexts(texts);

interface Props {
  title: string;
  /** What people have searched for. Then the list isn't empty: nothing in it matches. */
  keyword?: string;
}

/** What stands in the place of a list without vouchers. */
export const NoVouchers = observer(function NoVouchers({ title, keyword }: Props) {
  return (
    <div className={styles.view}>
      <AppSvgIcon name="img_voucher_empty" size={140} label={ownText`empty`} />
      <p>{keyword ? translate("voucher_no_match") : title}</p>
    </div>
  );
});
