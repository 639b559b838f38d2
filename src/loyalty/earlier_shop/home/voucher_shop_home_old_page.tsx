import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { usePress } from "#/design/base/buttons/use_press";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { withColon } from "#/design/base/texts/with_colon";
import { nextPages } from "#/loyalty/vouchers/next_pages";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import { balanceText } from "#/loyalty/vouchers/rules/voucher_points";
import { VoucherCompactRow } from "#/loyalty/vouchers/views/voucher_compact_row";
import { VoucherSearchBox } from "#/loyalty/vouchers/views/voucher_search_box";
import { WaitingOrFailed } from "#/loyalty/vouchers/views/waiting_or_failed";
import { SessionManager } from "#/member/session/session_manager";
import { useCtrl } from "#/toolkit/entry_context";
import { bringFocusIntoSight } from "#/toolkit/focus_in_sight";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useIdleFetch } from "#/toolkit/use_idle_fetch";
import { VoucherShopHomeOldCtrl } from "./voucher_shop_home_old_ctrl";
import styles from "./voucher_shop_home_old_page.module.css";

export const provide: Provide<"/zqvoucher"> = (scope) =>
  scope.provide(VoucherShopHomeOldCtrl, () => new VoucherShopHomeOldCtrl());

const fetchNextPages = nextPages("/zqvoucher_detail_page", "/zqvoucher_list_old_page");

/** The older voucher shop. */
export default observer(function VoucherShopHomeOldPage() {
  const home = useCtrl(VoucherShopHomeOldCtrl);
  const { categoryTabs = [] } = home;
  useIdleFetch(fetchNextPages);
  return (
    <AppPage
      title={translate("zq_voucher_title")}
      trailing={
        <TapArea label={translate("zq_voucher_my_vouchers_title")} onTap={() => home.openWallet()}>
          <span className={styles.wallet}>
            <AppSvgIcon name="voucher" size={32} />
          </span>
        </TapArea>
      }
      onRefresh={home.loadHomeData}
    >
      <div className={styles.page} onTouchMove={() => home.hideHint()} onWheel={() => home.hideHint()}>
        <Header />
        {categoryTabs.length > 0 && <Categories tabs={categoryTabs} />}
        {categoryTabs.map((tab) => (
          <Section key={tab.index} tab={tab} />
        ))}
        {(!categoryTabs.length || (home.failure && !home.previewsByTab.size)) && (
          <WaitingOrFailed
            isLoading={home.isLoading}
            failure={home.failure}
            onRetry={home.loadHomeData}
            placeholder={<SectionSkeleton />}
            empty="zq_voucher_empty_title"
          />
        )}
      </div>
    </AppPage>
  );
});

const Header = observer(function Header() {
  const home = useCtrl(VoucherShopHomeOldCtrl);
  const points = balanceText(SessionManager.profile);
  return (
    <div className={styles.header}>
      <div className={styles.member}>
        <TapArea onTap={() => home.onOldHomePointsRowTap()}>
          <span className={styles.points}>
            <AppSvgIcon name="img_pelora_points_new" size={32} label={ownText`Pelora points`} />
            <span>
              {translate(points ? "zq_voucher_you_have_label" : "zq_voucher_login_label")}
              {points && <strong>{`${points}${translate("general_pts")}`}</strong>}
            </span>
          </span>
        </TapArea>
        <p className={styles.hint} data-gone={!home.showActiveVoucherHint}>
          {translate("zq_voucher_active_voucher_tooltip")}
        </p>
      </div>
      <VoucherSearchBox hint={translate("zq_voucher_search_hint")} onTap={() => home.openSearch()} />
    </div>
  );
});

const Categories = observer(function Categories({ tabs }: { tabs: readonly VoucherCategoryTab[] }) {
  return (
    <section>
      <h2 className={styles.title}>{translate("zq_voucher_category_title")}</h2>
      <ul className={styles.strip} onFocus={({ target }) => bringFocusIntoSight(target)}>
        {tabs.map((tab) => (
          <li key={tab.index}>
            <CategoryTile tab={tab} />
          </li>
        ))}
      </ul>
    </section>
  );
});

const CategoryTile = observer(function CategoryTile({ tab }: { tab: VoucherCategoryTab }) {
  const home = useCtrl(VoucherShopHomeOldCtrl);
  const { press } = usePress(() => home.openCategory(tab, { byTile: true }));
  return (
    <button type="button" className={styles.category} onClick={press}>
      <span>
        <NetworkPictureView
          url={tab.mobileIconURL ?? ""}
          fade={false}
          backdropColours={["neutral2.light"]}
          fit="contain"
        />
      </span>
      {tab.title}
    </button>
  );
});

const Section = observer(function Section({ tab }: { tab: VoucherCategoryTab }) {
  const home = useCtrl(VoucherShopHomeOldCtrl);
  const items = home.previewsByTab.get(tab);
  if (home.isAwaited(tab)) return <SectionSkeleton />;
  if (!items?.length) return null;
  return (
    <section>
      <div className={styles.heading}>
        <h2 className={styles.title}>{tab.title}</h2>
        <TapArea
          label={`${withColon(translate("zq_voucher_view_all"))} ${tab.title}`}
          onTap={() => home.openCategory(tab, { byTile: false })}
        >
          <span className={styles.all}>{translate("zq_voucher_view_all")}</span>
        </TapArea>
      </div>
      <ul className={styles.strip} onFocus={({ target }) => bringFocusIntoSight(target)}>
        {items.map((item) => (
          <li key={item.sku} className={styles.tile}>
            <VoucherCompactRow
              isTile
              name={item.title}
              text={item.description}
              picture={item.thumbnailImageURL}
              line={item.price?.fullDisplay ?? ""}
              onOpen={() => home.openCatalogueItemBySku(item)}
            />
          </li>
        ))}
      </ul>
    </section>
  );
});

const SectionSkeleton = observer(function SectionSkeleton() {
  return (
    <div className={styles.skeleton} aria-hidden>
      <ShimmerBox width={200} height={30} />
      <ShimmerBox height={280} />
    </div>
  );
});
