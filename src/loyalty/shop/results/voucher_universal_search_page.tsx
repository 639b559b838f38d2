import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { PagedList } from "#/design/base/page/paged_list";
import { resultsText } from "#/loyalty/vouchers/results_text";
import { NoVouchers } from "#/loyalty/vouchers/views/no_vouchers";
import {
  OwnedVoucherListItem,
  OwnedVoucherListItemSkeleton,
  ticketOf,
} from "#/loyalty/vouchers/views/owned_voucher_list_item";
import { VoucherListRow, VoucherListRowSkeleton } from "#/loyalty/vouchers/views/voucher_list_row";
import { VoucherSearchBox } from "#/loyalty/vouchers/views/voucher_search_box";
import { toVoucherCard } from "#/loyalty/vouchers/voucher_card";
import { VoucherUseNowTile } from "#/loyalty/wallet/use/use_now_tile";
import { isMember } from "#/member/session/signed_in";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { VoucherUniversalSearchCtrl } from "./voucher_universal_search_ctrl";
import styles from "./voucher_universal_search_page.module.css";

export const provide: Provide<"/zqvoucher_univ_search_page"> = (scope, { search_keyword: keyword }) =>
  scope.provide(VoucherUniversalSearchCtrl, () => new VoucherUniversalSearchCtrl(keyword));

/** What people have looked for, among their own vouchers and in the shop. */
export default observer(function VoucherUniversalSearchPage() {
  const search = useCtrl(VoucherUniversalSearchCtrl);
  return (
    <AppPage title={translate("zq_voucher_revamp_search_title")} onRefresh={search.refresh}>
      <div className={styles.page}>
        <VoucherSearchBox
          keyword={search.keyword}
          hint={translate("zq_voucher_revamp_search_hint")}
          onTap={() => search.openSearch()}
        />
        <p role="status" className={styles.count}>
          {search.count ? resultsText("zq_voucher_revamp_filter_label", search.count) : null}
        </p>
        {isMember() && <OwnVouchers />}
        <CatalogueVouchers />
        {search.count === 0 && (
          <NoVouchers title={translate("zq_voucher_revamp_empty_list_title")} keyword={search.keyword} />
        )}
      </div>
    </AppPage>
  );
});

const OwnVouchers = observer(function OwnVouchers() {
  const search = useCtrl(VoucherUniversalSearchCtrl);
  const title = translate("zq_voucher_revamp_search_my_voucher");
  return (
    <section className={styles.part}>
      {search.owned.items.length > 0 && <h2>{title}</h2>}
      <PagedList
        list={search.owned}
        label={title}
        className={styles.owned}
        drawItem={(voucher) => (
          <OwnedVoucherListItem {...ticketOf(voucher)} onOpen={() => search.openOwned(voucher)}>
            <VoucherUseNowTile voucher={voucher} />
          </OwnedVoucherListItem>
        )}
        placeholder={<OwnedVoucherListItemSkeleton />}
      />
      {search.showViewAllOwned && (
        <TapArea onTap={() => search.openWallet()}>
          <span className={styles.all}>{translate("zq_voucher_revamp_view_all")}</span>
        </TapArea>
      )}
    </section>
  );
});

const CatalogueVouchers = observer(function CatalogueVouchers() {
  const search = useCtrl(VoucherUniversalSearchCtrl);
  const title = translate("zq_voucher_revamp_search_catalogue");
  return (
    <section className={styles.part}>
      {search.catalogue.items.length > 0 && <h2>{title}</h2>}
      <PagedList
        list={search.catalogue}
        label={title}
        className={styles.list}
        drawItem={(item) => (
          <VoucherListRow
            card={toVoucherCard(item)}
            onOpen={() => search.openItem(item)}
            onAdd={() => search.addItem(item)}
          />
        )}
        placeholder={<VoucherListRowSkeleton />}
      />
    </section>
  );
});
