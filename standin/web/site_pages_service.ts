import { Service } from "../core/service";
import { WEB_HOST } from "../hosts";
import { addPages, type SitePage } from "./site_page";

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
  list: [
    ["Kelvara", ["Behind gate 12, round the clock", "Après la porte 12, jour et nuit"]],
    [
      ["Singapore", "Singapour"],
      [
        "New: showers, quiet rooms, breakfast from 5:00",
        "Nouveau : douches, espaces calmes, petit-déjeuner dès 5 h",
      ],
    ],
    [
      ["London", "Londres"],
      ["Heathrow, from 5:00 to 22:00", "Heathrow, de 5 h à 22 h"],
    ],
    ["Paris", ["Charles de Gaulle, from 6:00 to 23:00", "Charles de Gaulle, de 6 h à 23 h"]],
    ["New York", ["JFK, from 7:00 to midnight", "JFK, de 7 h à minuit"]],
    ["Sydney", ["From 6:00 to 22:00", "De 6 h à 22 h"]],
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
        "Your own team is there for you from 8:00 to 20:00, Monday to Friday: +44 20 7946 0141",
        "Votre équipe est là pour vous de 8 h à 20 h, du lundi au vendredi : +44 20 7946 0141",
      ],
      [
        "They change your flights, find your baggage and book your lounge, without a queue.",
        "Elle change vos vols, retrouve vos bagages et réserve votre salon, sans attente.",
      ],
    ],
  },
  "/offers/skis": {
    picture: "case",
    title: ["Fly with skis", "Voyagez avec vos skis"],
    lines: [
      [
        "To Geneva, Innsbruck and Turin, they travel free of charge beside your other baggage.",
        "Vers Genève, Innsbruck et Turin, ils voyagent gratuitement en plus de vos autres bagages.",
      ],
    ],
    list: [
      [
        ["Pack", "Emballer"],
        ["Put one pair with its poles into a bag.", "Mettez une paire et ses bâtons dans une housse."],
      ],
      [
        ["Check in", "Enregistrer"],
        ["Hand it in where you check in your case.", "Déposez-la au comptoir avec votre valise."],
      ],
      [
        ["Collect", "Récupérer"],
        ["Fetch it at the counter for large baggage.", "Récupérez-la au comptoir des bagages hors format."],
      ],
    ],
  },
  "/offers/dinner": {
    picture: "plate",
    title: ["Dinner with a view", "Dîner avec vue"],
    lines: [
      [
        "Show your boarding pass before you order, and the starter is on us.",
        "Montrez votre carte d'embarquement avant de commander : l'entrée est offerte.",
      ],
    ],
    list: [
      ["The Old Lighthouse, Kelvara", ["Fish from the grill, every day", "Poisson grillé, tous les jours"]],
      ["Harbour Steps, Kelvara", ["Small plates, from noon", "Petites assiettes, dès midi"]],
      ["Le Quai Bleu, Nice", ["Bouillabaisse, closed on Mondays", "Bouillabaisse, fermé le lundi"]],
      [
        ["Casa da Maré, Lisbon", "Casa da Maré, Lisbonne"],
        ["Clams and green wine, in the evening", "Palourdes et vin vert, le soir"],
      ],
      ["The Tide Table, Brighton", ["Crab and chips, every day", "Crabe et frites, tous les jours"]],
      [
        ["Sea Terrace, Singapore", "Sea Terrace, Singapour"],
        ["Chilli crab, until midnight", "Crabe au piment, jusqu'à minuit"],
      ],
    ],
  },
  "/offers/shops": {
    picture: "tag",
    title: ["Points for your shopping", "Des points pour vos achats"],
    lines: [["Show your Pelora card at the till.", "Montrez votre carte Pelora à la caisse."]],
    list: [
      ["Kelvara", ["Books and papers, gate 4", "Livres et journaux, porte 4"]],
      ["Kelvara", ["Honey, oil and cheese, gate 9", "Miel, huile et fromage, porte 9"]],
      [
        ["London Heathrow", "Londres Heathrow"],
        ["Toys, behind security", "Jouets, après le contrôle de sûreté"],
      ],
      ["Paris Charles de Gaulle", ["Perfume, behind security", "Parfums, après le contrôle de sûreté"]],
      [
        ["Singapore Changi", "Singapour Changi"],
        ["Tea and orchids, behind security", "Thé et orchidées, après le contrôle de sûreté"],
      ],
      [
        "New York JFK",
        ["Headphones and chargers, behind security", "Casques et chargeurs, après le contrôle de sûreté"],
      ],
    ],
  },
  "/offers/museums": {
    picture: "ticket",
    title: ["Museums after dark", "Musées en nocturne"],
    lines: [
      [
        "On Thursdays from 18:00, your boarding pass halves the entrance fee.",
        "Le jeudi dès 18 h, votre carte d'embarquement divise le prix d'entrée par deux.",
      ],
    ],
    list: [
      ["Kelvara", ["Museum of the Harbour", "Musée du Port"]],
      [
        ["London", "Londres"],
        ["House of Maps", "Maison des cartes"],
      ],
      ["Paris", ["Gallery of Light", "Galerie de la Lumière"]],
      [
        ["Lisbon", "Lisbonne"],
        ["Museum of Ships", "Musée des Navires"],
      ],
      ["Amsterdam", ["House of Tulips", "Maison des tulipes"]],
      [
        ["Vienna", "Vienne"],
        ["Museum of Clocks", "Musée des Horloges"],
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

export const service = new Service();

addPages(service.host(WEB_HOST), pages);
