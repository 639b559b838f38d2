import { observer } from "mobx-react-lite";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AppPage } from "#/design/base/page/app_page";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { resultsText } from "#/loyalty/vouchers/results_text";
import { VoucherCountRow } from "#/loyalty/vouchers/views/voucher_count_row";
import { VoucherListRow, VoucherListRowSkeleton } from "#/loyalty/vouchers/views/voucher_list_row";
import { toVoucherCard } from "#/loyalty/vouchers/voucher_card";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { ArgumentsOf, Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { VoucherCampaignListCtrl } from "./voucher_campaign_list_ctrl";
import styles from "./voucher_campaign_list_page.module.css";

export const provide: Provide<"/zq_voucher_campaign_list_page"> = (scope, { id = 0 }) =>
  scope.provide(VoucherCampaignListCtrl, () => new VoucherCampaignListCtrl(id));

export default observer(function VoucherCampaignListPage({
  banner_image: banner,
  banner_title: title,
}: ArgumentsOf<"/zq_voucher_campaign_list_page">) {
  return (
    <AppPage title={title}>
      <div className={styles.page}>
        <div className={styles.banner}>
          <NetworkPictureView url={banner} fade={false} backdropColours={["neutral2.light"]} />
        </div>
        <CampaignItems />
      </div>
    </AppPage>
  );
});

const CampaignItems = observer(function CampaignItems() {
  const campaign = useCtrl(VoucherCampaignListCtrl);
  const { items, isLoading, failure } = campaign;
  if (isLoading) {
    return (
      <div className={styles.placeholders} aria-busy>
        {["a", "b", "c", "d"].map((row) => (
          <VoucherListRowSkeleton key={row} />
        ))}
      </div>
    );
  }
  if (failure) {
    return (
      <ErrorStateView
        image={buildPngAssetImage("general-error", 200)}
        title={failure.title}
        message={failure.message}
        buttonLabel={translate("alert_try_again")}
        onRetry={campaign.loadCampaignItems}
      />
    );
  }
  return (
    <>
      <VoucherCountRow
        count={resultsText("zq_voucher_revamp_filter_label", items.length)}
        label={ownText`filter`}
        onSort={() => campaign.chooseOrder()}
      />
      <ul className={styles.list}>
        {items.map((item, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two can have the same id
          <li key={place}>
            <VoucherListRow
              card={toVoucherCard(item)}
              onOpen={() => campaign.openItem(item)}
              onAdd={() => campaign.addItem(item)}
            />
          </li>
        ))}
      </ul>
    </>
  );
});
