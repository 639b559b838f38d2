import { computed, observableRef } from "mobx";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import type { ArgumentsOf } from "#/toolkit/routes";
import { fetchPromoBanners, type PromoBannersResponse } from "./promo_banners";
import { categoriesByTags, fixedCategories, type PromotionCategory } from "./promotion_categories";

/**
 * The list of promotions. Whoever opens the page may bring what it shows. A menu or a link doesn't: then the page asks for the
 * promotions itself.
 */
export class PromotionListCtrl extends BaseCtrl {
  @observableRef accessor failure: FailureTexts | undefined;
  @observableRef accessor #promos: PromoBannersResponse | undefined;
  readonly #lifestyles: ArgumentsOf<"/promotion_list_page">["lifestyles"];

  constructor({ promos, lifestyles }: ArgumentsOf<"/promotion_list_page">) {
    super();
    this.#promos = promos;
    this.#lifestyles = lifestyles;
  }

  override onStart(): void {
    if (!this.categories) void this.load();
  }

  /** The tabs of the list; nothing until there are promotions. */
  @computed get categories(): readonly PromotionCategory[] | undefined {
    if (this.#promos) return categoriesByTags(this.#promos);
    return this.#lifestyles && fixedCategories(this.#lifestyles);
  }

  async load(): Promise<void> {
    this.failure = undefined;
    try {
      this.#promos = await fetchPromoBanners(this.signal);
    } catch (error) {
      if (this.signal.aborted) return;
      logDebug("promotion list", error);
      this.failure = describeFailure(error);
    }
  }
}
