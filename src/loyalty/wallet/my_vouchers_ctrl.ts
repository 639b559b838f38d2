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
import { logDebug } from "#/core/report/app_log";
import { PagedItems } from "#/design/base/page/paged_items";
import {
  getActiveVouchers,
  getCategoryTabs,
  getPastVoucherDetail,
  getPastVouchers,
} from "#/loyalty/vouchers/calls/voucher_calls";
import type { ActiveVoucherDetail, OwnedVoucher } from "#/loyalty/vouchers/records/owned_vouchers";
import type { VoucherCategoryTab } from "#/loyalty/vouchers/records/voucher_catalogue";
import type { UsedVouchers } from "#/loyalty/vouchers/records/voucher_use";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/track_voucher_tap";
import { nextPage, VoucherTabLists } from "#/loyalty/vouchers/voucher_tab_lists";
import { onWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";

const ROUTE = "/zqvoucher_my_page";
const PAST = 1;

const place = { siteSection: VOUCHER_SITE_SECTION };

interface Beginning {
  readonly categories?: readonly VoucherCategoryTab[] | undefined;
  readonly moveToPast?: boolean | undefined;
}

/** The member's own vouchers: those to be used by category, and the past ones. Both follow the same keyword. */
export class MyVouchersCtrl extends BaseCtrl {
  /** 0 for those to be used, 1 for the past ones. */
  @observable accessor section: number;
  @observable accessor isLoading = false;
  /** A past voucher is being opened. */
  @observable accessor isOpening = false;
  @observableRef accessor failure: FailureTexts | undefined;

  readonly active = new VoucherTabLists<ActiveVoucherDetail>(
    () => this.latestRun(),
    ({ filter }, { page, keyword }, signal) =>
      this.#told("failed to get active voucher", signal, async () => {
        const wish = { limit: 10, page, search: keyword || undefined };
        const answer = await getActiveVouchers(
          { ...wish, category: filter?.category, type: filter?.tag },
          signal,
        );
        return { items: answer.data.vouchers, pagination: answer.data.pagination };
      }),
  );
  readonly past = new PagedItems<OwnedVoucher>(this.latestRun(), (page = 1, signal) =>
    this.#told("failed to get past voucher", signal, async () => {
      const { data } = await getPastVouchers({ page, search: this.active.keyword || undefined }, signal);
      return { items: data?.vouchers ?? [], next: nextPage(page, data?.pagination) };
    }),
  );
  readonly #categories: readonly VoucherCategoryTab[];

  constructor({ categories = [], moveToPast = false }: Beginning = {}) {
    super();
    this.#categories = categories;
    this.section = moveToPast ? PAST : 0;
  }

  override onStart(): void {
    void this.load();
    this.own(
      onWalletChange((change) => {
        if (change === "used") this.section = PAST;
        this.#restart();
      }),
    );
  }

  load = async (): Promise<void> => {
    this.isLoading = true;
    try {
      const tabs = this.#categories.length
        ? this.#categories
        : ((await getCategoryTabs(this.signal)).data?.tabs ?? []);
      if (this.signal.aborted) return;
      runInAction(() => {
        this.failure = undefined;
        this.active.show(tabs);
      });
    } catch (error) {
      if (this.signal.aborted) return;
      logDebug("failed to get tabs");
      reportFailure(error);
      this.failure = describeFailure(error);
    }
    this.isLoading = false;
  };

  async #told<Answer>(text: string, signal: AbortSignal, run: () => Promise<Answer>): Promise<Answer> {
    try {
      return await run();
    } catch (error) {
      if (!signal.aborted) {
        logDebug(text);
        trackError(appNavigator.currentRouteName, text, "UI Error", place);
      }
      throw error;
    }
  }

  #restart(): void {
    runInAction(() => {
      this.active.restart();
      this.past.restart();
    });
  }

  selectSection(section: number): void {
    this.section = section;
    const name = section === PAST ? "Past voucher" : "Active voucher";
    trackPageViewAndLinkClick(ROUTE, name, { subSection: name, ...place });
  }

  selectCategory(category: number): void {
    this.active.selected = category;
    const title = this.active.tabs[category]?.title ?? "";
    const name = `Active Voucher Category ${title} Tab`;
    trackLinkClick(ROUTE, name, AnalyticsLinkType.withinApp, { subSection: title, ...place });
  }

  /** How reports call what people see. */
  get #currentSectionLabel(): string {
    if (this.section === PAST) return "Past Voucher";
    return `Active Voucher - ${this.active.tabs[this.active.selected]?.title ?? ""}`;
  }

  /** A keyword is cleared; without one, people type one. */
  async onSearchTap(): Promise<void> {
    if (this.active.keyword) {
      this.#search("");
      trackVoucherTap("Clear Search Button", ROUTE);
      return;
    }
    trackVoucherTap("Voucher Search Button", ROUTE);
    const keyword = await appNavigator.open("/zqvoucher_search_page", { from_main_page: false });
    if (keyword !== undefined) this.#search(keyword);
  }

  #search(keyword: string): void {
    this.active.search(keyword);
    this.past.restart();
  }

  openHelp(): void {
    void appNavigator.open("/zq_voucher_help_centre_page");
    const options = { subSection: this.#currentSectionLabel, ...place };
    trackPageViewAndLinkClick(ROUTE, "Voucher Help Button", options);
  }

  openActiveVoucher(voucher: ActiveVoucherDetail): void {
    void appNavigator.open("/zqvoucher_details_page", { active_voucher: voucher });
    trackPageViewAndLinkClick("/zqvoucher", `Voucher details ${voucher.name ?? ""}`, place);
    const name = `Active voucher card - ${voucher.name ?? ""}`;
    trackVoucherTap(name, ROUTE, { subSection: this.#currentSectionLabel });
  }

  async openPastVoucher({ id = 0, registryId, status, images = [], name = "" }: OwnedVoucher): Promise<void> {
    trackPageViewAndLinkClick(ROUTE, `Voucher Redeem Button - ${name}`, {
      subSection: this.#currentSectionLabel,
      ...place,
    });
    this.isOpening = true;
    let used: UsedVouchers | undefined;
    try {
      const text = "failed to get past voucher detail";
      const call = () => getPastVoucherDetail({ id, registryId, status }, this.signal);
      used = (await this.#told(text, this.signal, call)).data;
    } catch (error) {
      if (this.signal.aborted) return;
      reportFailure(error);
    } finally {
      this.isOpening = false;
    }
    if (!used) {
      this.showToaster({
        message: translate("zq_voucher_revamp_something_went_wrong"),
        type: ToastType.error,
      });
      return;
    }
    const [first] = used.vouchers;
    const args = { past_vouchers: used, voucher_status: status, isLocation: Boolean(first?.location) };
    this.leadOn(() => {
      void appNavigator.open("/zqvoucher_redeem_page_new", { ...args, iconUrl: images[0]?.imageLocation });
      trackPageView("Past voucher", { subSection: first?.name ?? "", ...place });
    });
  }
}
