import { readAddress } from "#/core/addresses";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { callNumber } from "#/design/base/texts/call_number";
import { launchUrl } from "#/platform/outside_browser";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import { isListed } from "./bridge/who_may_call";
import type { OutsideLinks } from "./navigation_filter";

export const outsideLinks: OutsideLinks = {
  async openWalletApp(address) {
    try {
      if (await launchUrl(address)) return true;
      logDebug(`App not installed or unable to launch URL. ${cleanAddress(address)}`);
    } catch (error) {
      logDebug("onSchemeIntercept: Error launching:", error);
    }
    showToaster({ message: translate("webview_ewallet_launch_error"), type: ToastType.error });
    return false;
  },

  tellOfRefusedApp() {
    showToaster({ message: translate("webview_app_refused"), type: ToastType.error });
  },

  openPdf(address) {
    logDebug(`open pdf ${cleanAddress(address)}`);
    const { href: url = "", searchParams } = readAddress(address) ?? {};
    // The page wants the document saved, not shown.
    if (searchParams?.get("app_action") === "downloadOnly") return false;
    // Within the app, somebody else's document would pass for the airline's.
    if (isListed(url)) void appNavigator.open("/pdf_viewer", { url, isFromLink: true });
    else void openInCustomTab(url);
    return true;
  },

  async openDialer(address) {
    logDebug("open Dialer");
    await callNumber(address);
    return true;
  },

  openOutside(address) {
    logDebug(`open Custom Tab ${cleanAddress(address)}`);
    void openInCustomTab(address, "primary1.base");
    return true;
  },
};
