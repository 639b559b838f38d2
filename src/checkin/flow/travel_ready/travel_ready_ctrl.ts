import { slugifyAnalyticsName } from "#/analytics/analytics_names";
import { TRAVEL_READY } from "#/checkin/flow/flow_settings";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { targetEnvironment } from "#/core/http/channel_headers";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { ArgumentsOf } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import type { WebViewArguments } from "#/web/view/web_view_routes";
import { encodeFormBody } from "./encode_form_body";

type Arguments = ArgumentsOf<"/travel_ready">;

/** Puts the web view with an online check in the place of its own page. */
export class TravelReadyCtrl extends BaseCtrl {
  readonly #args: Arguments;

  constructor(args: Arguments) {
    super();
    this.#args = args;
  }

  override onReady(): void {
    // The arguments tell who travels, so the log gets none of them.
    logDebug("TravelReadyMW - onPageBuilt /travel_ready");
    try {
      void appNavigator.replace("/webview", webViewArguments(this.#args));
    } catch (error) {
      reportErrorWithApiHeaders(error);
      this.showToaster({ message: translate("error_general"), type: "error" });
      this.closePage();
    }
  }
}

function webViewArguments(args: Arguments): WebViewArguments {
  const { title, requestBody = "{}", siteSection = "zq:app", analyticsKey = "/webview" } = args;
  const environment = targetEnvironment.read();
  return {
    ...(title && { title }),
    url: TRAVEL_READY,
    enableCalendar: false,
    siteSection,
    forceEnableIosLinkBridge: true,
    method: "POST",
    requestBody: encodeFormBody(JSON.parse(requestBody)),
    bridgeScripts: [resolveResourcePath("travelReadyBridge.js")],
    injectJSOnLoadStop: true,
    onTrhSDKClosed: args.onTrhSDKClosed,
    "aep-content": slugifyAnalyticsName(analyticsKey),
    ...(environment && { headers: { "Target-Env": environment } }),
  };
}
