import type { Text } from "../../home/local_content";

export interface Subject {
  /** What the addresses of the subject's documents have in them. */
  readonly address: RegExp;
  readonly title: Text;
  readonly paragraphs: readonly Text[];
}

/** What each insurance covers: the list beside its price names it, with the limits that it has in some countries. */
const cover: readonly Text[] = [
  [
    "A doctor answers your call at any hour: +44 20 7946 0131. If you have to go to hospital, call first, and the insurer pays the hospital directly.",
    "Un médecin répond à toute heure : +44 20 7946 0131. Si vous devez aller à l'hôpital, appelez d'abord, et l'assureur paie directement.",
  ],
  [
    "Treatment abroad is covered for as long as you can't travel home, and so is the way home. After an accident that leaves lasting damage, the insurer pays a sum that depends on it.",
    "Les soins à l'étranger sont couverts tant que vous ne pouvez pas rentrer, et le rapatriement aussi. Après un accident aux séquelles durables, l'assureur verse une somme qui en dépend.",
  ],
  [
    "If you have to cancel because of an illness, an accident or a death in the family, the insurer pays what your fare doesn't give back. For a delay of more than four hours, it pays your meals, and a hotel where you have to stay overnight.",
    "Si vous annulez à cause d'une maladie, d'un accident ou d'un décès dans la famille, l'assureur paie ce que votre tarif ne rembourse pas. Pour un retard de plus de quatre heures, il paie vos repas, et un hôtel si vous devez passer la nuit.",
  ],
  [
    "It replaces baggage that is lost, stolen or damaged, and what you need until late baggage arrives. It also pays for stolen money, and for new travel documents.",
    "Il remplace les bagages perdus, volés ou abîmés, et ce qu'il vous faut en attendant un bagage en retard. Il rembourse aussi l'argent volé et les nouveaux documents de voyage.",
  ],
  [
    "Illnesses for which you were in treatment in the three months before the booking aren't covered, nor is what you do against medical advice.",
    "Les maladies traitées dans les trois mois avant la réservation ne sont pas couvertes, ni ce que vous faites contre l'avis d'un médecin.",
  ],
  [
    "You can return the policy within 14 days of buying it, unless the journey has begun. Claims arrive within 30 days of your return.",
    "Vous pouvez rendre la police sous 14 jours, sauf si le voyage a commencé. Déclarez un sinistre dans les 30 jours après le retour.",
  ],
];

/** The subjects of documents. The first that fits holds. */
export const subjects: readonly Subject[] = [
  {
    address: /\/insurance\/premier/,
    title: ["Travel insurance Premier", "Assurance voyage Premier"],
    paragraphs: [
      [
        "With Premier cover, the insurer pays each claim in full.",
        "Avec la formule Premier, l'assureur paie chaque sinistre en entier.",
      ],
      ...cover,
    ],
  },
  {
    address: /\/insurance\//,
    title: ["Travel insurance", "Assurance voyage"],
    paragraphs: [
      [
        "With Basic cover, you pay the first tenth of each claim yourself; with Premier cover, nothing.",
        "Avec la formule de base, un dixième de chaque sinistre reste à votre charge ; avec la formule Premier, rien.",
      ],
      ...cover,
    ],
  },
  {
    address: /companion/i,
    title: ["Your companion", "Votre compagnon"],
    paragraphs: [
      [
        "You can nominate the person you are married to. We ask for the marriage certificate and an identity document, and delete both once we have read them.",
        "Vous pouvez désigner votre conjoint. Nous demandons l'acte de mariage et une pièce d'identité, et les supprimons après lecture.",
      ],
      [
        "Your companion has the benefits of your tier for as long as you have them, also when travelling alone.",
        "Votre compagnon a les avantages de votre statut tant que vous les avez, même quand vous ne voyagez pas ensemble.",
      ],
      [
        "You can nominate somebody else after twelve months.",
        "Vous pouvez désigner quelqu'un d'autre après douze mois.",
      ],
    ],
  },
  {
    address: /invite|referral/i,
    title: ["Invite and earn", "Invitez et gagnez"],
    paragraphs: [
      [
        "Whoever joins by your invitation has to be new to Pelora. You get points when they join.",
        "La personne invitée doit être nouvelle chez Pelora. Vous recevez des points à son adhésion.",
      ],
      [
        "Ten invitations a year count. Invitations can't be sold or published.",
        "Dix invitations par an comptent. Elles ne peuvent être ni vendues ni publiées.",
      ],
    ],
  },
  {
    address: /deletion/i,
    title: ["Deleting your account", "Supprimer votre compte"],
    paragraphs: [
      [
        "What is deleted? Your profile, your points and vouchers, and all that we know of your preferences.",
        "Qu'est-ce qui est supprimé ? Votre profil, vos points et bons, et tout ce que nous savons de vos préférences.",
      ],
      [
        "What stays? Your bookings, and for as long as the law wants it, your invoices.",
        "Qu'est-ce qui reste ? Vos réservations et, aussi longtemps que la loi l'exige, vos factures.",
      ],
      [
        "How long does it take? Up to 30 days. Until then, a call is enough to keep your account.",
        "Combien de temps cela prend-il ? Jusqu'à 30 jours. D'ici là, un appel suffit pour garder votre compte.",
      ],
    ],
  },
  {
    address: /fix-your-plan/i,
    title: ["Fix your plan", "Réorganiser votre voyage"],
    paragraphs: [
      [
        "When we cancel your flight, or it is more than three hours late, you choose another one here, free of charge.",
        "Si nous annulons votre vol, ou s'il a plus de trois heures de retard, vous en choisissez un autre ici, sans frais.",
      ],
      ["Your seats, meals and baggage come along.", "Vos sièges, repas et bagages suivent."],
      [
        "If no other flight suits you, you get back what you have paid.",
        "Si aucun autre vol ne vous convient, nous vous remboursons.",
      ],
    ],
  },
  {
    address: /point|tier|pelora/i,
    title: ["Pelora points", "Points Pelora"],
    paragraphs: [
      [
        "Points belong to the member who has earned, bought or been given them. They live for three years, and can't be changed into money.",
        "Les points appartiennent au membre qui les a gagnés, achetés ou reçus. Ils vivent trois ans et ne s'échangent pas contre de l'argent.",
      ],
      [
        "What you buy, extend, transfer or share is in the accounts at once, and can't be taken back.",
        "Ce que vous achetez, prolongez, transférez ou partagez arrive aussitôt sur les comptes et ne peut être annulé.",
      ],
      [
        "Points that were bought or transferred don't count towards your tier, unless you have bought elite points.",
        "Les points achetés ou transférés ne comptent pas pour votre statut, sauf les points élite.",
      ],
    ],
  },
];

/** The subject of all other documents, which are about flying. */
export const carriage: Subject = {
  address: /./,
  title: ["Conditions of carriage", "Conditions de transport"],
  paragraphs: [
    [
      "These terms say what you can expect from us and what we expect from you. Where the law of the country you travel from gives you more, the law holds.",
      "Ces conditions disent ce que vous pouvez attendre de nous, et ce que nous attendons de vous. Si la loi de votre pays de départ vous donne plus, c'est elle qui vaut.",
    ],
    [
      "Your ticket is valid for one year from the day of issue. It belongs to the person named on it and can't be given to somebody else. A name that was misspelt is corrected free of charge until check-in opens.",
      "Votre billet est valable un an à partir de son émission. Il appartient à la personne qui y figure et ne peut être cédé. Un nom mal écrit est corrigé sans frais jusqu'à l'ouverture de l'enregistrement.",
    ],
    [
      "Where your fare allows it, you can change the date of your journey up to three hours before departure. We charge the difference between the fares, and a fee where your fare has one. Until then you can cancel, too, for the refund that your fare allows.",
      "Si votre tarif le permet, vous pouvez changer la date de votre voyage jusqu'à trois heures avant le départ. Nous facturons la différence de tarif, et des frais si votre tarif en prévoit. D'ici là, vous pouvez aussi annuler, et votre tarif dit ce qui vous est remboursé.",
    ],
    [
      "Your booking says how much each piece of checked baggage may weigh, 32 kg at most. It may measure 158 cm in all. Keep medicine, keys, documents and valuables in your cabin bag, which has to fit under the seat in front of you.",
      "Votre réservation indique le poids permis pour chaque bagage en soute, 32 kg au plus. Il peut mesurer 158 cm en tout. Gardez médicaments, clés, documents et objets de valeur dans votre bagage cabine, qui doit tenir sous le siège devant vous.",
    ],
    [
      "When your flight is cancelled or more than three hours late, you choose between another flight and your money back. Until then we provide meals and, where you have to stay, a hotel.",
      "Si votre vol est annulé ou a plus de trois heures de retard, vous choisissez entre un autre vol et le remboursement. D'ici là, nous offrons des repas et, s'il le faut, un hôtel.",
    ],
    [
      "Points come within three days of your flight. Claims for missing points reach us up to six months later.",
      "Les points arrivent dans les trois jours qui suivent votre vol. Vous pouvez réclamer des points manquants pendant six mois.",
    ],
    [
      "Write to us within seven days when baggage is damaged, and within 21 days when it is late. Our answer takes no longer than four weeks. Should it not satisfy you, an independent board decides.",
      "Écrivez-nous sous sept jours si un bagage est abîmé, et sous 21 jours s'il est en retard. Nous répondons en quatre semaines au plus. Si la réponse ne vous convient pas, une commission indépendante décide.",
    ],
  ],
};
