import { computed, observable, runInAction } from "mobx";
import { logDebug } from "#/core/report/app_log";
import { PagedItems } from "#/design/base/page/paged_items";
import { addVoucherToCart, openVoucherDetails } from "#/loyalty/shop/voucher_actions";
import { getActiveVouchers, getCatalogueItems } from "#/loyalty/vouchers/calls/voucher_calls";
import type { ActiveVoucherDetail } from "#/loyalty/vouchers/records/owned_vouchers";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { nextPage } from "#/loyalty/vouchers/voucher_tab_lists";
import { trackVoucherError, trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { onWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { membershipNumber, tierCode } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { isMember } from "#/member/session/signed_in";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";

const ROUTE = "/zqvoucher_univ_search_page";
const MOST_OWNED = 2;

/** What a keyword finds: some of the member's own vouchers, and all of the catalogue. */
export class VoucherUniversalSearchCtrl extends BaseCtrl {
  @observable accessor keyword: string;
  /** How many vouchers the catalogue has for the keyword. Nothing before the first answer. */
  @observable accessor catalogueCount: number | undefined;
  @observable accessor ownedShown: number | undefined;
  @observable accessor showViewAllOwned = false;

  readonly catalogue = new PagedItems<VoucherCatalogueItem>(this.latestRun(), (page = 1, signal) =>
    this.#searchCatalogue(page, signal),
  );
  readonly owned = new PagedItems<ActiveVoucherDetail>(this.latestRun(), (_, signal) =>
    this.#searchOwnedVouchers(signal),
  );

  constructor(keyword = "") {
    super();
    this.keyword = keyword;
  }

  override onStart(): void {
    // A voucher that was used from here mustn't be offered again.
    this.own(onWalletChange(() => this.owned.restart()));
    this.watch(
      () => membershipNumber(SessionManager.profile),
      () => this.#search(this.keyword),
    );
  }

  override onReady(): void {
    this.#beginCatalogue();
  }

  /** Begins to read the catalogue. The count needs it, also where the member's own vouchers fill the screen. */
  #beginCatalogue(): void {
    if (!this.catalogue.items.length) void this.catalogue.loadMore();
  }

  /** How many vouchers both lists have, once both are known. */
  @computed get count(): number | undefined {
    const owned = isMember() ? this.ownedShown : 0;
    return owned === undefined || this.catalogueCount === undefined ? undefined : owned + this.catalogueCount;
  }

  refresh = async (): Promise<void> => {
    await Promise.all([this.catalogue.refresh(), isMember() && this.owned.refresh()]);
  };

  async #searchCatalogue(page: number, signal: AbortSignal) {
    const wish = { limit: 10, page, search: this.keyword, tier: tierCode(SessionManager.profile) };
    const { data } = await this.#told("failed to get catalogue", signal, getCatalogueItems(wish, signal));
    if (!signal.aborted) this.catalogueCount = data.pagination?.count ?? 0;
    return { items: data.catalogueItems, next: nextPage(page, data.pagination) };
  }

  async #searchOwnedVouchers(signal: AbortSignal) {
    const call = getActiveVouchers({ limit: MOST_OWNED, search: this.keyword }, signal);
    const { data } = await this.#told("failed to get active voucher", signal, call);
    const items = data.vouchers.slice(0, MOST_OWNED);
    if (!signal.aborted) {
      runInAction(() => {
        this.ownedShown = items.length;
        this.showViewAllOwned = items.length > 0 && (data.pagination?.count ?? 0) > MOST_OWNED;
      });
    }
    return { items };
  }

  async #told<Answer>(text: string, signal: AbortSignal, call: Promise<Answer>): Promise<Answer> {
    try {
      return await call;
    } catch (error) {
      if (!signal.aborted) {
        logDebug(text);
        trackVoucherError(text, ROUTE);
      }
      throw error;
    }
  }

  async openSearch(): Promise<void> {
    trackVoucherTap("Voucher Search Button", ROUTE);
    const keyword = await appNavigator.open("/zqvoucher_search_page", { from_main_page: false });
    if (keyword !== undefined) this.#search(keyword);
  }

  #search(keyword: string): void {
    runInAction(() => {
      this.keyword = keyword;
      this.catalogueCount = undefined;
      this.ownedShown = undefined;
      this.showViewAllOwned = false;
      this.catalogue.restart();
      this.owned.restart();
    });
    this.#beginCatalogue();
  }

  openItem = (item: VoucherCatalogueItem): void => openVoucherDetails(item, ROUTE);

  addItem = (item: VoucherCatalogueItem): Promise<void> => addVoucherToCart(item, { route: ROUTE });

  openOwned(voucher: ActiveVoucherDetail): void {
    void appNavigator.open("/zqvoucher_details_page", { active_voucher: voucher });
    trackVoucherTap("Active Voucher Clicked", ROUTE, { subSection: "sku: " });
  }

  openWallet(): void {
    void appNavigator.open("/zqvoucher_my_page");
    trackVoucherTap("View All Button Clicked", ROUTE);
  }
}
