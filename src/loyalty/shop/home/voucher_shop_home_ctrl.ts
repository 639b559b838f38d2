import { observable, observableRef, runInAction } from "mobx";
import {
  AnalyticsLinkType,
  trackLinkClick,
  trackPageView,
  trackPageViewAndLinkClick,
} from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { listOrKnown } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { loadTabPage } from "#/loyalty/shop/catalogue";
import { addVoucherToCart, openVoucherDetails, trackVoucherDetails } from "#/loyalty/shop/voucher_actions";
import { homeMarket, type VoucherShop } from "#/loyalty/shop/voucher_shop";
import { getCampaigns } from "#/loyalty/vouchers/calls/voucher_calls";
import { chooseVoucherOrder } from "#/loyalty/vouchers/choose_voucher_order";
import type { VoucherCampaign, VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { voucherSortOptions } from "#/loyalty/vouchers/rules/sort_options";
import { VoucherTabLists } from "#/loyalty/vouchers/voucher_tab_lists";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isMember } from "#/member/session/signed_in";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import type { VoucherGiftsCtrl } from "./voucher_gifts_ctrl";

const HOME = "/zqvoucher";
const LIST = "/zqvoucher_list_page";

/** The shop's first page: what the airline has given to the member, the campaigns of the market, and all vouchers by category. */
export class VoucherShopHomeCtrl extends BaseCtrl {
  @observableRef accessor campaigns: readonly VoucherCampaign[] = [];
  @observable accessor isLoading = false;
  /** Whether somebody has looked for a category, and not only at the page. */
  @observable accessor hasChosenTab = false;
  /** Why the categories couldn't be read. */
  @observableRef accessor failure: FailureTexts | undefined;
  readonly shop: VoucherShop;
  readonly #gifts: VoucherGiftsCtrl;
  readonly lists = new VoucherTabLists<VoucherCatalogueItem>(
    () => this.latestRun(),
    (tab, wish, signal) => loadTabPage(tab, wish, this.shop.market.code, signal),
  );
  readonly #run = this.latestRun();

  constructor(shop: VoucherShop, gifts: VoucherGiftsCtrl) {
    super();
    this.shop = shop;
    this.#gifts = gifts;
  }

  override onStart(): void {
    trackPageView(HOME, { siteSection: VOUCHER_SITE_SECTION });
    void this.loadHomeData();
    // People choose a market here, or on a page of the shop that lay over this one.
    this.watch(
      () => this.shop.market,
      () => void this.#beginAnew(),
    );
    // Somebody may have signed in or out on any page. Another object is another choice of market, even of the same country.
    this.watch(
      () => membershipNumber(SessionManager.profile),
      () => {
        this.shop.market = { ...homeMarket };
      },
    );
  }

  /** Begins anew for another member or market: nothing of the one before stays. */
  async #beginAnew(): Promise<void> {
    const { campaigns } = this;
    runInAction(() => {
      this.#gifts.vouchers = undefined;
      this.lists.restart();
    });
    await this.loadHomeData();
    if (this.campaigns === campaigns) this.campaigns = [];
  }

  /** Loads all parts of the page. Each one takes its place as soon as its answer is there. Until then, the old one stays. */
  loadHomeData = async (): Promise<void> => {
    const signal = this.#run.start();
    this.isLoading = true;
    // People look at the page again, and stay where they are.
    this.hasChosenTab = false;
    const parts = [
      this.#gifts.read(),
      this.#loadCampaigns(signal),
      this.#loadTabs(signal),
      this.lists.refresh(),
    ];
    const results = await Promise.allSettled(parts);
    if (signal.aborted) return;
    this.isLoading = false;
    const failures = results.flatMap((result) => (result.status === "rejected" ? [result.reason] : []));
    for (const failure of failures) reportFailure(failure);
    if (failures.length)
      this.showToaster({ message: describeFailure(undefined).line, type: ToastType.error });
  };

  async #loadCampaigns(signal: AbortSignal): Promise<void> {
    const { data } = await getCampaigns(this.shop.market.code ?? "", signal);
    if (signal.aborted) return;
    this.campaigns = listOrKnown(data.campaigns, this.campaigns);
  }

  async #loadTabs(signal: AbortSignal): Promise<void> {
    try {
      const tabs = await this.shop.loadTabs(signal);
      if (signal.aborted) return;
      runInAction(() => {
        this.failure = undefined;
        this.lists.show(tabs);
      });
      this.#fetchShown();
    } catch (error) {
      logDebug("failed to get tabs");
      if (!signal.aborted) this.failure = describeFailure(error);
      throw error;
    }
  }

  /**
   * Fetches the list of the chosen category. On a small screen it begins below the edge: people would wait for it once they get
   * there.
   */
  #fetchShown(): void {
    const shown = this.lists.lists[this.lists.selected];
    if (!shown?.items.length) void shown?.loadMore();
  }

  openItem(item: VoucherCatalogueItem): void {
    trackVoucherDetails(item);
    openVoucherDetails(item, LIST);
  }

  addItem = (item: VoucherCatalogueItem): Promise<void> =>
    addVoucherToCart(item, { route: LIST, signInRoute: "/zqvoucher_new" });

  async changeMarket(): Promise<void> {
    const market = await appNavigator.open("/zqvoucher_market_selection_page");
    if (!market) return;
    this.shop.market = market;
    trackVoucherTap("Click country selection", HOME, { section: "" });
  }

  async openMyVouchersFromHome(): Promise<void> {
    if (!isMember()) {
      await requestSignIn("/zqvoucher_new");
      return;
    }
    trackPageViewAndLinkClick("/zqvoucher_my_page", "Active Voucher", { siteSection: VOUCHER_SITE_SECTION });
    void appNavigator.open("/zqvoucher_my_page", { category_list: this.shop.tabs ?? [] });
  }

  async onPointsStripTap(): Promise<void> {
    if (!isMember()) await requestSignIn(HOME);
  }

  onTabChanged(place: number): void {
    this.hasChosenTab = true;
    this.lists.selected = place;
    this.#fetchShown();
    const title = this.lists.tabs[place]?.title ?? "";
    trackLinkClick(
      "/zqvoucher_my_page",
      `Zq voucher list category ${title} Tab`,
      AnalyticsLinkType.withinApp,
      { subSection: title, siteSection: VOUCHER_SITE_SECTION },
    );
  }

  async chooseOrder(): Promise<void> {
    const title = translate("zq_voucher_revamp_sort_by");
    const sort = await chooseVoucherOrder({ options: voucherSortOptions, selected: this.lists.sort, title });
    if (sort === undefined) return;
    this.lists.sortBy(sort);
    trackVoucherTap("Voucher Filter", LIST, { section: "", subSection: `filter: ${sort}` });
  }

  openSearch(): void {
    void appNavigator.open("/zqvoucher_search_page", { from_main_page: true });
    trackPageViewAndLinkClick(HOME, "Search list page", { siteSection: VOUCHER_SITE_SECTION });
  }

  openCampaign({ id = 0, name = "", bannerImage = "" }: VoucherCampaign): void {
    trackVoucherTap("Campaign banner", HOME, { subSection: String(id) });
    void appNavigator.open("/zq_voucher_campaign_list_page", {
      id,
      banner_image: bannerImage,
      banner_title: name,
    });
  }
}
