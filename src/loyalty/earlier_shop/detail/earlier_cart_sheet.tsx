import { VoucherAddToCartSheet } from "#/loyalty/order/sheet/voucher_add_to_cart_sheet";
import { showSheet } from "#/toolkit/panels";
import type { VoucherCatalogueDetailCtrl } from "./voucher_catalogue_detail_ctrl";

const texts = {
  points: "zq_voucher_total_point_required_label",
  tooFew: "zq_voucher_not_enough_pts_alert",
  quantity: "zq_voucher_quantity_label",
  proceed: "zq_voucher_review_label",
};

/** Lets members choose how many they want, and leads them to the cart. */
export async function showEarlierCartSheet(details: VoucherCatalogueDetailCtrl): Promise<void> {
  const goesOn = await showSheet<boolean>((close) => (
    <VoucherAddToCartSheet
      title={details.detail?.title ?? ""}
      texts={texts}
      cart={details}
      currency={details.detail?.price?.currencyDisplay ?? "pts"}
      onProceed={() => close(true)}
    />
  ));
  if (goesOn) details.openCart();
}
