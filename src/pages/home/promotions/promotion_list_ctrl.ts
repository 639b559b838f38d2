import { computed } from "mobx";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import type { ArgumentsOf } from "#/toolkit/routes";
import { categoriesByTags, fixedCategories, type PromotionCategory } from "./promotion_categories";

/** It loads nothing: whoever opens the page brings what it shows. */
export class PromotionListCtrl extends BaseCtrl {
  readonly #shown: ArgumentsOf<"/promotion_list_page">;

  constructor(shown: ArgumentsOf<"/promotion_list_page">) {
    super();
    this.#shown = shown;
  }

  @computed get categories(): readonly PromotionCategory[] {
    const { promos, lifestyles = [] } = this.#shown;
    return promos ? categoriesByTags(promos) : fixedCategories(lifestyles);
  }
}
