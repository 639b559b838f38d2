import { computed, observable, observableRef } from "mobx";
import { fetchHomeBanners } from "#/analytics/propositions/banner_calls";
import { bannerInterval } from "#/analytics/propositions/banner_interval";
import {
  reportBannerSeen,
  reportBannersShown,
  reportBannerTapped,
} from "#/analytics/propositions/banner_reports";
import type { BannerContent, BannerResponse } from "#/analytics/propositions/banner_response";
import { trackButtonTap } from "#/analytics/tracking";
import { isApiErrorMap } from "#/core/http/api_error";
import { logDebug } from "#/core/report/app_log";
import { HomePartCtrl } from "#/pages/home/home_part";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";

export class HomeBannersCtrl extends HomePartCtrl {
  readonly data = "network";
  @observable accessor isLoaded = false;
  @observable accessor isOffline = false;
  /** How long each banner stays, in milliseconds. */
  @observable accessor interval = 20_000;
  @observableRef accessor #answer: BannerResponse = {};
  readonly #loads = this.latestRun();

  @computed get banners(): readonly BannerContent[] {
    return this.#answer.contents ?? [];
  }

  async reload(): Promise<boolean> {
    const signal = this.#loads.start();
    let failure: unknown;
    try {
      this.#show(await fetchHomeBanners("main", signal));
    } catch (error) {
      if (signal.aborted) return true;
      logDebug("destination banner", error);
      failure = error;
    }
    this.isOffline = isApiErrorMap(failure) && failure.tag === "no_internet";
    this.isLoaded = true;
    return !failure;
  }

  onPageChanged(place: number): void {
    const banner = this.banners[place];
    if (banner) reportBannerSeen(this.#answer, banner);
  }

  /** Opens what a banner leads to. The banner and its button do the same. */
  async open(place: number): Promise<void> {
    const banner = this.banners[place];
    if (!banner) return;
    trackButtonTap(banner.display?.primaryMessage ?? "", "/home");
    reportBannerTapped(this.#answer, banner);
    await navigationInFront()?.navigateFromTab(banner.display?.targetUrl);
  }

  #show(answer: BannerResponse): void {
    this.#answer = answer;
    this.interval = bannerInterval(answer) ?? this.interval;
    reportBannersShown(answer);
  }
}
