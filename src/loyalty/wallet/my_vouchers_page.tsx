import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { PagedList } from "#/design/base/page/paged_list";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { SwipedPages } from "#/design/cards/tabs/swiped_pages";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import { NoVouchers } from "#/loyalty/vouchers/views/no_vouchers";
import {
  OwnedVoucherListItem,
  OwnedVoucherListItemSkeleton,
  ticketOf,
} from "#/loyalty/vouchers/views/owned_voucher_list_item";
import { VoucherSearchBox } from "#/loyalty/vouchers/views/voucher_search_box";
import { WaitingOrFailed } from "#/loyalty/vouchers/views/waiting_or_failed";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { MyVouchersCtrl } from "./my_vouchers_ctrl";
import styles from "./my_vouchers_page.module.css";
import { UseNowTile } from "./use/use_now_tile";

export const provide: Provide<"/zqvoucher_my_page"> = (scope, { category_list: categories, moveToPast }) =>
  scope.provide(MyVouchersCtrl, () => new MyVouchersCtrl({ categories, moveToPast }));

/** The member's own vouchers. */
export default observer(function MyVouchersPage() {
  const wallet = useCtrl(MyVouchersCtrl);
  const title = translate("zq_voucher_revamp_my_vouchers_title");
  const sections = [translate("zq_voucher_revamp_active_label"), translate("zq_voucher_revamp_past_label")];
  return (
    <AppPage
      title={title}
      selfScrolling
      trailing={
        <TapArea label="Help FAQ" onTap={() => wallet.openHelp()}>
          <AppSvgIcon name="img_help_faq" color="neutral1.base" />
        </TapArea>
      }
    >
      <div className={styles.page}>
        <VoucherSearchBox
          keyword={wallet.active.keyword}
          hint={translate("zq_voucher_revamp_search_hint")}
          onTap={() => wallet.onSearchTap()}
        />
        <SwipedPages
          label={title}
          tabs={sections}
          tabBarPadding="0 20px"
          initialPage={wallet.section}
          shown={wallet.section}
          pages={[<ActiveVouchers key="active" />, <PastVouchers key="past" />]}
          onSettled={(section) => wallet.selectSection(section)}
        />
      </div>
      {wallet.isOpening && <LoadingOverlay />}
    </AppPage>
  );
});

const ActiveVouchers = observer(function ActiveVouchers() {
  const wallet = useCtrl(MyVouchersCtrl);
  const { tabs, keyword } = wallet.active;
  const { failure } = wallet;
  if (!tabs.length) {
    return <WaitingOrFailed isLoading={wallet.isLoading} failure={failure} onRetry={wallet.load} />;
  }
  return (
    <TabbedPagesView
      // Another keyword begins with the first category.
      key={keyword}
      label={translate("zq_voucher_revamp_active_label")}
      tabBarPadding="0 20px"
      tabs={tabs.map(({ title = "" }) => ({ name: title, label: title }))}
      tabPages={tabs.map(({ title }, place) => <Category key={title} place={place} />)}
      onTabChanged={(_, place) => wallet.selectCategory(place)}
    />
  );
});

const Category = observer(function Category({ place }: { place: number }) {
  const wallet = useCtrl(MyVouchersCtrl);
  const list = wallet.active.lists[place];
  if (!list) return null;
  return (
    <RefreshableView onRefresh={list.refresh}>
      <PagedList
        list={list}
        label={wallet.active.tabs[place]?.title}
        className={styles.list}
        drawItem={(voucher) => (
          <OwnedVoucherListItem {...ticketOf(voucher)} onOpen={() => wallet.openActiveVoucher(voucher)}>
            <UseNowTile voucher={voucher} route="/zqvoucher_my_page" />
          </OwnedVoucherListItem>
        )}
        placeholder={<OwnedVoucherListItemSkeleton />}
        emptyView={<NoVouchers title={translate("zq_voucher_revamp_empty_title")} />}
      />
    </RefreshableView>
  );
});

const PastVouchers = observer(function PastVouchers() {
  const wallet = useCtrl(MyVouchersCtrl);
  return (
    <RefreshableView onRefresh={wallet.past.refresh}>
      <PagedList
        list={wallet.past}
        label={translate("zq_voucher_revamp_past_label")}
        className={styles.list}
        drawItem={(voucher) => (
          <OwnedVoucherListItem
            name={voucher.name}
            text={voucher.description}
            picture={voucher.images?.[0]?.imageLocation}
            isPast
            onOpen={() => wallet.openPastVoucher(voucher)}
          >
            <p className={styles.status}>{voucher.status}</p>
          </OwnedVoucherListItem>
        )}
        placeholder={<OwnedVoucherListItemSkeleton />}
        emptyView={<NoVouchers title={translate("zq_voucher_revamp_empty_title")} />}
      />
    </RefreshableView>
  );
});
