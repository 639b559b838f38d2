import { computed, observable } from "mobx";
import { AnalyticsLinkType, trackLinkClick, trackPageView } from "#/analytics/tracking";
import { ask } from "#/design/base/panels/ask";
import type { VoucherMerchantLocation } from "#/loyalty/vouchers/records/owned_vouchers";
import { VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/track_voucher_tap";
import { redeem, showCodes } from "#/loyalty/wallet/use/take_vouchers";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";

const ROUTE = "/zqvoucher_qr_scan_page";
const place = { siteSection: VOUCHER_SITE_SECTION };

interface ScanWish {
  readonly registryIds: readonly number[];
  readonly type: string | undefined;
  /** Where the vouchers can be used. */
  readonly locations: readonly VoucherMerchantLocation[];
}

/** Uses vouchers at the outlet whose code is scanned. */
export class VoucherQrScanCtrl extends BaseCtrl {
  @observable accessor hasLight = false;
  @observable accessor hasNoCamera = false;
  /** The use is on its way. */
  @observable accessor isSending = false;
  @observable accessor #isCovered = false;
  @observable accessor #isInForeground = true;
  readonly #wish: ScanWish;
  /** A code is being dealt with, so others wait. */
  #isProcessing = false;

  constructor(wish: ScanWish) {
    super();
    this.#wish = wish;
  }

  override onStart(): void {
    trackPageView(ROUTE, place);
    this.own(
      onForegroundChange((inForeground) => {
        this.#isInForeground = inForeground;
      }),
    );
  }

  override onCovered(): void {
    this.#isCovered = true;
  }

  override onShownAgain(): void {
    this.#isCovered = false;
  }

  override onBack(): boolean {
    return this.isSending;
  }

  @computed get isWatching(): boolean {
    return this.#isInForeground && !this.#isCovered && !this.hasNoCamera;
  }

  async onScan(code: string): Promise<void> {
    if (this.#isProcessing) return;
    const { registryIds, type, locations } = this.#wish;
    this.#isProcessing = true;
    try {
      if (!locations.some((location) => location.code === code)) {
        await this.#tellWrongPlace();
        return;
      }
      this.isSending = true;
      const used = await redeem({ registryId: registryIds, type, location: code });
      if (!used) return;
      const locationCount = String(locations.length);
      showCodes({ past_vouchers: used, voucher_status: "", isLocation: true, locationCount });
    } finally {
      this.#isProcessing = false;
      this.isSending = false;
    }
  }

  async #tellWrongPlace(): Promise<void> {
    const triesAgain = await ask({
      title: translate("zq_voucher_revamp_incorrect_location_title"),
      message: translate("zq_voucher_revamp_incorrect_location_desc"),
      yes: translate("alert_try_again"),
      no: translate("cancel"),
    });
    const name = triesAgain ? "Check location try again" : "Check location cancel";
    trackLinkClick(ROUTE, name, AnalyticsLinkType.withinApp, place);
    if (triesAgain === false) this.closePage();
  }

  close(): void {
    this.closePage();
  }
}
