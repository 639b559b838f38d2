import { Service } from "../core/service";
import { HELP_HOST, PARTNER_HOST, WEB_HOST } from "../hosts";
import { addPages, type SitePage } from "./site_page";

const hotels: SitePage = {
  title: ["Hotels", "Hôtels"],
  lines: [
    [
      "These prices are for two nights, breakfast included, and each night brings you points. To reserve yours, call +44 20 7946 0186 at any hour.",
      "Ces prix valent pour deux nuits, petit-déjeuner compris, et chaque nuit vous rapporte des points. Pour réserver, appelez le +44 20 7946 0186 à toute heure.",
    ],
  ],
  list: [
    ["Pension Anker, Kelvara", 96],
    ["The Rope Walk, Kelvara", 128],
    ["Canal House, Amsterdam", 158],
    [["Pátio Azul, Lisbon", "Pátio Azul, Lisbonne"], 116],
    [["Seven Lamps, Edinburgh", "Seven Lamps, Édimbourg"], 148],
    [["Shophouse 22, Singapore", "Shophouse 22, Singapour"], 140],
  ],
};

const notOnBoard: SitePage = {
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
};

/** Pages of others, for whom the app leaves the airline's site, and what the airline's own site has of them. */
export const service = new Service();

addPages(service.host(WEB_HOST), { "/offers/hotels": hotels });

addPages(service.host(PARTNER_HOST), {
  "/hotels": hotels,
  "/cars": {
    title: ["Hire a car", "Louer une voiture"],
    lines: [
      [
        "Three days for the price of two, at every airport we fly to. Bring your driving licence and a card.",
        "Trois jours pour le prix de deux, dans tous les aéroports que nous desservons. Apportez votre permis et une carte.",
      ],
      [
        "To reserve yours, call +44 20 7946 0163 at any hour.",
        "Pour réserver, appelez le +44 20 7946 0163 à toute heure.",
      ],
    ],
    list: [
      [
        ["Small", "Petite"],
        ["4 seats, 1 case", "4 places, 1 valise"],
      ],
      [
        ["Compact", "Compacte"],
        ["5 seats, 2 cases", "5 places, 2 valises"],
      ],
      [
        ["Electric", "Électrique"],
        ["5 seats, 2 cases, 400 km", "5 places, 2 valises, 400 km"],
      ],
      [
        ["Estate", "Break"],
        ["5 seats, 4 cases", "5 places, 4 valises"],
      ],
      [
        ["Van", "Monospace"],
        ["7 seats, 5 cases", "7 places, 5 valises"],
      ],
      [
        ["Open-top", "Cabriolet"],
        ["4 seats, 1 case", "4 places, 1 valise"],
      ],
    ],
  },
  "/rail/check-in": {
    picture: "train",
    title: ["Check in for your train", "Enregistrement pour votre train"],
    lines: [],
    form: {
      fields: [
        {
          label: ["Booking reference", "Référence de réservation"],
          name: "reference",
          pattern: " *[A-Za-z0-9]{6} *",
          hint: "AB12CD",
        },
        { label: ["Last name", "Nom"], name: "lastName", autocomplete: "family-name" },
      ],
      button: ["Check in", "S'enregistrer"],
      news: [
        "You're checked in. Your e-ticket opens the gates; be on the platform ten minutes before departure.",
        "L'enregistrement est fait. Votre billet électronique ouvre les portiques ; soyez sur le quai dix minutes avant le départ.",
      ],
    },
  },
  "/corvessa-cards": {
    title: ["Corvessa cards", "Cartes Corvessa"],
    lines: [
      [
        "Each purchase brings you Pelora points, and flights bring twice as many.",
        "Chaque achat vous rapporte des points Pelora, et les vols en rapportent le double.",
      ],
    ],
    list: [
      ["Corvessa Blue", ["No yearly fee", "Sans cotisation annuelle"]],
      ["Corvessa Silver", ["Travel insurance included", "Assurance voyage comprise"]],
      [
        "Corvessa Gold",
        ["Insurance, and two lounge visits a year", "Assurance, et deux accès aux salons par an"],
      ],
    ],
  },
  "/photos": {
    title: ["Talvora in pictures", "Talvora en images"],
    photos: ["coast", "city", "mountains"],
    lines: [["Show us where you are: #talvora", "Montrez-nous où vous êtes : #talvora"]],
  },
  "/videos": {
    title: ["Talvora in films", "Talvora en vidéo"],
    hasFilm: true,
    lines: [["The sea off Kelvara, on a clear day", "La mer au large de Kelvara, par beau temps"]],
  },
  "/film": {
    title: ["Waves", "Vagues"],
    hasFilm: true,
    lines: [["Your film is ready. Enjoy it!", "Votre film est prêt. Bonne séance !"]],
  },
  "/gb/en/travel-info/baggage/additional-restrictions.html": notOnBoard,
  "/redirect/dangerous-goods/:airline": notOnBoard,
});

addPages(service.host(HELP_HOST), {
  "/faq/s/": {
    title: ["Questions and answers", "Questions et réponses"],
    lines: [],
    list: [
      [
        ["When do I get my tickets?", "Quand vais-je recevoir mes billets ?"],
        ["Within minutes, by e-mail.", "En quelques minutes, par e-mail."],
      ],
      [
        ["Can I still choose a seat?", "Puis-je encore choisir un siège ?"],
        ["Yes, when you check in.", "Oui, à l'enregistrement."],
      ],
      [
        ["My name is misspelt. What now?", "Mon nom est mal écrit. Que faire ?"],
        ["Call us, and we correct it free of charge.", "Appelez-nous : nous le corrigeons sans frais."],
      ],
      [
        ["How do I cancel?", "Comment annuler ?"],
        [
          "Under My trips, by Manage booking. You read first what you get back.",
          "Sous Mes voyages, par Gérer ma réservation. Vous lisez d'abord ce qui vous est remboursé.",
        ],
      ],
      [
        ["Is there somebody to talk to?", "Puis-je parler à quelqu'un ?"],
        ["At any hour: +44 20 7946 0142", "À toute heure : +44 20 7946 0142"],
      ],
    ],
  },
  "/faq/travel-ready": {
    title: ["The passport check", "Le contrôle du passeport"],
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
});
