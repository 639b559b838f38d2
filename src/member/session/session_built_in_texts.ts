import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    sign_in_lacks_room:
      "There's no room left on this phone to keep you signed in. Please free up some space, such as old photos, and sign in again.",
    sign_in_again_title: "Please sign in again",
    sign_in_again_desc:
      "The connection broke off while we were renewing your sign-in. Everything of yours is still on this phone. You'll find it as it was once you've signed in.",
  },
  fr_FR: {
    sign_in_lacks_room:
      "Il n'y a plus assez de place sur ce téléphone pour garder votre session. Veuillez libérer de l'espace, par exemple en supprimant d'anciennes photos, puis vous reconnecter.",
    sign_in_again_title: "Veuillez vous reconnecter",
    sign_in_again_desc:
      "La connexion s'est interrompue pendant le renouvellement de votre session. Tout ce qui vous appartient est encore sur ce téléphone. Vous le retrouverez tel quel après votre connexion.",
  },
} satisfies TranslationTables;
