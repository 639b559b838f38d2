import { settings } from "#/core/settings";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { WebViewCtrl } from "./web_view_ctrl";

export { default } from "./web_view_page";

/** The hosted sign-in. */
export const provide: Provide<"/login"> = (scope) => {
  const url = `${settings.memberSite}/VTX-NOAUTH/dpappmfalogin`;
  const args = { url, title: translate("login_title"), enableLegacyBridge: true };
  scope.provide(WebViewCtrl, () => new WebViewCtrl(args, "/login"));
};
