import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { balanceText } from "#/loyalty/vouchers/rules/voucher_points";
import { SessionManager } from "#/member/session/session_manager";
import { isMember } from "#/member/session/signed_in";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./member_band.module.css";
import { VoucherShopHomeCtrl } from "./voucher_shop_home_ctrl";

/** The member's points, or the way to sign in, and the way to the member's own vouchers. */
export const MemberBand = observer(function MemberBand() {
  const home = useCtrl(VoucherShopHomeCtrl);
  return (
    <div className={styles.band}>
      <div>
        {isMember() ? (
          <Points />
        ) : (
          <TapArea onTap={() => home.onPointsStripTap()}>
            <Points />
          </TapArea>
        )}
      </div>
      <div>
        <TapArea onTap={() => home.openMyVouchersFromHome()}>
          <span className={styles.part}>
            <AppSvgIcon name="img_my_voucher_icon" size={32} />
            <span>{translate("zq_voucher_revamp_my_voucher_title")}</span>
          </span>
        </TapArea>
      </div>
    </div>
  );
});

const Points = observer(function Points() {
  const points = balanceText(SessionManager.profile);
  return (
    <span className={styles.part}>
      <AppSvgIcon name="img_pelora_points_new" size={32} label={ownText`Pelora Points`} />
      <span>
        {translate(points ? "zq_voucher_revamp_you_have_label" : "zq_voucher_revamp_login_or_label")}
        {points && <strong>{`${points}${translate("general_pts")}`}</strong>}
      </span>
    </span>
  );
});
