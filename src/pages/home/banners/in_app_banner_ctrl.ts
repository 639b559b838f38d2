import { reportBannerTapped } from "#/analytics/propositions/banner_reports";
import type { BannerContent, BannerDisplay, BannerResponse } from "#/analytics/propositions/banner_response";
import { trackButtonTap } from "#/analytics/tracking";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { PanelEntry } from "#/toolkit/stack_entry";

/** How a banner closes: by hand, by itself, or both ways. */
export type InAppBannerKind = "manual" | "auto" | "autoNoClose";

/** How long a picture may take, in milliseconds. One that takes longer has failed. */
const PICTURE_TIMEOUT = 10_000;

/** A banner that fills the screen. */
export class InAppBannerCtrl extends BaseCtrl {
  readonly display: BannerDisplay;
  readonly kind: InAppBannerKind;
  readonly #banner: BannerContent;
  readonly #scopes: BannerResponse["scopes"];
  #countdown: number;
  #isCounting = false;

  constructor(banner: BannerContent, scopes: BannerResponse["scopes"]) {
    super();
    this.display = banner.display ?? {};
    this.kind = kindOf(this.display.action?.type);
    this.#banner = banner;
    this.#scopes = scopes;
    this.#countdown = this.display.action?.durationSeconds ?? 0;
  }

  override onStart(): void {
    this.after(this.display.bannerUrl ? PICTURE_TIMEOUT : 0, () => this.onPictureSettled());
    // The banner's button may lead to another tab of the page beneath.
    this.watch(
      () => navigationInFront()?.tabs.currentIndex,
      () => this.close(),
    );
  }

  /** Notes that the picture is there, or won't come. */
  onPictureSettled(): void {
    if (this.#isCounting || this.kind === "manual") return;
    this.#isCounting = true;
    this.every(1000, () => this.#countDown());
  }

  /** Follows the banner's button. The banner stays, below whatever page that opens. */
  async followCallToAction(): Promise<void> {
    const { ctaText = "", targetUrl } = this.display;
    trackButtonTap(ctaText, "/home");
    reportBannerTapped({ scopes: this.#scopes }, { scopeId: this.#banner.scopeId });
    await navigationInFront()?.navigateFromTab(targetUrl);
  }

  close(): void {
    this.closePage();
  }

  #countDown(): void {
    if (this.#countdown > 0) this.#countdown -= 1;
    else if (!this.#isAskedAbout) this.close();
  }

  /** Whether a dialog lies over the banner, such as the question whether to leave the app. */
  get #isAskedAbout(): boolean {
    const { top } = appNavigator.stack;
    return top instanceof PanelEntry && !top.scope.controllers.includes(this);
  }
}

function kindOf(type: string | undefined): InAppBannerKind {
  if (type === "auto_no_close") return "autoNoClose";
  return type === "auto" ? "auto" : "manual";
}
