import { observer } from "mobx-react-lite";
import { formatMomentText } from "#/core/dates/date_texts";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { GreyscaleView } from "#/design/cards/content/greyscale_view";
import { useSwipedPages } from "#/design/cards/tabs/use_swiped_pages";
import type { UsedVoucher } from "#/loyalty/vouchers/records/voucher_use";
import { ZQVoucherStatus } from "#/loyalty/vouchers/records/voucher_use";
import { FoldedText } from "#/loyalty/vouchers/views/folded_text";
import { VoucherPicture } from "#/loyalty/vouchers/views/voucher_picture";
import { trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { useCloseAtSignOut } from "#/member/session/use_close_at_sign_out";
import { appNavigator } from "#/toolkit/navigator";
import type { ArgumentsOf } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { CodeRows } from "./code_rows";
import { linkOf, termsOf, thumbnailOf } from "./redeemed_voucher";
import { VoucherCodeCard } from "./voucher_code_card";
import styles from "./voucher_redeem_new_page.module.css";

const GIFT_CARD = "ZQGIFTCARD";

/** A voucher that was used, with the codes for the till. */
export default observer(function VoucherRedeemNewPage(page: ArgumentsOf<"/zqvoucher_redeem_page_new">) {
  const { past_vouchers: used, voucher_status: statusText, iconUrl } = page;
  const status = ZQVoucherStatus.byName(statusText?.toLowerCase());
  const voucher: UsedVoucher = used?.vouchers[0] ?? { categories: [] };
  const redemptions = voucher.redemptions ?? [];
  const { strip, selected, select } = useSwipedPages(() => {});
  const redemption = redemptions[selected] ?? {};
  // A link needs no code, but people get from one copy to the next by them.
  const hasCodes = redemptions.length > 1 || (redemptions.length > 0 && !linkOf(redemption));
  // The till waits for the codes.
  const isFirstPicture = useFirstPicture(used);
  useCloseAtSignOut();
  const title = translate(
    status === "expired" ? "zq_voucher_revamp_expired_title" : "zq_voucher_revamp_used_title",
  );
  return (
    <AppPage
      bar={
        <GreyscaleView greyscale={status !== undefined}>
          <AppToolbar title={title} leading={<ToolbarBackButton title={title} />} />
        </GreyscaleView>
      }
    >
      <div className={styles.card} data-past={status !== undefined}>
        <div className={styles.head}>
          <div className={styles.picture}>
            <GreyscaleView greyscale={status !== undefined}>
              <VoucherPicture url={thumbnailOf(voucher, iconUrl)} />
            </GreyscaleView>
          </div>
          <div>
            <h2>{voucher.name}</h2>
            <UsedOn date={status ? redemptions[0]?.usedDate : voucher.usedDate} />
          </div>
        </div>
        {hasCodes && (
          <>
            <div ref={strip} className={styles.codes}>
              {redemptions.map((each, place) => (
                <VoucherCodeCard
                  // biome-ignore lint/suspicious/noArrayIndexKey: a copy is its place
                  key={place}
                  redemption={each}
                  place={place}
                  total={redemptions.length}
                  status={status}
                />
              ))}
            </div>
            {redemptions.length > 1 && (
              <PageDots
                count={redemptions.length}
                currentIndex={selected}
                activeInnerColour="neutral1.base"
                inactiveColour="neutral2.dark"
                gap={8}
                onSelect={select}
              />
            )}
          </>
        )}
      </div>
      {!isFirstPicture && (
        <div className={styles.details}>
          {voucher.type === GIFT_CARD && <GiftCardNote />}
          <CodeRows
            redemption={redemption}
            location={
              page.isLocation ? { name: voucher.location ?? "", count: page.locationCount ?? "" } : undefined
            }
          />
          <FoldedText title={translate("zq_voucher_revamp_term_condition_label")} text={termsOf(voucher)} />
        </div>
      )}
    </AppPage>
  );
});

const UsedOn = observer(function UsedOn({ date }: { date: string | undefined }) {
  const at = formatMomentText(date, "d MMM yyyy h:mm a");
  if (!at) return null;
  return (
    <p className={styles.used}>
      <AppSvgIcon name="tick_white" size={14} />
      {translate("zq_voucher_revamp_used_on_date_label", { date: at })}
    </p>
  );
});

/** The note that what is left on a gift card can be spent later. */
const GiftCardNote = observer(function GiftCardNote() {
  const openPast = () => {
    void appNavigator.openAbove("/zqvoucher_new", "/zqvoucher_my_page", { moveToPast: true });
    trackVoucherTap("Past tab", "/zqvoucher_redeem_page_new");
  };
  return (
    <p className={styles.note}>
      <AppSvgIcon name="icon_info" />
      <span>
        {translate("zq_voucher_revamp_you_may_reuse")}{" "}
        <TapArea onTap={openPast}>
          <span className={styles.link}>{translate("zq_voucher_revamp_past_label_past_tab")}</span>
        </TapArea>{" "}
        {translate("zq_voucher_revamp_for_balance_label")}
      </span>
    </p>
  );
});
