import type { VoucherSearchEdition } from "#/loyalty/shop/shop_edition";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { forgetSearches, keepSearch } from "./recent_searches";

/** Takes a keyword, and hands it to the page below or to that of the results. */
export class VoucherSearchCtrl extends BaseCtrl {
  readonly edition: VoucherSearchEdition;
  readonly #isFromHome: boolean;

  constructor(edition: VoucherSearchEdition, { isFromHome }: { isFromHome: boolean }) {
    super();
    this.edition = edition;
    this.#isFromHome = isFromHome;
  }

  submitKeyword(text: string): void {
    const keyword = text.trim();
    if (!keyword) return;
    void keepSearch(keyword);
    if (this.#isFromHome) this.edition.showResults(keyword);
    else this.closePage(keyword);
  }

  chooseRecent(keyword: string): void {
    this.submitKeyword(keyword);
    this.edition.track.chooseRecent(keyword);
  }

  async clearRecentSearches(): Promise<void> {
    await forgetSearches();
    this.edition.track.clear();
  }
}
