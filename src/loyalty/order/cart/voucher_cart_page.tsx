import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { htmlToPlainText } from "#/loyalty/vouchers/rules/voucher_texts";
import { trackVoucherTap } from "#/loyalty/vouchers/track_voucher_tap";
import { VoucherPicture } from "#/loyalty/vouchers/views/voucher_picture";
import { pointsBalance } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { useCtrl } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { VoucherCartCtrl } from "./voucher_cart_ctrl";
import styles from "./voucher_cart_page.module.css";

export const provide: Provide<"/zqvoucher_cart_page"> = (scope, cart) => {
  const { voucher, quantity, total_price: total, voucher_details: programme } = cart;
  scope.provide(VoucherCartCtrl, () => new VoucherCartCtrl({ voucher, quantity, total, programme }));
};

/** What members are about to order with their points. */
export default observer(function VoucherCartPage() {
  const cart = useCtrl(VoucherCartCtrl);
  const { voucher, quantity, total } = cart.line;
  const points = translate("general_pts");
  return (
    <AppPage title={translate("zq_voucher_revamp_cart_title")} footer={<Confirm />}>
      <div className={styles.page}>
        <Row label={translate("zq_voucher_revamp_available_points")}>
          <AppSvgIcon name="img_pelora_points_new" size={20} />
          {cart.isPointsLoading ? (
            <ShimmerBox width={100} height={15} />
          ) : (
            `${pointsBalance(SessionManager.profile) ?? ""}${points}`
          )}
        </Row>
        <div className={styles.band} />
        <article className={styles.line}>
          <div className={styles.picture}>
            <VoucherPicture url={voucher.thumbnailImage ?? ""} />
          </div>
          <div>
            <h2>{voucher.name}</h2>
            <p>{htmlToPlainText(voucher.description)}</p>
            <p className={styles.quantity}>
              <span>{translate("zq_voucher_revamp_quantity_label")}</span>
              <span>{`${quantity} x ${voucher.price?.fullDisplay ?? "0 pts"}`}</span>
            </p>
          </div>
        </article>
        <Row label={translate("zq_voucher_revamp_total_point_required_label")} isStrong>
          {`${total}${points}`}
        </Row>
      </div>
      {cart.isOrdering && <LoadingOverlay />}
    </AppPage>
  );
});

const Row = observer(function Row(row: { label: string; isStrong?: boolean; children: ReactNode }) {
  return (
    <p className={styles.row}>
      <span>{row.label}</span>
      <span data-strong={row.isStrong}>{row.children}</span>
    </p>
  );
});

const Confirm = observer(function Confirm() {
  const cart = useCtrl(VoucherCartCtrl);
  const isBusy = cart.isPreparing || cart.isOrdering;
  const terms = translate("zq_voucher_revamp_term_condition_label");
  const openTerms = () => {
    if (isBusy) return;
    void appNavigator.open("/general_text", { title: terms, data: cart.terms });
    trackVoucherTap("Terms & Conditions", "/zqvoucher_cart_page");
  };
  return (
    <div className={styles.confirm}>
      <p>
        {translate("zq_voucher_revamp_tnc_label_top")}{" "}
        <TapArea label="Terms & Conditions" onTap={openTerms}>
          <span className={styles.terms} data-rests={isBusy}>
            {terms}
          </span>
        </TapArea>
      </p>
      {isBusy ? (
        <LoadingAnimationView size={50} />
      ) : (
        <AppButton label={translate("zq_voucher_revamp_confirm_label")} onPress={() => cart.confirm()} />
      )}
    </div>
  );
});
