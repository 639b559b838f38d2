/** Texts by locale ("en_GB") and key. */
export type TranslationTables = Readonly<Record<string, Readonly<Record<string, string>>>>;

/** What the app can say before it has loaded any other text. */
export const BuiltInTranslations: TranslationTables = {
  en_GB: {
    alert_error_title: "Error",
    alert_close_label: "Close",
    alert_try_again: "Try again",
    loading_label: "Fasten your seat belt as the app loads",
    network_no_internet: "No internet",
    network_timeout: "Timeout",
    error_general: "Opps! Something went wrong",
    alert_prompt_session_expire: "Sorry, something happened and you have been logout. Please login back.",
    login_failed_title: "Login Failed",
    login_failed_desc: "Error: @error\n\nWould you like to try again?",
    login_failed_cancel: "Cancel",
    login_failed_retry: "Retry",
    biometric_login_title: "Enable Biometric Login?",
    biometric_login_desc: "Would you like to enable biometric authentication for faster future logins?",
    biometric_login_no: "No",
    biometric_login_yes: "Yes",
    biometric_login_reason: "Please authenticate to login",
    location_permission_dialog_title: "Don't miss out on important notifications!",
    location_permission_dialog_desc:
      "Allow us to access your location in the background so we'll be able to deliver more targeted notifications regarding your nearest airports and future flights.\n\nIf you agree, we'll redirect you to your device settings so please set the location permission to Always.",
    location_permission_forground_dialog_title: "Enable location for a better experience",
    location_permission_forground_dialog_desc:
      "Your location is used to provide a more personalized experience on the app with relevant contents and promos.",
  },
  fr_FR: {
    alert_error_title: "Erreur",
    alert_close_label: "Fermer",
    alert_try_again: "Réessayer",
    loading_label: "Attachez votre ceinture, l'application se charge",
    network_no_internet: "Pas de connexion Internet",
    network_timeout: "Timeout",
    error_general: "Oups ! Une erreur s'est produite",
    alert_prompt_session_expire:
      "Désolé, un problème est survenu et vous avez été déconnecté. Veuillez vous reconnecter.",
    login_failed_title: "Échec de la connexion",
    login_failed_desc: "Erreur : @error\n\nVoulez-vous réessayer ?",
    login_failed_cancel: "Annuler",
    login_failed_retry: "Réessayer",
    biometric_login_title: "Activer la connexion biométrique ?",
    biometric_login_desc:
      "Voulez-vous activer l'authentification biométrique pour vous connecter plus vite à l'avenir ?",
    biometric_login_no: "Non",
    biometric_login_yes: "Oui",
    biometric_login_reason: "Veuillez vous authentifier pour vous connecter",
    location_permission_dialog_title: "Ne manquez aucune notification importante !",
    location_permission_dialog_desc:
      "Autorisez-nous à accéder à votre position en arrière-plan afin de vous envoyer des notifications plus ciblées sur les aéroports les plus proches et vos prochains vols.\n\nSi vous acceptez, nous vous dirigerons vers les réglages de votre appareil : réglez-y l'autorisation de localisation sur Toujours.",
    location_permission_forground_dialog_title: "Enable location for a better experience",
    location_permission_forground_dialog_desc:
      "Your location is used to provide a more personalized experience on the app with relevant contents and promos.",
  },
};
