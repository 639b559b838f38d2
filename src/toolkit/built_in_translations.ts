/** Texts by locale ("en_GB") and key. */
export type TranslationTables = Readonly<Record<string, Readonly<Record<string, string>>>>;

/** The texts that the app has before it has loaded any other. */
export const BuiltInTranslations: TranslationTables = {
  en_GB: {
    alert_error_title: "Error",
    alert_close_label: "Close",
    alert_try_again: "Try again",
    loading_label: "Fasten your seat belt as the app loads",
    network_no_internet: "No internet",
    network_timeout: "Timeout",
    error_general: "Oops! Something went wrong",
    alert_prompt_session_expire:
      "Sorry, something happened and you have been signed out. Please sign in again.",
    location_permission_dialog_title: "Don't miss out on important notifications!",
    location_permission_dialog_desc:
      "Allow us to access your location in the background so we'll be able to deliver more targeted notifications regarding your nearest airports and future flights.\n\nIf you agree, we'll redirect you to your device settings so please set the location permission to Always.",
    location_permission_forground_dialog_title: "Enable location for a better experience",
    location_permission_forground_dialog_desc:
      "Your location is used to provide a more personalised experience on the app with relevant contents and promos.",
  },
  fr_FR: {
    alert_error_title: "Erreur",
    alert_close_label: "Fermer",
    alert_try_again: "Réessayer",
    loading_label: "Attachez votre ceinture, l'application se charge",
    network_no_internet: "Pas de connexion Internet",
    network_timeout: "Délai dépassé",
    error_general: "Oups ! Une erreur s'est produite",
    alert_prompt_session_expire:
      "Désolé, un problème est survenu et votre session a pris fin. Veuillez vous reconnecter.",
    location_permission_dialog_title: "Ne manquez aucune notification importante !",
    location_permission_dialog_desc:
      "Autorisez-nous à accéder à votre position en arrière-plan afin de vous envoyer des notifications plus ciblées sur les aéroports les plus proches et vos prochains vols.\n\nSi vous acceptez, nous vous dirigerons vers les réglages de votre appareil : réglez-y l'autorisation de localisation sur Toujours.",
    location_permission_forground_dialog_title: "Activez la localisation pour une meilleure expérience",
    location_permission_forground_dialog_desc:
      "Votre position sert à personnaliser l'application, avec des contenus et des offres qui vous concernent.",
  },
};
