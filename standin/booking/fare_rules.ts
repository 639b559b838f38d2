import type { Text } from "../home/local_content";

/** What holds for all fares, by the categories that the app asks for. In those that are missing there is nothing to say. */
export const fareRules: Readonly<Record<string, readonly Text[]>> = {
  penalties: [
    [
      "Each passenger pays the fee for a change or a refund.",
      "Chaque passager paie les frais de modification ou de remboursement.",
    ],
    [
      "Each direction is changed by itself. Whoever cancels pays one fee, the highest of their fares.",
      "Chaque trajet se modifie séparément. En cas d'annulation, seuls les frais les plus élevés de vos tarifs s'appliquent.",
    ],
    [
      "A misspelt name is corrected free of charge until check-in opens.",
      "Un nom mal écrit est corrigé sans frais jusqu'à l'ouverture de l'enregistrement.",
    ],
  ],
  surcharges: [
    [
      "The carrier surcharge is part of the price. Nothing is added to it later.",
      "Le supplément transporteur est compris dans le prix. Rien ne s'y ajoute ensuite.",
    ],
  ],
  change: [
    [
      "If the fare can be changed, choose another flight up to three hours before departure.",
      "Si le tarif est modifiable, choisissez un autre vol jusqu'à trois heures avant le départ.",
    ],
    [
      "If the new fare is higher, you also pay the difference.",
      "Si le nouveau tarif est plus élevé, vous payez aussi la différence.",
    ],
  ],
  endorsement: [
    [
      "The ticket belongs to the person named on it and can't be passed on.",
      "Le billet appartient à la personne qui y figure et ne peut être cédé.",
    ],
  ],
  stopovers: [
    [
      "You can change flights on the way, but not stay there for longer than 24 hours.",
      "Vous pouvez changer de vol en chemin, mais pas y rester plus de 24 heures.",
    ],
  ],
  eligibility: [["Anybody can book this fare.", "Ce tarif est ouvert à tous."]],
  flightApplication: [
    [
      "The fare is good for the flights of this booking, whichever airline operates them.",
      "Le tarif vaut pour les vols de cette réservation, quelle que soit la compagnie qui les assure.",
    ],
  ],
  minimumStay: [["There is no minimum stay.", "Il n'y a pas de séjour minimum."]],
  maximumStay: [["There is no maximum stay.", "Il n'y a pas de séjour maximum."]],
  salesRestrictions: [
    [
      "The fare is for sale until two hours before departure.",
      "Le tarif est en vente jusqu'à deux heures avant le départ.",
    ],
  ],
  travelRestrictions: [
    [
      "Take your flights in the order of your ticket. If you miss one, call us before the next one leaves.",
      "Prenez vos vols dans l'ordre de votre billet. Si vous en manquez un, appelez-nous avant le départ du suivant.",
    ],
  ],
};
