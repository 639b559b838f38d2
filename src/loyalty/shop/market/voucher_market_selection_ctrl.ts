import { computed, observable, observableRef } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { plainText } from "#/design/forms/lists/letter_groups";
import { getCountries } from "#/loyalty/vouchers/calls/voucher_calls";
import type { VoucherMarket } from "#/loyalty/vouchers/records/voucher_catalogue";
import { trackVoucherError, trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { BaseCtrl } from "#/toolkit/base_ctrl";

const ROUTE = "/zqvoucher_market_selection_page";

/** The countries whose vouchers can be shown. */
export class VoucherMarketSelectionCtrl extends BaseCtrl {
  @observableRef accessor allMarkets: readonly VoucherMarket[] | undefined;
  @observable accessor filter = "";
  @observableRef accessor failure: FailureTexts | undefined;

  override onStart(): void {
    void this.loadMarkets();
  }

  loadMarkets = async (): Promise<void> => {
    try {
      const { countries } = await getCountries(this.signal);
      this.failure = undefined;
      this.allMarkets = countries;
    } catch (error) {
      if (this.signal.aborted) return;
      const text = "failed to get catalogue";
      logDebug(text);
      reportFailure(error);
      trackVoucherError(text);
      this.failure = describeFailure(error);
    }
  };

  /** The markets whose names have the typed text in them. Keyboards add a blank to the words that they suggest. */
  @computed get markets(): readonly VoucherMarket[] {
    const wanted = plainText(this.filter.trim());
    return (this.allMarkets ?? []).filter(({ name = "" }) => plainText(name).includes(wanted));
  }

  choose(market: VoucherMarket): void {
    this.closePage(market);
    trackVoucherTap(market.name ?? "", ROUTE);
  }
}
