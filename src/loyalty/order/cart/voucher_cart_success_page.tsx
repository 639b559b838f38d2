import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { trackVoucherTap } from "#/loyalty/vouchers/track_voucher_tap";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { pointsBalance } from "#/member/session/profile_readers";
import { refreshProfile } from "#/member/session/profile_refresh";
import { SessionManager } from "#/member/session/session_manager";
import { appNavigator } from "#/toolkit/navigator";
import type { ArgumentsOf } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import styles from "./voucher_cart_success_page.module.css";

const CART = "/zqvoucher_cart_page";
const HOME = "/zqvoucher_new";

/** Thanks for an order, and what it has cost. */
export default observer(function VoucherCartSuccessPage({
  total_price: total = 0,
}: ArgumentsOf<"/zqvoucher_cart_success_page">) {
  const [date] = useState(() => formatDateWithPattern(new Date(), "dd MMMM yyyy"));
  const isLoading = useFreshPoints();
  const thanks = translate("zq_voucher_revamp_thanks_for_shopping_label");
  const rows = [
    [translate("date"), date],
    [translate("zq_voucher_revamp_total_point_redeemed_label"), String(total)],
    [
      translate("zq_voucher_revamp_total_point_balance_label"),
      isLoading ? (
        <ShimmerBox key="balance" width={100} height={15} />
      ) : (
        pointsBalance(SessionManager.profile)
      ),
    ],
  ] as const;
  const openWallet = () => {
    void appNavigator.openAbove(HOME, "/zqvoucher_my_page");
    trackVoucherTap("View my active voucher", CART);
  };
  const goOn = () => {
    appNavigator.closeUntil(HOME);
    trackVoucherTap("Continue shopping", CART);
  };
  return (
    <AppPage title={translate("zq_voucher_revamp_successful_redemption_title")}>
      <div className={styles.page}>
        <AppSvgIcon name="img_voucher_redeemed" size={160} label={thanks} />
        <h2>{thanks}</h2>
        <p>{translate("zq_voucher_revamp_thanks_for_shopping_desc")}</p>
        <dl className={styles.card}>
          {rows.map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
        <AppButton label={translate("zq_voucher_revamp_view_my_voucher_label")} onPress={openWallet} />
        <AppSecondaryButton label={translate("zq_voucher_revamp_continue_shop_label")} onPress={goOn} />
      </div>
    </AppPage>
  );
});

/** Reads the balance anew. Answers whether that goes on. */
function useFreshPoints(): boolean {
  const [isLoading, setLoading] = useState(true);
  useEffect(() => {
    void refreshProfile(getPeloraRemoteDataSource())
      .catch(reportFailure)
      .then(() => setLoading(false));
  }, []);
  return isLoading;
}
