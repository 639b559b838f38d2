import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import { showMessageDialog } from "./message_dialog";

/** Ends when people have read that a page isn't safe. It has to be left then. */
export async function showCertificateErrorDialog(): Promise<void> {
  await showMessageDialog({
    icon: (
      <span role="img" aria-label="warning">
        <AppSvgIcon name="warning_icon" size={40} color="semantic4.base" />
      </span>
    ),
    title: translate("webview_ssl_dialog_title"),
    message: translate("webview_ssl_dialog_desc"),
    positive: "webview_ssl_dialog_button",
  });
}
