import { shopSettings } from "#/loyalty/shop/shop_settings";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { showCertificateErrorDialog } from "#/web/view/dialogs/certificate_error_dialog";
import { EmbeddedWebView } from "#/web/view/embedded_web_view";

/** Two pages of the web site, side by side. Each loads when people first look at it. */
export class VoucherHelpCentreCtrl extends BaseCtrl {
  readonly tabs = [
    { title: "zq_voucher_revamp_help_centre_faq", view: this.#open(shopSettings.questions) },
    { title: "zq_voucher_revamp_help_centre_tnc", view: this.#open(shopSettings.terms) },
  ];
  #isUnsafe = false;

  #open(address: string): EmbeddedWebView {
    const view = new EmbeddedWebView({
      address,
      onCertificateError: () => void this.#leaveUnsafePage(),
    });
    this.own(() => view.close());
    return view;
  }

  async #leaveUnsafePage(): Promise<void> {
    if (this.#isUnsafe) return;
    this.#isUnsafe = true;
    await showCertificateErrorDialog();
    this.closePage();
  }
}
