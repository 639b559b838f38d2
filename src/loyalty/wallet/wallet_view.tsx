import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { PagedList } from "#/design/base/page/paged_list";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { SwipedPages } from "#/design/cards/tabs/swiped_pages";
import { NoVouchers } from "#/loyalty/vouchers/views/no_vouchers";
import { VoucherSearchBox } from "#/loyalty/vouchers/views/voucher_search_box";
import { WaitingOrFailed } from "#/loyalty/vouchers/views/waiting_or_failed";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { useIdleFetch } from "#/toolkit/use_idle_fetch";
import { MyVouchersCtrl } from "./my_vouchers_ctrl";
import styles from "./wallet_view.module.css";

/** The member's own vouchers. */
export const WalletView = observer(function WalletView() {
  const wallet = useCtrl(MyVouchersCtrl);
  const { traits, section } = wallet;
  const { texts } = traits;
  useIdleFetch(traits.fetchNextPages);
  const title = translate(texts.title);
  return (
    <AppPage
      title={title}
      selfScrolling
      trailing={
        <TapArea label={ownText`Help FAQ`} onTap={() => wallet.openHelp()}>
          <AppSvgIcon name="img_help_faq" color="neutral1.base" />
        </TapArea>
      }
      footer={traits.footer?.(wallet)}
    >
      <div className={styles.page}>
        {texts.searchHint && (
          <div className={styles.search}>
            <VoucherSearchBox
              keyword={wallet.active.keyword}
              hint={translate(texts.searchHint)}
              onTap={() => wallet.onSearchTap()}
            />
          </div>
        )}
        <SwipedPages
          label={title}
          tabs={[translate(texts.active), translate(texts.past)]}
          tabBarPadding="0 20px"
          initialPage={section}
          shown={section}
          pages={[<ActiveVouchers key="active" />, <PastVouchers key="past" />]}
          onSettled={(page) => wallet.selectSection(page)}
        />
      </div>
      <Opening />
    </AppPage>
  );
});

/** The layer that shows while a voucher is opened. It stands by itself, since the lists beside it can be long. */
const Opening = observer(function Opening() {
  return useCtrl(MyVouchersCtrl).isOpening && <LoadingOverlay />;
});

const ActiveVouchers = observer(function ActiveVouchers() {
  const wallet = useCtrl(MyVouchersCtrl);
  const { tabs, keyword } = wallet.active;
  if (!tabs.length)
    return (
      <WaitingOrFailed
        isLoading={wallet.isLoading}
        failure={wallet.failure}
        onRetry={wallet.load}
        placeholder={<CategoriesPlaceholder />}
      />
    );
  return (
    <SwipedPages
      // Another keyword begins with the first category.
      key={keyword}
      label={translate(wallet.traits.texts.active)}
      tabBarPadding="0 20px"
      tabs={tabs.map(({ title = "" }) => title)}
      initialPage={wallet.ledTo}
      shown={wallet.ledTo}
      pages={tabs.map(({ title }, place) => <Category key={title} place={place} />)}
      onSettled={(place) => wallet.selectCategory(place)}
    />
  );
});

/** The names of the categories, and the vouchers of the first one. */
const CategoriesPlaceholder = observer(function CategoriesPlaceholder() {
  const { placeholder } = useCtrl(MyVouchersCtrl).traits;
  return (
    <div className={styles.list} aria-hidden inert>
      <ShimmerBox height={36} />
      {placeholder}
      {placeholder}
      {placeholder}
    </div>
  );
});

const Category = observer(function Category({ place }: { place: number }) {
  const wallet = useCtrl(MyVouchersCtrl);
  const { active, traits } = wallet;
  const list = active.lists[place];
  if (!list) return null;
  return (
    <RefreshableView onRefresh={list.refresh}>
      <PagedList
        list={list}
        label={active.tabs[place]?.title}
        className={styles.list}
        drawItem={(voucher) => traits.drawActive(voucher, wallet)}
        placeholder={traits.placeholder}
        emptyView={<NoVouchers title={translate(traits.texts.empty)} keyword={wallet.active.keyword} />}
      />
    </RefreshableView>
  );
});

const PastVouchers = observer(function PastVouchers() {
  const wallet = useCtrl(MyVouchersCtrl);
  const { past, traits } = wallet;
  return (
    <RefreshableView onRefresh={past.refresh}>
      <PagedList
        list={past}
        label={translate(traits.texts.past)}
        className={styles.list}
        drawItem={(voucher) => traits.drawPast(voucher, wallet)}
        placeholder={traits.placeholder}
        emptyView={<NoVouchers title={translate(traits.texts.empty)} keyword={wallet.active.keyword} />}
      />
    </RefreshableView>
  );
});
