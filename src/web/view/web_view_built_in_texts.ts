import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The app's own texts about web pages. No airline sends them. */
export default {
  en_GB: {
    webview_app_refused: "This page wants to open another app. Tap again to allow it.",
    webview_unreachable_title: "This page can't be reached",
    webview_unreachable_desc: "Check your connection and try again.",
    webview_other_site: "Another site",
    webview_download_title: "Save this file?",
    webview_download_question:
      "{site} wants to save “{file}” on your phone. Only save it if you trust this site.",
    webview_download_save: "Save file",
    webview_download_refuse: "Don't save",
  },
  fr_FR: {
    webview_app_refused: "Cette page veut ouvrir une autre application. Appuyez à nouveau pour l'autoriser.",
    webview_unreachable_title: "Cette page est inaccessible",
    webview_unreachable_desc: "Vérifiez votre connexion et réessayez.",
    webview_other_site: "Un autre site",
    webview_download_title: "Enregistrer ce fichier\u00a0?",
    webview_download_question:
      "{site} veut enregistrer «\u00a0{file}\u00a0» sur votre téléphone. N'acceptez que si vous faites confiance à ce site.",
    webview_download_save: "Enregistrer",
    webview_download_refuse: "Ne pas enregistrer",
  },
} satisfies TranslationTables;
