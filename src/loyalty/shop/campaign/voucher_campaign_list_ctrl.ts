import { observable, observableRef, runInAction } from "mobx";
import { trackPageView } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { addVoucherToCart, openVoucherDetails } from "#/loyalty/shop/voucher_actions";
import { getCampaignCatalogueItems } from "#/loyalty/vouchers/calls/voucher_calls";
import { chooseVoucherOrder } from "#/loyalty/vouchers/choose_voucher_order";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { voucherSortOptions } from "#/loyalty/vouchers/rules/sort_options";
import { trackVoucherTap, VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";

const LIST = "/zqvoucher_list_page";

/** The vouchers of one campaign. They come all at once. */
export class VoucherCampaignListCtrl extends BaseCtrl {
  @observableRef accessor items: readonly VoucherCatalogueItem[] = [];
  @observable accessor sort = "";
  @observable accessor isLoading = false;
  @observableRef accessor failure: FailureTexts | undefined;
  readonly #campaignId: number;
  readonly #run = this.latestRun();

  constructor(campaignId: number) {
    super();
    this.#campaignId = campaignId;
  }

  override onStart(): void {
    void this.loadCampaignItems();
  }

  loadCampaignItems = async (): Promise<void> => {
    const signal = this.#run.start();
    runInAction(() => {
      this.isLoading = true;
      this.failure = undefined;
    });
    try {
      const { data } = await getCampaignCatalogueItems(this.#campaignId, this.sort, signal);
      if (!signal.aborted) this.items = data.catalogueItems;
    } catch (error) {
      if (signal.aborted) return;
      logDebug("campaign details failed");
      reportFailure(error);
      runInAction(() => {
        this.items = [];
        this.failure = describeFailure(error);
      });
    } finally {
      if (!signal.aborted) this.isLoading = false;
    }
  };

  async chooseOrder(): Promise<void> {
    const title = translate("zq_voucher_revamp_sort_by");
    const sort = await chooseVoucherOrder({
      options: voucherSortOptions,
      selected: this.sort,
      title,
      handle: title,
    });
    if (sort === undefined) return;
    this.sort = sort;
    trackVoucherTap("Voucher Campaign Filter", LIST, { subSection: `filter: ${sort}` });
    await this.loadCampaignItems();
  }

  openItem(item: VoucherCatalogueItem): void {
    trackPageView("/zqvoucher_details_page", { siteSection: VOUCHER_SITE_SECTION });
    openVoucherDetails(item, LIST);
  }

  addItem = (item: VoucherCatalogueItem): Promise<void> => addVoucherToCart(item, { route: LIST });
}
