import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { HeadedPages } from "#/design/cards/tabs/headed_pages";
import { VoucherShop } from "#/loyalty/shop/voucher_shop";
import { nextPages } from "#/loyalty/vouchers/next_pages";
import { WaitingOrFailed } from "#/loyalty/vouchers/views/waiting_or_failed";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useIdleFetch } from "#/toolkit/use_idle_fetch";
import { CampaignBanners } from "./campaign_banners";
import { CategoryLabel, CategoryPage, CategoryPlaceholders } from "./category_pages";
import { ClaimStrip } from "./claim_strip";
import { MarketSearchBox } from "./market_search_box";
import { MemberBand } from "./member_band";
import { VoucherGiftsCtrl } from "./voucher_gifts_ctrl";
import { VoucherShopHomeCtrl } from "./voucher_shop_home_ctrl";
import styles from "./voucher_shop_home_page.module.css";

export const provide: Provide<"/zqvoucher_new"> = (scope, { market }) => {
  scope.share(VoucherShop, () => new VoucherShop());
  if (market) scope.find(VoucherShop).market = market;
  scope.provide(VoucherGiftsCtrl, () => new VoucherGiftsCtrl(scope.find(VoucherShop)));
  scope.provide(
    VoucherShopHomeCtrl,
    () => new VoucherShopHomeCtrl(scope.find(VoucherShop), scope.find(VoucherGiftsCtrl)),
  );
};

const fetchNextPages = nextPages("/zqvoucher_details_page", "/zqvoucher_my_page");

/** Where members spend points on vouchers. */
export default observer(function VoucherShopHomePage() {
  const home = useCtrl(VoucherShopHomeCtrl);
  const { tabs } = home.lists;
  useIdleFetch(fetchNextPages);
  const header = <ShopHeader />;
  return (
    <AppPage title={translate("zq_voucher_revamp_title")} onRefresh={home.loadHomeData}>
      {tabs.length > 0 ? (
        <HeadedPages
          header={header}
          label={translate("zq_voucher_revamp_list_title")}
          tabBarStyle={tabBarStyle}
          tabs={tabs.map(({ title, mobileIconURL }) => (
            <CategoryLabel key={title} title={title} icon={mobileIconURL} />
          ))}
          pages={tabs.map(({ title }, place) => <CategoryPage key={title} place={place} />)}
          onTabChanged={(place) => home.onTabChanged(place)}
        />
      ) : (
        <div>
          {header}
          <NoCategories />
        </div>
      )}
    </AppPage>
  );
});

const tabBarStyle = {
  indicatorColor: "primary1.base",
  selectedLabelColor: "primary1.base",
  unselectedLabelColor: "primary2.base",
  selectedLabelStyle: "captSmall",
  unselectedLabelStyle: "captSmallbk",
  underline: true,
  barIndicator: true,
};

const ShopHeader = observer(function ShopHeader() {
  return (
    <>
      <div className={styles.band}>
        <MemberBand />
        <ClaimStrip />
      </div>
      <MarketSearchBox />
      <CampaignBanners />
    </>
  );
});

/** What stands in the place of categories that are on their way, couldn't be read, or don't exist. */
const NoCategories = observer(function NoCategories() {
  const { failure, isLoading, loadHomeData } = useCtrl(VoucherShopHomeCtrl);
  return (
    <WaitingOrFailed
      isLoading={isLoading}
      failure={failure}
      onRetry={loadHomeData}
      placeholder={<CategoryPlaceholders />}
    />
  );
});
