import { computed, observable } from "mobx";
import { AnalyticsLinkType, trackLinkClick, trackPageView } from "#/analytics/tracking";
import { ask } from "#/design/base/panels/ask";
import settingsTexts from "#/design/base/texts/phone_settings_built_in_texts";
import type { VoucherMerchantLocation } from "#/loyalty/vouchers/records/owned_vouchers";
import { VOUCHER_SITE_SECTION } from "#/loyalty/vouchers/voucher_tracking";
import { redeem, showCodes } from "#/loyalty/wallet/use/take_vouchers";
import { onSignedOut } from "#/member/session/session_events";
import { openPermissionSettings } from "#/platform/device_permissions";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";

addBuiltInTexts(settingsTexts);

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
  @observable accessor #isCovered = false;
  @observable accessor #isInForeground = true;
  readonly #wish: ScanWish;
  /** Whether a code is being dealt with, or the vouchers have been used. */
  #isProcessing = false;

  constructor(wish: ScanWish) {
    super();
    this.#wish = wish;
  }

  override onStart(): void {
    trackPageView(ROUTE, place);
    this.own(onSignedOut(() => this.closePage()));
    this.own(
      onForegroundChange((inForeground) => {
        // People may have allowed the camera meanwhile.
        if (inForeground && !this.#isInForeground) this.hasNoCamera = false;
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

  @computed get isWatching(): boolean {
    return this.#isInForeground && !this.#isCovered && !this.hasNoCamera;
  }

  /** Answers whether the code counts: while another one is being dealt with, it doesn't. */
  onScan(code: string): boolean {
    if (this.#isProcessing) return false;
    this.#isProcessing = true;
    void this.#takeAt(code).then((isUsed) => {
      this.#isProcessing = isUsed;
    });
    return true;
  }

  async #takeAt(code: string): Promise<boolean> {
    const { registryIds, type, locations } = this.#wish;
    if (!locations.some((location) => location.code === code)) {
      await this.#tellWrongPlace();
      return false;
    }
    const used = await redeem({ registryId: registryIds, type, location: code });
    if (!used) return false;
    const locationCount = String(locations.length);
    showCodes({ past_vouchers: used, voucher_status: "", isLocation: true, locationCount });
    return true;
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

  async openSettings(): Promise<void> {
    if (await openPermissionSettings("camera")) return;
    this.showToaster({ message: translate("side_menu_settings_elsewhere"), type: ToastType.neutral });
  }

  close(): void {
    this.closePage();
  }
}
