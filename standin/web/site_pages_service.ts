import { html } from "hono/html";
import { Service } from "../core/service";
import { inLanguageOf, type Text } from "../home/local_content";
import { PARTNER_HOST, WEB_HOST } from "../hosts";
import { hostedPage } from "./hosted_page";

interface SitePage {
  readonly title: Text;
  readonly lines: readonly Text[];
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

/** Pages that people only read, and to which menus, banners and texts lead. */
const pages: Readonly<Record<string, SitePage>> = {
  "/travel-guide": {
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
  "/lounges/*": {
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
  },
  "/claim-missing-points": {
    title: ["Claim missing points", "Réclamer des points manquants"],
    lines: [
      [
        "Points come within three days of your flight.",
        "Les points arrivent dans les trois jours qui suivent votre vol.",
      ],
      [
        "If yours are still missing, send us your boarding pass: pelora@talvora.example",
        "S'ils manquent encore, envoyez-nous votre carte d'embarquement : pelora@talvora.example",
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
    title: ["Dinner with a view", "Dîner avec vue"],
    lines: [
      [
        "Forty restaurants by the sea take part, from Kelvara to Nice. Show your boarding pass before you order.",
        "Quarante restaurants en bord de mer participent, de Kelvara à Nice. Montrez votre carte d'embarquement avant de commander.",
      ],
    ],
  },
  "/offers/shops": {
    title: ["Points for your shopping", "Des points pour vos achats"],
    lines: [
      [
        "All shops behind the security check take part. Show your Pelora card at the till.",
        "Toutes les boutiques après le contrôle de sûreté participent. Montrez votre carte Pelora à la caisse.",
      ],
    ],
  },
  "/offers/museums": {
    title: ["Museums after dark", "Musées en nocturne"],
    lines: [
      [
        "On Thursdays from 18:00, in Kelvara, London, Paris, Lisbon, Amsterdam and Vienna.",
        "Le jeudi dès 18 h, à Kelvara, Londres, Paris, Lisbonne, Amsterdam et Vienne.",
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

export const service = new Service();

for (const [host, sitePages] of [
  [WEB_HOST, pages],
  [PARTNER_HOST, partnerPages],
] as const)
  for (const [path, { title, lines }] of Object.entries(sitePages))
    service.host(host).get(path, (call) => {
      const say = inLanguageOf(call);
      return hostedPage(call, title, html`${lines.map((line) => html`<p>${say(line)}</p>`)}`);
    });
