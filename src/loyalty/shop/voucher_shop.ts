import { observableRef } from "mobx";
import { listOrKnown } from "#/core/records";
import { getCategoryTabs } from "#/loyalty/vouchers/calls/voucher_calls";
import type { VoucherCategoryTab, VoucherMarket } from "#/loyalty/vouchers/records/voucher_catalogue";
import { shopSettings } from "./shop_settings";

/** The market to begin with. Guests can't choose another one. */
export const homeMarket: VoucherMarket = {
  code: "DOVRANIA",
  image: `${shopSettings.pictures}/public/icons/img_dovrania.png`,
};

/** What the pages of one visit to the shop have in common. Whichever opens first provides it. */
export class VoucherShop {
  /** The categories. Nothing before they have been read. */
  @observableRef accessor tabs: readonly VoucherCategoryTab[] | undefined;
  @observableRef accessor market = homeMarket;

  async loadTabs(signal: AbortSignal): Promise<readonly VoucherCategoryTab[]> {
    const tabs = listOrKnown((await getCategoryTabs(signal)).data.tabs, this.tabs);
    if (!signal.aborted) this.tabs = tabs;
    return tabs;
  }
}
