import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { companionSettings } from "./companion_settings";

export const openNominationForm = (): Promise<unknown> =>
  appNavigator.open("/webview", {
    title: translate("companion_documents_button_text"),
    url: `${companionSettings.formsSite}/companion-nomination`,
    confirmClose: true,
    enableLegacyBridge: true,
  });

export const openCompanionTerms = (): Promise<unknown> =>
  appNavigator.open("/pdf_viewer", {
    title: translate("companion_tnc_title"),
    url: `${settings.webSite}/content/dam/kvr/pelora/vtx/tnc/Pelora-Companion-Nomination-TNC.pdf`,
  });
