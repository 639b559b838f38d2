import { presentFullScreenBanner } from "#/pages/home/banners/full_screen_banner";
import type { HomePageCtrl } from "#/pages/home/home_page_ctrl";
import { isLinkOpening } from "#/pages/navigation/app_links";
import { deepLinks, isOnboardingDone } from "#/pages/navigation/deep_links";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { isPage } from "#/toolkit/stack";
import { until } from "#/toolkit/until";
import { askForLocation } from "./location_questions";
import { askForNotifications } from "./notification_question";

/**
 * What lies over the home page after a start, one thing at a time: questions, the tour, a banner. Each waits
 * until people see the page with nothing over it.
 */
export class WelcomeCtrl extends BaseCtrl {
  readonly #home: HomePageCtrl;

  constructor(home: HomePageCtrl) {
    super();
    this.#home = home;
  }

  override onStart(): void {
    this.watch(
      () => deepLinks.linkData,
      () => deepLinks.handlePendingCustomTabLink(),
    );
    deepLinks.handlePendingCustomTabLink();
    void this.#welcome();
  }

  async #welcome(): Promise<void> {
    await askForNotifications(this.#untilFree).catch(reportError);
    await askForLocation(this.#untilFree).catch(reportError);
    if (!isOnboardingDone()) await this.#showAround();
    await presentFullScreenBanner(this.#isFree);
  }

  async #showAround(): Promise<void> {
    const { showTour } = await import("./tour");
    await this.#untilFree();
    this.#home.isTouring = true;
    const isDone = await showTour();
    this.#home.isTouring = false;
    if (!isDone) return;
    deepLinks.handlePendingDeepLink();
    deepLinks.handlePendingCustomTabLink();
  }

  readonly #isFree = (): boolean => {
    const { top } = appNavigator.stack;
    const isUncovered = top !== undefined && isPage(top) && top.phase === "shown";
    return this.isInFront && isUncovered && !isLinkOpening.get();
  };

  readonly #untilFree = () => until(this.#isFree, this.signal);
}
