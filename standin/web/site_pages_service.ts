import { html } from "hono/html";
import { Service } from "../core/service";
import { inLanguageOf, type Text } from "../home/local_content";
import { WEB_HOST } from "../hosts";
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
  "/conditions-of-carriage": terms,
  "/terms/*": terms,
  "/insurance/*": terms,
};

export const service = new Service();

for (const [path, { title, lines }] of Object.entries(pages)) {
  service.host(WEB_HOST).get(path, (call) => {
    const say = inLanguageOf(call);
    return hostedPage(call, title, html`${lines.map((line) => html`<p>${say(line)}</p>`)}`);
  });
}
