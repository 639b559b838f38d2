import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    login_failed_title: "Login Failed",
    login_failed_desc: "Error: @error\n\nWould you like to try again?",
    login_failed_cancel: "Cancel",
    login_failed_retry: "Retry",
    biometric_login_title: "Enable Biometric Login?",
    biometric_login_desc: "Would you like to enable biometric authentication for faster future logins?",
    biometric_login_no: "No",
    biometric_login_yes: "Yes",
    biometric_login_reason: "Please authenticate to login",
  },
  fr_FR: {
    login_failed_title: "Échec de la connexion",
    login_failed_desc: "Erreur\u00a0: @error\n\nVoulez-vous réessayer\u00a0?",
    login_failed_cancel: "Annuler",
    login_failed_retry: "Réessayer",
    biometric_login_title: "Activer la connexion biométrique\u00a0?",
    biometric_login_desc:
      "Voulez-vous activer l'authentification biométrique pour vous connecter plus vite à l'avenir\u00a0?",
    biometric_login_no: "Non",
    biometric_login_yes: "Oui",
    biometric_login_reason: "Veuillez vous authentifier pour vous connecter",
  },
} satisfies TranslationTables;
