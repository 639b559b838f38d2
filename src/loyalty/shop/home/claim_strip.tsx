import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { withColon } from "#/design/base/texts/with_colon";
import { htmlToPlainText } from "#/loyalty/vouchers/rules/voucher_texts";
import { VoucherPicture } from "#/loyalty/vouchers/views/voucher_picture";
import { pointsBalance } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { useCtrl } from "#/toolkit/entry_context";
import { bringFocusIntoSight } from "#/toolkit/focus_in_sight";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./claim_strip.module.css";
import type { ClaimableVoucher } from "./claimable_voucher";
import { VoucherGiftsCtrl } from "./voucher_gifts_ctrl";
import { VoucherShopHomeCtrl } from "./voucher_shop_home_ctrl";

/** What the airline has given to the member, side by side. */
export const ClaimStrip = observer(function ClaimStrip() {
  const { vouchers } = useCtrl(VoucherGiftsCtrl);
  const { isLoading } = useCtrl(VoucherShopHomeCtrl);
  if (!pointsBalance(SessionManager.profile)) return null;
  if (!vouchers) return isLoading ? <Placeholder /> : null;
  if (!vouchers.length) return null;
  const title = `${translate("zq_voucher_revamp_claim_your_vouchers_title")} (${vouchers.length})`;
  return (
    <section className={styles.strip} aria-label={title}>
      <h2 className={styles.title}>{title}</h2>
      <ul className={styles.list} onFocus={({ target }) => bringFocusIntoSight(target)}>
        {vouchers.map((voucher, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two can have the same id
          <li key={place}>
            <ClaimCard voucher={voucher} />
          </li>
        ))}
      </ul>
    </section>
  );
});

const ClaimCard = observer(function ClaimCard({ voucher }: { voucher: ClaimableVoucher }) {
  const gifts = useCtrl(VoucherGiftsCtrl);
  const { name = "", description, thumbnailImage = "", count = 0 } = voucher.item;
  const { press } = usePress(() => gifts.open(voucher));
  const label = translate(voucher.claimed ? "zq_voucher_revamp_use_now_label" : "claim_now_button_title");
  return (
    <article className={styles.card}>
      <div className={styles.picture}>
        <VoucherPicture url={thumbnailImage} />
      </div>
      <div className={styles.texts}>
        <button type="button" className={styles.name} onClick={press}>
          {name}
        </button>
        <p>{htmlToPlainText(description)}</p>
        <button
          type="button"
          className={styles.claim}
          data-claimed={voucher.claimed}
          aria-label={`${withColon(label)} ${name}`}
          aria-busy={voucher.claiming}
          onClick={() => void gifts.claimOrUse(voucher)}
        >
          {voucher.claiming ? (
            <span className={styles.progress} />
          ) : (
            <AppSvgIcon name="circle_plus_white" size={16} />
          )}
          {label}
        </button>
      </div>
      {count > 0 && (
        <p className={styles.count}>
          <AppSvgIcon name="claim_voucher_count_bg" size={31} label={ownText`Claim Voucher Count`} />
          <span>{count}</span>
        </p>
      )}
    </article>
  );
});

const Placeholder = observer(function Placeholder() {
  return (
    <div className={styles.strip} aria-hidden>
      <ShimmerBox width={230} height={15} />
      <div className={styles.list}>
        <ShimmerBox width={330} height={83} />
        <ShimmerBox width={330} height={83} />
      </div>
    </div>
  );
});
