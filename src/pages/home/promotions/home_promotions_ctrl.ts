import { computed, observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { HomePartCtrl } from "#/pages/home/home_part";
import { appNavigator } from "#/toolkit/navigator";
import { fetchPromoBanners, type PromoBannersResponse } from "./promo_banners";
import { openPromotion, type PromoContentCard, toPromoContentCard } from "./promo_content_card";

/** How many promotions the home page shows. The others are in the list. */
const MOST_ON_HOME = 6;

export class HomePromotionsCtrl extends HomePartCtrl {
  readonly data = "network";
  @observable accessor isLoaded = false;
  /** Why the latest load brought nothing. */
  @observableRef accessor failure: FailureTexts | undefined;
  @observableRef accessor #promos: PromoBannersResponse = {};
  readonly #loads = this.latestRun();

  @computed get cards(): readonly PromoContentCard[] {
    return (this.#promos.listing ?? []).slice(0, MOST_ON_HOME).map(toPromoContentCard);
  }

  async reload(): Promise<boolean> {
    const signal = this.#loads.start();
    let failure: FailureTexts | undefined;
    try {
      this.#promos = await fetchPromoBanners(signal);
    } catch (error) {
      if (signal.aborted) return true;
      logDebug("homepage promotion list", error);
      failure = describeFailure(error);
    }
    this.failure = failure;
    this.isLoaded = true;
    return !failure;
  }

  openList(): Promise<unknown> {
    trackButtonTap("Promotion Section View All", "/home");
    return appNavigator.open("/promotion_list_page", { promos: this.#promos });
  }

  open(card: PromoContentCard): Promise<unknown> {
    trackButtonTap(card.title ?? "", "/home");
    return openPromotion(card);
  }
}
