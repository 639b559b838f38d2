import type { VoucherSearchTraits } from "#/loyalty/shop/shop_traits";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { forgetSearches, keepSearch } from "./recent_searches";

/** Takes a keyword, and hands it to the page below or to that of the results. */
export class VoucherSearchCtrl extends BaseCtrl {
  readonly traits: VoucherSearchTraits;
  readonly #isFromHome: boolean;

  constructor(traits: VoucherSearchTraits, { isFromHome }: { isFromHome: boolean }) {
    super();
    this.traits = traits;
    this.#isFromHome = isFromHome;
  }

  submitKeyword(text: string): void {
    const keyword = text.trim();
    if (!keyword) return;
    void keepSearch(keyword);
    if (this.#isFromHome) this.traits.showResults(keyword);
    else this.closePage(keyword);
  }

  chooseRecent(keyword: string): void {
    this.submitKeyword(keyword);
    this.traits.track.chooseRecent(keyword);
  }

  async clearRecentSearches(): Promise<void> {
    await forgetSearches();
    this.traits.track.clear();
  }
}
