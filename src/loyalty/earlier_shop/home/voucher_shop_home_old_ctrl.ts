import { observable, observableRef, runInAction } from "mobx";
import { trackPageView } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { trackEarlierTap } from "#/loyalty/earlier_shop/earlier_taps";
import { getEarlierItems, getEarlierTabs } from "#/loyalty/vouchers/calls/earlier_voucher_calls";
import type { VoucherCatalogueItemV1 } from "#/loyalty/vouchers/records/earlier_vouchers";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import { membershipNumber } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isMember } from "#/member/session/signed_in";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";

const HOME = "/zqvoucher";

/** The number of the tab that has all vouchers, so that it needs no section. */
const ALL = 1;

/** The older shop's first page: a few vouchers of each category. */
export class VoucherShopHomeOldCtrl extends BaseCtrl {
  /** The categories. Nothing before they have been read. */
  @observableRef accessor categoryTabs: readonly VoucherCategoryTab[] | undefined;
  /** A few vouchers of each category, as far as they have arrived. */
  @observableRef accessor previewsByTab: ReadonlyMap<VoucherCategoryTab, readonly VoucherCatalogueItemV1[]> =
    new Map();
  @observable accessor isLoading = false;
  /** Why there is nothing to show. */
  @observableRef accessor failure: FailureTexts | undefined;
  /** Whether a hint points at the way to the member's own vouchers. It does until people scroll or tap. */
  @observable accessor showActiveVoucherHint = true;
  readonly #run = this.latestRun();

  override onStart(): void {
    trackPageView(HOME);
    void this.loadHomeData();
    this.watch(
      () => membershipNumber(SessionManager.profile),
      () => void this.loadHomeData(),
    );
  }

  loadHomeData = async (): Promise<void> => {
    const signal = this.#run.start();
    runInAction(() => {
      this.isLoading = true;
      this.failure = undefined;
      this.showActiveVoucherHint = true;
    });
    try {
      const tabs = await this.#readTabs(signal);
      if (signal.aborted) return;
      this.#showTabs(tabs);
      const previews = tabs.filter(({ index }) => index !== ALL).map((tab) => this.#loadPreview(tab, signal));
      const failures = await Promise.all(previews);
      // A category that fails is left out. When all of them fail, people have to know.
      if (failures.length && failures.every(Boolean)) throw failures[0];
    } catch (error) {
      if (signal.aborted) return;
      reportFailure(error);
      this.failure = describeFailure(error);
      this.showToaster({ message: describeFailure(undefined).line, type: ToastType.error });
    } finally {
      if (!signal.aborted) this.isLoading = false;
    }
  };

  async #readTabs(signal: AbortSignal): Promise<readonly VoucherCategoryTab[]> {
    try {
      return (await getEarlierTabs(signal)).data.tabs;
    } catch (error) {
      logDebug("failed to get tabs");
      throw error;
    }
  }

  /** What was shown of a category stays until the new is there. */
  #showTabs(tabs: readonly VoucherCategoryTab[]): void {
    const before = new Map([...this.previewsByTab].map(([{ index }, items]) => [index, items]));
    runInAction(() => {
      this.categoryTabs = tabs;
      this.previewsByTab = new Map(
        tabs.flatMap((tab) => {
          const items = before.get(tab.index);
          return items ? [[tab, items]] : [];
        }),
      );
    });
  }

  /** Fetches a few vouchers of a category. Answers why that has failed, if it has. */
  async #loadPreview(tab: VoucherCategoryTab, signal: AbortSignal): Promise<unknown> {
    try {
      const { data } = await getEarlierItems({ filter: tab.filter, limit: 5 }, signal);
      if (!signal.aborted) this.previewsByTab = new Map(this.previewsByTab).set(tab, data.catalogueItems);
      return undefined;
    } catch (error) {
      if (signal.aborted) return undefined;
      logDebug("failed to get catalogue");
      reportFailure(error);
      return error;
    }
  }

  /** Whether a few vouchers of this category are on their way. */
  isAwaited = (tab: VoucherCategoryTab): boolean =>
    this.isLoading && tab.index !== ALL && !this.previewsByTab.has(tab);

  hideHint(): void {
    this.showActiveVoucherHint = false;
  }

  async openWallet(): Promise<void> {
    if (!this.categoryTabs) return;
    this.hideHint();
    trackEarlierTap("My Voucher Button", HOME);
    if (!isMember()) await requestSignIn(HOME);
    else void appNavigator.open("/zqvoucher_my_old_page", { category_list: this.categoryTabs });
  }

  async onOldHomePointsRowTap(): Promise<void> {
    this.hideHint();
    trackEarlierTap(isMember() ? "My Pelora Button" : "Login Button", HOME);
    if (!isMember()) await requestSignIn(HOME);
  }

  openSearch(): void {
    this.hideHint();
    void appNavigator.open("/zqvoucher_search_page_old", { from_main_page: true });
    trackEarlierTap("Voucher Search Button", HOME);
  }

  openCategory({ index, title = "" }: VoucherCategoryTab, { byTile }: { byTile: boolean }): void {
    this.hideHint();
    void appNavigator.open("/zqvoucher_list_old_page", { index });
    trackEarlierTap(byTile ? `${title} Button` : "Voucher List Button", HOME);
  }

  openCatalogueItemBySku({ sku = "", title = "" }: VoucherCatalogueItemV1): void {
    this.hideHint();
    void appNavigator.open("/zqvoucher_detail_page", { sku });
    trackEarlierTap(`Voucher Details Button - ${title}`, HOME, `sku: ${sku}`);
  }
}
