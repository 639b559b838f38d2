import { observable, observableRef, runInAction } from "mobx";
import {
  AnalyticsLinkType,
  trackError,
  trackLinkClick,
  trackPageView,
  trackPageViewAndLinkClick,
} from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { isRefused } from "#/core/http/is_refused";
import { lacksItems } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { loadTabPage } from "#/loyalty/shop/catalogue";
import { addVoucherToCart, openVoucher, trackVoucherDetails } from "#/loyalty/shop/voucher_actions";
import { homeMarket, type VoucherShop } from "#/loyalty/shop/voucher_shop";
import {
  claimAssignedVouchers,
  getCampaigns,
  getCatalogueItems,
} from "#/loyalty/vouchers/calls/voucher_calls";
import { chooseVoucherOrder } from "#/loyalty/vouchers/choose_voucher_order";
import type { VoucherCampaign, VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { voucherSortOptions } from "#/loyalty/vouchers/rules/sort_options";
import { tellOpenOutcome } from "#/loyalty/vouchers/spending";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/track_voucher_tap";
import { VoucherTabLists } from "#/loyalty/vouchers/voucher_tab_lists";
import { onWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { takeVouchers } from "#/loyalty/wallet/use/take_vouchers";
import { membershipNumber, pointsBalance, tierCode } from "#/member/session/profile_readers";
import { checkLogoutNeeded } from "#/member/session/session_expired";
import { SessionManager } from "#/member/session/session_manager";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isMember } from "#/member/session/signed_in";
import { onNetworkChange } from "#/platform/network";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import claimTexts from "./claim_built_in_texts";
import { type ClaimableVoucher, claims, joinClaimables } from "./claimable_voucher";
import { showClaimed } from "./show_claimed";

addBuiltInTexts(claimTexts);

const HOME = "/zqvoucher";
const LIST = "/zqvoucher_list_page";

/** The shop's first page: what the member can claim, the campaigns of the market, and all vouchers by category. */
export class VoucherShopHomeCtrl extends BaseCtrl {
  /** Nothing before they have been read. Guests have none. */
  @observableRef accessor claimables: readonly ClaimableVoucher[] | undefined;
  @observableRef accessor campaigns: readonly VoucherCampaign[] = [];
  @observable accessor isLoading = false;
  /** Somebody has looked for a category, and not only at the page. */
  @observable accessor hasChosenTab = false;
  /** Why the categories couldn't be read. */
  @observableRef accessor failure: FailureTexts | undefined;
  readonly shop: VoucherShop;
  readonly lists = new VoucherTabLists<VoucherCatalogueItem>(
    () => this.latestRun(),
    (tab, wish, signal) => loadTabPage(tab, wish, this.shop.market.code, signal),
  );
  readonly #run = this.latestRun();
  /** The failed claims of which the list of what is to be claimed knows. */
  #failuresKnown = 0;
  /** What is to be claimed, as it came. */
  #assigned: readonly VoucherCatalogueItem[] = [];
  /** How often it was asked what is to be claimed, and how many of these answers would come too late. */
  #asked = 0;
  #outdated = 0;

  constructor(shop: VoucherShop) {
    super();
    this.shop = shop;
  }

  override onStart(): void {
    trackPageView(HOME, { siteSection: VOUCHER_SITE_SECTION });
    void this.loadHomeData();
    // Here, or on a page of the shop that lay over this one.
    this.watch(
      () => this.shop.market,
      () => void this.#beginAnew(),
    );
    // Wherever somebody has signed in or out. Another object is another choice, even of the same country.
    this.watch(
      () => membershipNumber(SessionManager.profile),
      () => {
        this.shop.market = { ...homeMarket };
      },
    );
    this.own(onWalletChange((change) => void (change === "used" && this.#refreshClaimables())));
    this.own(onNetworkChange((isUp) => void (isUp && this.#showWhatIsLeft())));
  }

  override onShownAgain(): void {
    this.#showWhatIsLeft();
  }

  /** People may have read that nobody knows how their claim ended, and have found its voucher among their own. */
  #showWhatIsLeft(): void {
    if (this.#failuresKnown !== claims.failed && !claims.underWay.size) void this.#refreshClaimables();
  }

  /** For another member or market: nothing of the one before stays. */
  async #beginAnew(): Promise<void> {
    const { campaigns } = this;
    runInAction(() => {
      this.claimables = undefined;
      this.hasChosenTab = false;
      this.lists.restart();
    });
    await this.loadHomeData();
    if (this.campaigns === campaigns) this.campaigns = [];
  }

  /** Each part takes its place as soon as its answer is there. Until then, the old one stays. */
  loadHomeData = async (): Promise<void> => {
    const signal = this.#run.start();
    this.isLoading = true;
    const parts = [
      this.#loadClaimables(signal),
      this.#loadCampaigns(signal),
      this.#loadTabs(signal),
      this.lists.refresh(),
    ];
    const results = await Promise.allSettled(parts);
    if (signal.aborted) return;
    this.isLoading = false;
    const failures = results.flatMap((result) => (result.status === "rejected" ? [result.reason] : []));
    for (const failure of failures) reportFailure(failure);
    if (failures.length) this.#tellFailure();
  };

  #tellFailure(): void {
    this.showToaster({ message: describeFailure(undefined).line, type: ToastType.error });
  }

  /** It has been claimed elsewhere, or by a claim whose answer got lost. */
  #tellGone(): void {
    this.showToaster({ message: translate("voucher_gift_gone"), type: ToastType.neutral });
  }

  async #loadClaimables(signal: AbortSignal): Promise<void> {
    const { profile } = SessionManager;
    if (!pointsBalance(profile)) {
      this.claimables = undefined;
      return;
    }
    const wish = { type: "ASSIGNED", tier: tierCode(profile), market: this.shop.market.code };
    const claimedBefore = this.claimables?.filter(({ claimed }) => claimed);
    const underWay = [...claims.underWay.keys()].filter(
      (voucher) => claims.underWay.get(voucher) === membershipNumber(profile),
    );
    const failuresBefore = claims.failed;
    const question = ++this.#asked;
    const { data } = await getCatalogueItems(wish, signal);
    if (signal.aborted || question <= this.#outdated) return;
    this.#failuresKnown = failuresBefore;
    this.#assigned = data.catalogueItems;
    const known = new Set([...underWay, ...(this.claimables ?? [])]);
    for (const voucher of claimedBefore ?? []) known.delete(voucher);
    this.claimables = joinClaimables(data.catalogueItems, [...known]);
  }

  /** After a claim or a use, of which earlier answers don't know. Answers whether what is to be claimed is known now. */
  async #refreshClaimables(): Promise<boolean> {
    const { signal } = this.#run;
    this.#outdated = this.#asked;
    try {
      await this.#loadClaimables(signal);
    } catch (error) {
      if (!signal.aborted) reportFailure(error);
      return false;
    }
    return !signal.aborted && this.#failuresKnown === claims.failed;
  }

  async #loadCampaigns(signal: AbortSignal): Promise<void> {
    const { data } = await getCampaigns(this.shop.market.code ?? "", signal);
    if (signal.aborted) return;
    this.campaigns = data.campaigns;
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

  /** On a small screen the list begins below the edge: people would wait for it once they get there. */
  #fetchShown(): void {
    const shown = this.lists.lists[this.lists.selected];
    if (!shown?.items.length) void shown?.loadMore();
  }

  /** Claims a voucher, once, or leads to one that has been claimed. */
  async onClaimableAction(voucher: ClaimableVoucher): Promise<void> {
    const { item } = voucher;
    const place = { subSection: `sku: ${item.id ?? ""}` };
    if (voucher.claimed) {
      trackVoucherTap("Click use Now", HOME, place);
      const { registryIds, voucherType: type } = voucher;
      if (registryIds.length) await takeVouchers({ registryIds, type });
      else void appNavigator.open("/zqvoucher_my_page");
      return;
    }
    if (voucher.claiming) return;
    voucher.claiming = true;
    const member = membershipNumber(SessionManager.profile);
    claims.underWay.set(voucher, member);
    const isClaimed = await this.#claim(voucher).finally(() => {
      voucher.claiming = false;
      claims.underWay.delete(voucher);
    });
    trackVoucherTap("Claim Now", HOME, place);
    // By now it may be somebody else who looks at the page.
    const isSame = member === membershipNumber(SessionManager.profile);
    if (isClaimed && isSame) this.leadOn(() => void showClaimed(voucher.quantity));
  }

  async #claim(voucher: ClaimableVoucher): Promise<boolean> {
    if (this.#failuresKnown !== claims.failed) {
      if (!(await this.#refreshClaimables())) {
        this.#tellFailure();
        return false;
      }
      // What was claimed without an answer isn't there any more.
      if (!this.claimables?.includes(voucher)) {
        if (lacksItems(this.#assigned)) this.#tellFailure();
        else this.#tellGone();
        return false;
      }
    }
    voucher.isSent = true;
    try {
      const order = { id: voucher.item.id ?? "", quantity: voucher.quantity };
      const { data } = await claimAssignedVouchers({ data: { orders: [order] } });
      logDebug("confirm cart success");
      runInAction(() => {
        voucher.registryIds = data.registryIds ?? [];
        voucher.voucherType = data.voucherType ?? "";
        voucher.claimed = true;
      });
      return true;
    } catch (error) {
      claims.failed++;
      voucher.isSent = !isRefused(error);
      await this.#tellFailedClaim(error);
      return false;
    }
  }

  async #tellFailedClaim(error: unknown): Promise<void> {
    reportFailure(error);
    if (await checkLogoutNeeded(error)) return;
    if (!isRefused(error)) {
      void this.#refreshClaimables();
      void tellOpenOutcome();
      return;
    }
    void this.#refreshClaimables();
    const message = describeFailure(error, { inOwnWords: true }).line;
    this.showToaster({ message, type: ToastType.error });
    trackError(appNavigator.currentRouteName, message, "UI Error", { siteSection: VOUCHER_SITE_SECTION });
  }

  async openClaimable(voucher: ClaimableVoucher): Promise<void> {
    const { item, claimed } = voucher;
    trackVoucherDetails(item);
    const gift = claimed ? "claimed" : "unclaimed";
    const isWanted = await appNavigator.open("/zqvoucher_details_page", { voucher: item, gift });
    if (!isWanted) return;
    // A claim that was under way may have ended meanwhile. Nobody who wants to claim a voucher is asked to use it.
    if (voucher.claimed) await (claimed ? this.onClaimableAction(voucher) : showClaimed(voucher.quantity));
    else {
      // Or the gifts were read anew.
      const isSame = (other: ClaimableVoucher) => other.item.id === item.id && !other.claimed;
      const current = this.claimables?.includes(voucher) ? voucher : this.claimables?.find(isSame);
      await (current ? this.onClaimableAction(current) : this.#tellGone());
    }
  }

  openItem(item: VoucherCatalogueItem): void {
    trackVoucherDetails(item);
    openVoucher(item, LIST);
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
