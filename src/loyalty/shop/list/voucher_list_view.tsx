import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { PagedList } from "#/design/base/page/paged_list";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import { resultsText } from "#/loyalty/vouchers/results_text";
import { NoVouchers } from "#/loyalty/vouchers/views/no_vouchers";
import { VoucherCountRow } from "#/loyalty/vouchers/views/voucher_count_row";
import { VoucherSearchBox } from "#/loyalty/vouchers/views/voucher_search_box";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { VoucherListCtrl } from "./voucher_list_ctrl";
import styles from "./voucher_list_view.module.css";

/** All vouchers of a shop, by category. */
export const VoucherListView = observer(function VoucherListView() {
  const page = useCtrl(VoucherListCtrl);
  const { traits, lists, failure } = page;
  const { texts } = traits;
  const title = translate(texts.title);
  return (
    <AppPage
      title={title}
      selfScrolling
      loading={page.isLoading}
      failure={failure && { ...failure, onRetry: page.load }}
    >
      <div className={styles.page}>
        <div className={styles.search}>
          <VoucherSearchBox
            keyword={lists.keyword}
            hint={translate(texts.searchHint)}
            onTap={() => page.onSearchTap()}
          />
        </div>
        {lists.tabs.length > 0 && (
          <TabbedPagesView
            // Another keyword begins with a tab of its own.
            key={`${page.firstTab} ${lists.keyword}`}
            label={title}
            initialTab={page.firstTab}
            tabs={lists.tabs.map(({ title = "" }) => ({ name: title, label: title }))}
            tabPages={lists.tabs.map((tab, place) => <TabList key={tab.title} place={place} />)}
            onTabChanged={(_, place) => page.selectTab(place)}
          />
        )}
      </div>
    </AppPage>
  );
});

const TabList = observer(function TabList({ place }: { place: number }) {
  const page = useCtrl(VoucherListCtrl);
  const { traits, lists } = page;
  const { texts } = traits;
  const list = lists.lists[place];
  if (!list) return null;
  return (
    <RefreshableView onRefresh={list.refresh}>
      <div className={styles.tab}>
        {lists.count > 0 && (
          <VoucherCountRow
            count={resultsText(texts.count, lists.count)}
            label={ownText`Voucher Filter`}
            onSort={() => page.chooseOrder()}
          />
        )}
        <PagedList
          list={list}
          label={lists.tabs[place]?.title}
          className={traits.isGrid ? styles.grid : styles.rows}
          drawItem={traits.drawItem}
          placeholder={traits.placeholder}
          emptyView={<NoVouchers title={translate(texts.empty)} keyword={lists.keyword} />}
        />
      </div>
    </RefreshableView>
  );
});
