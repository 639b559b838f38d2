import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { withColon } from "#/design/base/texts/with_colon";
import type { ActiveVoucherDetail } from "#/loyalty/vouchers/records/owned_vouchers";
import { trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { translate } from "#/toolkit/translations";
import { takeOwnedVoucher } from "./take_vouchers";
import styles from "./use_now_tile.module.css";

interface Props {
  voucher: ActiveVoucherDetail;
  /** The route by which taps are reported, if they are. */
  route?: string;
}

/** The short way to using a voucher, on its ticket. */
export const VoucherUseNowTile = observer(function VoucherUseNowTile({ voucher, route }: Props) {
  const label = translate("zq_voucher_revamp_use_now_label");
  const use = async () => {
    if (route) trackVoucherTap("Use now Voucher Button", route);
    await takeOwnedVoucher(voucher);
  };
  return (
    <div className={styles.tile}>
      <TapArea label={`${withColon(label)} ${voucher.name ?? ""}`} onTap={use}>
        <span className={styles.label}>
          <AppSvgIcon name="voucher_market_icon" size={18} color="currentColor" />
          {label}
        </span>
      </TapArea>
    </div>
  );
});
