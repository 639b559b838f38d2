import { ask } from "#/design/base/panels/ask";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";

/** Ends when people have read that a page isn't safe. It has to be left then. */
export async function showCertificateErrorDialog(): Promise<void> {
  await ask({
    icon: { name: "warning_icon", size: 40, color: "semantic4.base", label: ownText`warning` },
    title: translate("webview_ssl_dialog_title"),
    message: translate("webview_ssl_dialog_desc"),
    yes: translate("webview_ssl_dialog_button"),
  });
}
