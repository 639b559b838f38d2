import { observer } from "mobx-react-lite";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { FullVoucher, type LinkPlace } from "#/loyalty/order/details/full_voucher";
import type { ShownVoucher } from "#/loyalty/order/details/shown_voucher";
import type {
  MyActiveVoucherV1Item,
  VoucherCatalogueDetailV1,
} from "#/loyalty/vouchers/records/earlier_vouchers";
import { isMember } from "#/member/session/signed_in";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { showEarlierCartSheet } from "./earlier_cart_sheet";
import { VoucherCatalogueDetailCtrl } from "./voucher_catalogue_detail_ctrl";

export const provide: Provide<"/zqvoucher_detail_page"> = (scope, { sku = "", active_voucher: owned }) =>
  scope.provide(VoucherCatalogueDetailCtrl, () => new VoucherCatalogueDetailCtrl(sku, owned));

export default observer(function VoucherCatalogueDetailPage() {
  const details = useCtrl(VoucherCatalogueDetailCtrl);
  const { activeVoucher, detail } = details;
  const act = async () => {
    if (await details.onMainAction()) await showEarlierCartSheet(details);
  };
  return (
    <FullVoucher
      shown={activeVoucher ? shownOwned(activeVoucher) : shownItem(detail)}
      texts={texts}
      isLoading={details.isLoading}
      failure={details.failure}
      onLoad={details.load}
      action={actionLabel(activeVoucher !== undefined)}
      onAction={activeVoucher || detail ? act : undefined}
      onLink={(place) => details.track(trackedLinks[place])}
    >
      {details.isRedeeming && <LoadingOverlay />}
    </FullVoucher>
  );
});

const trackedLinks: Readonly<Record<LinkPlace, string>> = {
  findOutMore: "In-app Web View",
  howToUse: "Expand How To Use Section",
  terms: "Expand Terms And Condition Section",
};

const texts = {
  price: "zq_voucher_total_point_required_label",
  redeemed: "zq_voucher_voucher_label",
  count: "zq_voucher_voucher_count_redeemed",
  until: "zq_voucher_valid_from_label",
  untilValue: "zq_voucher_valid_from_value",
  findOutMore: "zq_voucher_find_out_more_label",
  howToUse: "zq_voucher_how_to_use_label",
  terms: "zq_voucher_term_condition_label",
};

function actionLabel(isOwned: boolean): string {
  if (!isMember()) return translate("zq_voucher_log_in_redeem_label");
  return translate(isOwned ? "zq_voucher_use_now_label" : "zq_voucher_redeem_label");
}

const shownOwned = (voucher: MyActiveVoucherV1Item): ShownVoucher => ({
  image: voucher.thumbnailImage,
  name: voucher.programName,
  description: voucher.description,
  expiryDate: voucher.expiryDate,
  findOutMore: voucher.findOutMore,
  howToUse: voucher.howToRedeem,
  terms: voucher.termsAndCond,
});

function shownItem(item: VoucherCatalogueDetailV1 | undefined): ShownVoucher {
  if (!item) return {};
  const { count, limit } = item.redemptions ?? {};
  return {
    image: item.bannerImagesURL[0],
    name: item.title,
    description: item.description,
    price: item.price?.fullDisplay,
    redeemed: count !== undefined && limit ? { count, limit } : undefined,
    expiryDate: item.endDate,
    findOutMore: item.moreInfoURL,
    howToUse: item.howToUse,
    terms: item.termsAndConditions,
  };
}
