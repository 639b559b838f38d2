import { observer } from "mobx-react-lite";
import { VariantChoice } from "#/loyalty/vouchers/views/variant_choice";
import { isMember } from "#/member/session/signed_in";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { FullVoucher } from "./full_voucher";
import { VoucherDetailsCtrl } from "./voucher_details_ctrl";

export const provide: Provide<"/zqvoucher_details_page"> = (
  scope,
  { voucher: item, active_voucher: owned, gift },
) => scope.provide(VoucherDetailsCtrl, () => new VoucherDetailsCtrl({ item, owned, gift }));

export default observer(function VoucherDetailsPage() {
  const details = useCtrl(VoucherDetailsCtrl);
  const { isOwnedVoucher, programme, selectedVariant } = details;
  const variants = details.gift ? [] : (programme?.variants ?? []);
  return (
    <FullVoucher
      shown={details.shown}
      texts={{ ...texts, ...(isOwnedVoucher ? ownedTexts : shopTexts) }}
      isLoading={details.isLoading}
      failure={details.failure}
      onLoad={details.loadDetails}
      action={actionLabel(details)}
      onAction={() => details.onMainAction()}
      options={
        variants.length > 0 && (
          <VariantChoice
            variants={variants}
            selected={selectedVariant}
            onSelect={(variant) => {
              details.selectedVariant = variant;
            }}
          />
        )
      }
    />
  );
});

const texts = {
  price: "zq_voucher_revamp_total_point_required_label",
  redeemed: "zq_voucher_revamp_voucher_label",
  count: "zq_voucher_revamp_voucher_count_redeemed",
  findOutMore: "zq_voucher_revamp_find_out_more_label",
  howToUse: "zq_voucher_revamp_how_to_use_label",
  terms: "zq_voucher_revamp_term_condition_label",
};

const ownedTexts = {
  until: "zq_voucher_revamp_expired_on_label",
  untilValue: "zq_voucher_revamp_expired_on_value",
};

const shopTexts = {
  until: "zq_voucher_revamp_redeem_by_label",
  untilValue: "zq_voucher_revamp_redeem_by_value",
};

function actionLabel({ isOwnedVoucher, gift }: VoucherDetailsCtrl): string {
  if (gift === "unclaimed") return translate("claim_now_button_title");
  if (!isMember()) return translate("zq_voucher_revamp_log_in_redeem_label");
  return translate(
    isOwnedVoucher || gift ? "zq_voucher_revamp_use_now_label" : "zq_voucher_revamp_redeem_label",
  );
}
