import { html, raw } from "hono/html";
import { Service } from "../core/service";
import { drawThing, type Thing } from "../design/drawings";
import { inLanguageOf, type Text } from "../home/local_content";
import { HELP_HOST, PARTNER_HOST, WEB_HOST } from "../hosts";
import { hostedPage } from "./hosted_page";

interface SitePage {
  readonly title: Text;
  readonly lines: readonly Text[];
  readonly picture?: Thing;
  /** Questions to tap, with what is said then. */
  readonly answers?: readonly (readonly [question: Text, answer: Text])[];
}

const terms: SitePage = {
  title: ["Terms and conditions", "Conditions générales"],
  lines: [
    [
      "What you have bought is yours as soon as your booking is confirmed.",
      "Vos achats sont valables dès la confirmation de votre réservation.",
    ],
    [
      "If we can't provide it, you get your money back.",
      "Si nous ne pouvons pas les fournir, vous êtes remboursé.",
    ],
  ],
};

const lounges: SitePage = {
  picture: "lounge",
  title: ["Lounges", "Salons"],
  lines: [
    [
      "A quiet place with meals, showers and a fast network, from three hours before your flight.",
      "Un lieu calme avec des repas, des douches et un réseau rapide, dès trois heures avant votre vol.",
    ],
    [
      "Business class and Gold members come in free of charge. Others can add a visit to their booking.",
      "L'entrée est gratuite en classe Affaires et pour les membres Gold. Les autres peuvent ajouter une visite à leur réservation.",
    ],
  ],
};

/** Pages that people only read, and to which menus, banners and texts lead. */
const pages: Readonly<Record<string, SitePage>> = {
  "/travel-guide": {
    picture: "umbrella",
    title: ["Travel guide", "Guide de voyage"],
    lines: [
      [
        "Kelvara: walk along the harbour in the morning, and take the funicular up to the castle before sunset.",
        "Kelvara : promenez-vous le matin le long du port, et prenez le funiculaire vers le château avant le coucher du soleil.",
      ],
      [
        "London: the museums are free of charge, and quiet on Friday evenings.",
        "Londres : les musées sont gratuits, et calmes le vendredi soir.",
      ],
      [
        "Singapore: eat where there is a queue, and keep an umbrella at hand.",
        "Singapour : mangez là où il y a la queue, et gardez un parapluie à portée de main.",
      ],
    ],
  },
  "/newsletter": {
    title: ["Newsletter", "Lettre d'information"],
    lines: [
      [
        "New routes and offers, once a month. Choose it in the app, under Consents.",
        "Nouvelles lignes et offres, une fois par mois. Choisissez-la dans l'application, sous Consentements.",
      ],
    ],
  },
  "/baggage": {
    picture: "case",
    title: ["Baggage", "Bagages"],
    lines: [
      [
        "Your booking says how much each of you can check in.",
        "Votre réservation indique ce que chacun peut enregistrer.",
      ],
      [
        "In the cabin, everybody has one bag of up to 7 kg, and 55 × 40 × 20 cm.",
        "En cabine, chacun a droit à un bagage de 7 kg au plus, et de 55 × 40 × 20 cm.",
      ],
      [
        "Skis and bicycles travel as checked baggage. Pack them well.",
        "Les skis et les vélos voyagent en soute. Emballez-les bien.",
      ],
    ],
  },
  "/lounges/*": lounges,
  "/claim-missing-points": {
    title: ["Claim missing points", "Réclamer des points"],
    lines: [
      [
        "Points come within three days of your flight.",
        "Les points arrivent dans les trois jours qui suivent votre vol.",
      ],
      [
        "If yours are still missing, send us your boarding pass: pelora@talvora.example",
        "S'ils manquent encore, envoyez votre carte d'embarquement à pelora\u200b@talvora.example",
      ],
    ],
  },
  "/conditions-of-carriage": {
    title: ["Conditions of carriage", "Conditions de transport"],
    lines: [
      [
        "Your ticket is valid for the flights and the people named on it.",
        "Votre billet est valable pour les vols et les personnes qui y figurent.",
      ],
      [
        "Be at the gate when boarding starts. If we cancel a flight, you choose between another one and your money back.",
        "Soyez à la porte au début de l'embarquement. Si nous annulons un vol, vous choisissez entre un autre vol et le remboursement.",
      ],
    ],
  },
  "/gold-desk": {
    title: ["The desk for Gold members", "Le service des membres Gold"],
    lines: [
      [
        "Your own team is there for you around the clock: +44 20 7946 0177",
        "Votre équipe est là pour vous à toute heure : +44 20 7946 0177",
      ],
      [
        "They change your flights, find your baggage and book your lounge, without a queue.",
        "Elle change vos vols, retrouve vos bagages et réserve votre salon, sans attente.",
      ],
    ],
  },
  "/offers/pelora": {
    title: ["Pelora, our programme", "Pelora, notre programme"],
    lines: [
      [
        "Every flight brings you points. Pay with them for flights, seats, baggage and vouchers.",
        "Chaque vol vous rapporte des points. Payez-en des vols, des sièges, des bagages et des bons.",
      ],
      [
        "Joining is free of charge: tap My Pelora in the app.",
        "L'inscription est gratuite : touchez My Pelora dans l'application.",
      ],
    ],
  },
  "/offers/winter-sun": {
    title: ["Winter sun", "Soleil d'hiver"],
    lines: [
      [
        "Return flights to the Canary Islands from £119, one bag included. Travel until 31 March.",
        "Vols aller-retour vers les Canaries dès 129 €, un bagage inclus. Voyagez jusqu'au 31 mars.",
      ],
    ],
  },
  "/offers/dinner": {
    picture: "plate",
    title: ["Dinner with a view", "Dîner avec vue"],
    lines: [
      [
        "Forty restaurants by the sea take part, from Kelvara to Nice. Show your boarding pass before you order.",
        "Quarante restaurants en bord de mer participent, de Kelvara à Nice. Montrez votre carte d'embarquement avant de commander.",
      ],
    ],
  },
  "/offers/shops": {
    picture: "tag",
    title: ["Points for your shopping", "Des points pour vos achats"],
    lines: [
      [
        "All shops behind the security check take part. Show your Pelora card at the till.",
        "Toutes les boutiques après le contrôle de sûreté participent. Montrez votre carte Pelora à la caisse.",
      ],
    ],
  },
  "/offers/museums": {
    picture: "ticket",
    title: ["Museums after dark", "Musées en nocturne"],
    lines: [
      [
        "On Thursdays from 18:00, in Kelvara, London, Paris, Lisbon, Amsterdam and Vienna.",
        "Le jeudi dès 18 h, à Kelvara, Londres, Paris, Lisbonne, Amsterdam et Vienne.",
      ],
    ],
  },
  "/chat": {
    title: ["Hello, I'm Nerys", "Bonjour, je suis Nerys"],
    lines: [["What would you like to know?", "Que souhaitez-vous savoir ?"]],
    answers: [
      [
        ["How do I change my flight?", "Comment changer de vol ?"],
        [
          "Open My trips, and tap Manage booking on your trip.",
          "Ouvrez Mes voyages, puis touchez Gérer la réservation sur votre voyage.",
        ],
      ],
      [
        ["What can I take along?", "Que puis-je emporter ?"],
        [
          "A bag of 7 kg in the cabin. Your booking says what you can check in.",
          "Un bagage de 7 kg en cabine. Votre réservation indique ce que vous pouvez enregistrer.",
        ],
      ],
      [
        ["When does check-in open?", "Quand ouvre l'enregistrement ?"],
        [
          "48 hours before your flight, and it closes 90 minutes before.",
          "48 heures avant votre vol, et il ferme 90 minutes avant.",
        ],
      ],
      [
        ["Can I talk to somebody?", "Puis-je parler à quelqu'un ?"],
        ["At any hour: +44 20 7946 0142", "À toute heure : +44 20 7946 0142"],
      ],
    ],
  },
  "/privacy": {
    title: ["How we protect your details", "Comment nous protégeons vos données"],
    lines: [
      [
        "We use them for your journey, and give them to authorities that have to know them.",
        "Nous les utilisons pour votre voyage et les transmettons aux autorités qui doivent les connaître.",
      ],
      [
        "You can see, correct and delete them in the app, under My account.",
        "Vous pouvez les voir, les corriger et les supprimer dans l'application, sous Mon compte.",
      ],
    ],
  },
  "/help/booking-guide": {
    title: ["How to enter names", "Comment saisir les noms"],
    lines: [
      [
        "Enter all first names and the last name as in the passport, in Latin letters and without accents.",
        "Saisissez tous les prénoms et le nom comme sur le passeport, en lettres latines et sans accents.",
      ],
      [
        "Is there no last name in it? Enter the first name twice.",
        "Il n'y a pas de nom de famille ? Saisissez deux fois le prénom.",
      ],
    ],
  },
  "/gb/en/pelora-portal/summary.html": {
    title: ["Mid-tier booster", "Coup de pouce entre deux statuts"],
    lines: [
      [
        "Halfway to your next tier, you can buy up to 29 elite points in one go.",
        "À mi-chemin du statut suivant, vous pouvez acheter jusqu'à 29 points élite d'un coup.",
      ],
      [
        "Open Point services in the menu to have them.",
        "Ouvrez Services de points dans le menu pour les obtenir.",
      ],
    ],
  },
  "/gb/en/news/tier-carry-forward.html": {
    title: ["Points carried forward", "Points reportés"],
    lines: [
      [
        "What you earn beyond your tier isn't lost: it counts for the next year.",
        "Ce que vous gagnez au-delà de votre statut n'est pas perdu : cela compte pour l'année suivante.",
      ],
    ],
  },
  "/gb/en/other-offerings/travel-passes.html": {
    picture: "ticket",
    title: ["Quillo flight pass", "Pass Quillo"],
    lines: [
      [
        "Pay for several flights today, and choose their dates later.",
        "Payez plusieurs vols aujourd'hui, et choisissez leurs dates plus tard.",
      ],
      [
        "A pass is valid for a year, on all of our routes in Europe.",
        "Un pass est valable un an, sur toutes nos lignes en Europe.",
      ],
    ],
  },
  "/zqapp/hq/en/travelpass.html": {
    title: ["Book with your pass", "Réserver avec votre pass"],
    lines: [
      [
        "Call us with the number of your pass, and we book your flight at once: +44 20 7946 0142",
        "Appelez-nous avec le numéro de votre pass, et nous réservons votre vol aussitôt : +44 20 7946 0142",
      ],
    ],
  },
  "/hq/en/plan-your-trip/lounge-access.html": lounges,
  "/hq/en/terms-and-conditions.html": terms,
  "/pelora/always-on": {
    title: ["Members pay less", "Les membres paient moins"],
    lines: [
      [
        "Sign in before you search: members' fares are lower on most of our flights.",
        "Connectez-vous avant de chercher : les tarifs des membres sont plus bas sur la plupart de nos vols.",
      ],
    ],
  },
  "/offers/terms": terms,
  "/terms/*": terms,
  "/insurance/*": terms,
};

/** The same of others, for whom the app leaves the airline's site. */
const partnerPages: Readonly<Record<string, SitePage>> = {
  "/hotels": {
    title: ["Hotels", "Hôtels"],
    lines: [
      [
        "Two nights for the price of one in the old town of Kelvara, until the end of March.",
        "Deux nuits pour le prix d'une dans la vieille ville de Kelvara, jusqu'à fin mars.",
      ],
      ["Breakfast is included.", "Le petit-déjeuner est compris."],
    ],
  },
  "/cars": {
    title: ["Hire a car", "Louer une voiture"],
    lines: [
      [
        "Your car waits at the airport, from GBP 29.00 a day.",
        "Votre voiture vous attend à l'aéroport, à partir de GBP 29.00 par jour.",
      ],
      ["Bring your driving licence and a card.", "Apportez votre permis de conduire et une carte."],
    ],
  },
  "/gb/en/travel-info/baggage/additional-restrictions.html": {
    title: ["Not on board", "Interdit à bord"],
    picture: "case",
    lines: [
      [
        "Fireworks, gas, petrol, paint and anything that burns or explodes stay at home.",
        "Feux d'artifice, gaz, essence, peinture et tout ce qui brûle ou explose restent à la maison.",
      ],
      [
        "Power banks and spare batteries travel in the cabin, never in checked baggage.",
        "Les batteries externes et de rechange voyagent en cabine, jamais en soute.",
      ],
      [
        "Knives, scissors and tools travel in checked baggage.",
        "Couteaux, ciseaux et outils voyagent en soute.",
      ],
    ],
  },
  "/corvessa-cards": {
    title: ["Corvessa cards", "Cartes Corvessa"],
    lines: [
      [
        "Each purchase brings you Pelora points: one for each pound, two for flights.",
        "Chaque achat vous rapporte des points Pelora : un par livre, deux pour les vols.",
      ],
    ],
  },
  "/photos": {
    title: ["Talvora in pictures", "Talvora en images"],
    lines: [["Show us where you are: #talvora", "Montrez-nous où vous êtes : #talvora"]],
  },
  "/videos": {
    title: ["Talvora in films", "Talvora en vidéo"],
    lines: [
      [
        "A day with the crew, from the first coffee to the last landing.",
        "Une journée avec l'équipage, du premier café au dernier atterrissage.",
      ],
    ],
  },
};

/** Those of the help centre. */
const helpPages: Readonly<Record<string, SitePage>> = {
  "/faq/travel-ready": {
    title: ["The passport check", "La vérification du passeport"],
    lines: [
      [
        "We compare your passport with what your destination asks for, and fill in its details for you.",
        "Nous comparons votre passeport avec ce que demande votre destination, et saisissons ses données pour vous.",
      ],
      [
        "It takes a minute. At the airport, you only have to show your passport at the gate.",
        "Cela prend une minute. À l'aéroport, il vous suffit de montrer votre passeport à la porte.",
      ],
    ],
  },
};

export const service = new Service();

for (const [host, sitePages] of [
  [WEB_HOST, pages],
  [PARTNER_HOST, partnerPages],
  [HELP_HOST, helpPages],
] as const)
  for (const [path, { title, lines, picture, answers = [] }] of Object.entries(sitePages))
    service.host(host).get(path, (call) => {
      const say = inLanguageOf(call);
      return hostedPage(
        call,
        title,
        html`<article>
          ${picture && raw(drawThing(picture))} ${lines.map((line) => html`<p>${say(line)}</p>`)}
          ${answers.map(
            ([question, answer]) =>
              html`<details class="question"><summary>${say(question)}</summary><p>${say(answer)}</p></details>`,
          )}
        </article>`,
        { isNamedByApp: !answers.length },
      );
    });
