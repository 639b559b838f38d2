import { Service } from "../core/service";
import type { Text } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { GOLD_LINE } from "../member/features_access_control";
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
      "Si nous ne pouvons pas les fournir, nous vous remboursons.",
    ],
  ],
};

/** What holds for one thing that people can buy, before what holds for all. */
const termsWith = (own: Text): SitePage => ({ ...terms, lines: [own, ...terms.lines] });

const lounges: SitePage = {
  picture: "lounge",
  title: ["Lounges", "Salons"],
  lines: [
    [
      "A quiet place with meals, showers and a fast network, from three hours before your flight.",
      "Un lieu calme avec des repas, des douches et un réseau rapide, dès trois heures avant votre vol.",
    ],
    [
      "Business class, Gold and Platinum members come in free of charge. Others can add a visit to their booking.",
      "L'entrée est gratuite en classe Affaires et pour les membres Gold et Platinum. Les autres peuvent ajouter l'accès au salon à leur réservation.",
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
      ["Heathrow, from 5:00 to midnight", "Heathrow, de 5 h à minuit"],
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
        "Your booking says how much each of you can check in. You can add more while you book.",
        "Votre réservation indique ce que chacun peut enregistrer. Vous pouvez en ajouter en réservant.",
      ],
      [
        "In the cabin, everybody has one bag of up to 7\u00a0kg, and 55 × 40 × 20 cm.",
        "En cabine, chacun a droit à un bagage de 7\u00a0kg au plus, et de 55 × 40 × 20 cm.",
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
    title: ["The desk for Gold members", "L'accueil des membres Gold"],
    lines: [
      [
        `Your own team is there for you from Monday to Friday, 8:00 to 20:00 in London: ${GOLD_LINE}`,
        `Votre équipe est là pour vous du lundi au vendredi, de 8 h à 20 h à Londres : ${GOLD_LINE}`,
      ],
      [
        "They change your flights and find your baggage, without a queue.",
        "Elle change vos vols et retrouve vos bagages, sans attente.",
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
        "Every flight brings you points. Pay with them for flights and vouchers.",
        "Chaque vol vous rapporte des points. Payez-en des vols et des bons.",
      ],
      [
        "Not a member yet? Joining is free of charge: tap My Pelora in the app.",
        "Pas encore membre ? L'inscription est gratuite : touchez Mon Pelora dans l'application.",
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
      [
        "Does the last name have a single letter? Enter it twice.",
        "Le nom de famille n'a qu'une lettre ? Saisissez-la deux fois.",
      ],
    ],
  },
  "/gb/en/pelora-portal/summary.html": {
    title: ["Buy elite points", "Acheter des points élite"],
    lines: [
      [
        "On the way to your next tier, you can buy elite points. They count at once.",
        "En route vers le statut suivant, vous pouvez acheter des points élite. Ils comptent tout de suite.",
      ],
      [
        "Open Point services in the menu: you read there how many you can buy.",
        "Ouvrez Services de points dans le menu : vous y lisez combien vous pouvez en acheter.",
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
        "Sign in before you search: between the United Kingdom, France and Germany, members pay a tenth less.",
        "Connectez-vous avant de chercher : entre le Royaume-Uni, la France et l'Allemagne, les membres paient 10 % de moins.",
      ],
    ],
  },
  "/offers/terms": termsWith([
    "The fare is for one adult in Economy, on the days that the search opens with, for as long as there are seats at this price.",
    "Le tarif vaut pour un adulte en classe Économique, aux dates proposées dans la recherche, tant qu'il reste des places à ce prix.",
  ]),
  "/terms/assistance": {
    title: ["Your rights", "Vos droits"],
    lines: [
      [
        "Help at the airport and on board is free of charge, and so is the carriage of your wheelchair.",
        "L'aide à l'aéroport et à bord est gratuite, tout comme le transport de votre fauteuil roulant.",
      ],
      [
        "Tell us 48 hours before departure, and our staff meets you at check-in. If you tell us later, we do what we can.",
        "Prévenez-nous 48 heures avant le départ, et notre personnel vous attend à l'enregistrement. Plus tard, nous faisons notre possible.",
      ],
    ],
  },
  "/terms/baggage": termsWith([
    "No bag may weigh more than 32 kg. What you have added is for the traveller and the flights that you have chosen.",
    "Aucun bagage ne peut dépasser 32 kg. Ce que vous ajoutez vaut pour le voyageur et les vols choisis.",
  ]),
  "/terms/bundles": termsWith([
    "A bundle belongs to one traveller, and its parts can't be exchanged.",
    "Un pack appartient à un seul voyageur, et son contenu ne s'échange pas.",
  ]),
  "/terms/fast-track": termsWith([
    "Show your boarding pass at the fast lane on the day of your flight. Each traveller needs a pass.",
    "Présentez votre carte d'embarquement à l'accès rapide le jour du vol. Chaque voyageur a besoin d'un accès.",
  ]),
  "/terms/lounges": termsWith([
    "A visit is for one person, from three hours before the flight.",
    "Une visite vaut pour une personne, dès trois heures avant le vol.",
  ]),
  "/terms/meals": termsWith([
    "Your dish is for the passenger and the flight that you have chosen.",
    "Votre plat vaut pour le passager et le vol choisis.",
  ]),
  "/terms/passes": termsWith([
    "A pass is for one person. It begins with the first sight that you visit.",
    "Un pass vaut pour une personne. Il commence avec la première visite.",
  ]),
  "/terms/seats": termsWith([
    "If we have to change your seat, you get one of the same kind.",
    "Si nous devons changer votre siège, vous en recevez un du même type.",
  ]),
  "/terms/special-meals": termsWith([
    "Special meals are free of charge. Our kitchens work with nuts, milk, eggs and fish, and traces of them can be in every meal.",
    "Les repas spéciaux sont gratuits. Nos cuisines utilisent noix, lait, œufs et poisson : chaque repas peut en contenir des traces.",
  ]),
  "/terms/train": termsWith([
    "Your ticket is good for any train on the day of your flight.",
    "Votre billet est valable dans tous les trains le jour de votre vol.",
  ]),
  "/insurance/*": terms,
};

export const service = new Service();

addPages(service.host(WEB_HOST), pages);
