import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { openLinkTarget } from "#/core/link_target";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { htmlToPlainText } from "#/loyalty/vouchers/rules/voucher_texts";
import { FoldedText } from "#/loyalty/vouchers/views/folded_text";
import { VariantChoice } from "#/loyalty/vouchers/views/variant_choice";
import { isSignedIn } from "#/member/session/signed_in";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { DetailsHeader } from "./details_header";
import { VoucherDetailsCtrl } from "./voucher_details_ctrl";
import styles from "./voucher_details_page.module.css";

export const provide: Provide<"/zqvoucher_details_page"> = (
  scope,
  { voucher: item, active_voucher: owned },
) => scope.provide(VoucherDetailsCtrl, () => new VoucherDetailsCtrl({ item, owned }));

export default observer(function VoucherDetailsPage() {
  const details = useCtrl(VoucherDetailsCtrl);
  const { isLoading, failure, loadDetails } = details;
  if (failure && !isLoading) {
    return <AppPage failure={{ ...failure, onRetry: loadDetails }} />;
  }
  const action = actionLabel(details);
  return (
    <AppPage
      bar={<span />}
      onRefresh={loadDetails}
      footer={
        <div className={styles.action} data-loading={isLoading}>
          <AppButton label={action} onPress={() => details.onMainAction()} />
        </div>
      }
    >
      <div className={styles.page}>
        <DetailsHeader label={action} />
        {isLoading ? <BodySkeleton /> : <Body />}
      </div>
    </AppPage>
  );
});

function actionLabel({ isOwnedVoucher }: VoucherDetailsCtrl): string {
  if (!isSignedIn()) return translate("zq_voucher_revamp_log_in_redeem_label");
  return translate(isOwnedVoucher ? "zq_voucher_revamp_use_now_label" : "zq_voucher_revamp_redeem_label");
}

const Body = observer(function Body() {
  const details = useCtrl(VoucherDetailsCtrl);
  const { programme, selectedVariant, shown, isOwnedVoucher } = details;
  const { redeemed, expiryDate, findOutMore, howToUse, terms } = shown;
  const variants = programme?.variants ?? [];
  const until = isOwnedVoucher ? "expired_on" : "redeem_by";
  const findOut = translate("zq_voucher_revamp_find_out_more_label");
  return (
    <>
      {variants.length > 0 && (
        <div className={styles.part}>
          <VariantChoice
            variants={variants}
            selected={selectedVariant}
            onSelect={(variant) => {
              details.selectedVariant = variant;
            }}
          />
        </div>
      )}
      <Description text={htmlToPlainText(shown.description)} />
      <div className={styles.band} />
      {redeemed && (
        <InfoRow label={translate("zq_voucher_revamp_voucher_label")}>
          <span className={styles.bar}>
            <span style={{ inlineSize: `${Math.min(redeemed.count / redeemed.limit, 1) * 100}%` }} />
            <span>
              {translate("zq_voucher_revamp_voucher_count_redeemed", { count: String(redeemed.count) })}
            </span>
          </span>
        </InfoRow>
      )}
      {expiryDate && (
        <InfoRow label={translate(`zq_voucher_revamp_${until}_label`)}>
          {translate(`zq_voucher_revamp_${until}_value`, {
            date: formatParsedDateText(expiryDate, "dd MMM yyyy"),
          })}
        </InfoRow>
      )}
      {findOutMore && (
        <InfoRow label={findOut}>
          <TapArea label={findOut} onTap={() => openLinkTarget(findOutMore)}>
            <AppSvgIcon name="img_link" size={25} color="primary1.base" />
          </TapArea>
        </InfoRow>
      )}
      <FoldedText title={translate("zq_voucher_revamp_how_to_use_label")} text={howToUse} />
      <FoldedText title={translate("zq_voucher_revamp_term_condition_label")} text={terms} />
    </>
  );
});

/** Long ones are cut at first. */
const Description = observer(function Description({ text }: { text: string }) {
  const [isWhole, setWhole] = useState(false);
  if (!text) return null;
  const isLong = text.length > 160;
  return (
    <div className={styles.description}>
      <p data-cut={isLong && !isWhole}>{text}</p>
      {isLong && (
        <TapArea onTap={() => setWhole(!isWhole)}>
          <span className={styles.more}>{translate(isWhole ? "read_less" : "read_more")}</span>
        </TapArea>
      )}
    </div>
  );
});

const InfoRow = observer(function InfoRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className={styles.row}>
      <span>{label}</span>
      <span>{children}</span>
    </div>
  );
});

const BodySkeleton = observer(function BodySkeleton() {
  return (
    <div className={styles.skeleton} aria-busy>
      {["a", "b", "c", "d", "e"].map((line) => (
        <ShimmerBox key={line} height={16} />
      ))}
    </div>
  );
});
