import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { balanceText, pointsText } from "#/loyalty/vouchers/rules/voucher_points";
import { htmlToPlainText } from "#/loyalty/vouchers/rules/voucher_texts";
import { VoucherPicture } from "#/loyalty/vouchers/views/voucher_picture";
import { SessionManager } from "#/member/session/session_manager";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { VoucherCartCtrl } from "./voucher_cart_ctrl";
import styles from "./voucher_cart_view.module.css";

/** What members are about to order with their points. */
export const VoucherCartView = observer(function VoucherCartView() {
  const cart = useCtrl(VoucherCartCtrl);
  const { line, traits } = cart;
  const { texts } = traits;
  const points = translate("general_pts").trim();
  const balance = balanceText(SessionManager.profile);
  return (
    <AppPage title={translate(texts.title)} footer={<Confirm />}>
      <div className={styles.page}>
        <Row label={translate(texts.points)}>
          <AppSvgIcon name="img_pelora_points_new" size={20} />
          {cart.isPointsLoading ? <ShimmerBox width={100} height={15} /> : balance && `${balance} ${points}`}
        </Row>
        <div className={styles.band} />
        <article className={styles.line}>
          <div className={styles.picture}>
            <VoucherPicture url={line.picture} />
          </div>
          <div>
            <h2>{line.name}</h2>
            <p>{htmlToPlainText(line.text)}</p>
            <p className={styles.quantity}>
              <span>{translate(texts.quantity)}</span>
              <span>{`${line.quantity} x ${line.price || "0 pts"}`}</span>
            </p>
          </div>
        </article>
        <Row label={translate(texts.total)} isStrong>
          {`${pointsText(line.total)} ${points}`}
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
  const { isBusy } = cart;
  const { texts } = cart.traits;
  const terms = translate(texts.terms);
  return (
    <div className={styles.confirm}>
      <p>
        {translate(texts.agreement)}{" "}
        <TapArea label={ownText`Terms & Conditions`} onTap={() => cart.openTerms()}>
          <span className={styles.terms} data-rests={isBusy}>
            {terms}
          </span>
        </TapArea>
      </p>
      {isBusy ? (
        <LoadingAnimationView size={50} />
      ) : (
        <AppButton label={translate(texts.confirm)} onPress={() => cart.confirm()} />
      )}
    </div>
  );
});
