import type { PromoBannerItem, PromoBannersResponse } from "../../src/pages/home/promotions/promo_banners";
import { siteOf } from "../booking/site_address";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { type Landscape, pictureFile, type Thing } from "../design/drawings";
import { WEB_HOST } from "../hosts";
import { SUNNY } from "../timetable/favourites";
import { partnerPage, siteAt } from "../web/hosted_page";
import { flightOffer } from "./flight_offers";
import { inLanguageOf, type Text } from "./local_content";

/**
 * Eight promotions, some with several tags. "Breakfast on board" leads nowhere, and the text
 * of "A night in the old town" tries to run a script.
 */
export const service = new Service();

service.gateway.get("/api/zq/mobile-app/banners/promo", (call): PromoBannersResponse => {
  const say = inLanguageOf(call);
  const tags: Readonly<Record<string, Text>> = {
    privilege: ["For members", "Pour les membres"],
    eats: ["Eat and drink", "Boire et manger"],
    travel: ["Travel", "Voyages"],
    shop: ["Shops and trips", "Boutiques et sorties"],
  };
  return {
    listing: promotions(call),
    tagging: Object.entries(tags).map(([value, title]) => ({ title: say(title), value })),
  };
});

function promotions(call: Call): PromoBannerItem[] {
  const say = inLanguageOf(call);
  const picture = (name: Thing | Landscape) => `${siteOf(call)}/pictures/${pictureFile(name)}`;
  const page = (path: string) => siteAt(call, WEB_HOST, path);
  const terms = page("/offers/terms");
  const sun = flightOffer(call, SUNNY);
  const fare = sun.fare ? `<p><b>${sun.fare}</b>.</p>` : "";
  return [
    {
      title: say(["Winter sun", "Soleil d'hiver"]),
      description: say([
        `<p>Swap the umbrella for a parasol in <b>${sun.city}</b>.</p>${fare}<p>Please read our <a href="${terms}">terms</a>.</p>`,
        `<p>Troquez le parapluie pour un parasol : <b>${sun.city}</b>.</p>${fare}<p>Lisez nos <a href="${terms}">conditions</a>.</p>`,
      ]),
      image: picture("coast"),
      ctaText: say(["Find a flight", "Trouver un vol"]),
      path: sun.link,
      promoTag: ["travel", "leisure"],
    },
    {
      title: say(["Fly with skis", "Voyagez avec vos skis"]),
      description: say([
        "Your skis travel free of charge to Geneva, Innsbruck and Turin.",
        "Vos skis voyagent gratuitement vers Genève, Innsbruck et Turin.",
      ]),
      image: picture("mountains"),
      ctaText: say(["How it works", "Comment faire"]),
      path: page("/offers/skis"),
      promoTag: ["travel"],
    },
    {
      title: say(["Breakfast on board", "Le petit-déjeuner à bord"]),
      description: say([
        "On all flights before ten there is fresh bread again. Just ask the crew.",
        "Avant dix heures, le pain frais est de retour sur tous nos vols. Demandez à l'équipage.",
      ]),
      image: picture("plate"),
      ctaText: say(["Find out more", "En savoir plus"]),
      promoTag: ["eats", "privilege"],
    },
    {
      title: say(["A night in the old town", "Une nuit dans la vieille ville"]),
      description: say([
        "Two nights for the price of one with our partner.",
        "Deux nuits pour le prix d'une chez notre partenaire.",
      ]),
      image: picture("city"),
      ctaText: say(["Find a hotel", "Trouver un hôtel"]),
      path: partnerPage(call, "/hotels"),
      promoTag: ["travel", "privilege"],
    },
    {
      title: say(["Dinner with a view", "Dîner avec vue"]),
      description: say([
        "Show your boarding pass in restaurants by the sea, and the starter is on us.",
        "Dans des restaurants en bord de mer, l'entrée est offerte avec votre carte d'embarquement.",
      ]),
      image: picture("cup"),
      ctaText: say(["See restaurants", "Voir les restaurants"]),
      path: page("/offers/dinner"),
      promoTag: ["eats"],
    },
    {
      title: say(["Points for your shopping", "Des points pour vos achats"]),
      description: say([
        "Whatever you buy at the airport brings you points, too.",
        "Tous vos achats à l'aéroport vous rapportent aussi des points.",
      ]),
      image: picture("tag"),
      ctaText: say(["See shops", "Voir les boutiques"]),
      path: page("/offers/shops"),
      promoTag: ["shop", "privilege"],
    },
    {
      title: say(["Museums after dark", "Musées en nocturne"]),
      description: say([
        "Half the entrance fee on Thursdays in six cities.",
        "Demi-tarif le jeudi dans six villes.",
      ]),
      image: picture("city"),
      ctaText: say(["See museums", "Voir les musées"]),
      path: page("/offers/museums"),
      promoTag: ["shop", "leisure"],
    },
    {
      title: say(["A car for the weekend", "Une voiture le week-end"]),
      description: say([
        "Three days for the price of two, at every airport we fly to.",
        "Trois jours pour le prix de deux, dans tous les aéroports que nous desservons.",
      ]),
      image: picture("mountains"),
      ctaText: say(["See cars", "Voir les voitures"]),
      path: partnerPage(call, "/cars"),
      promoTag: ["travel"],
    },
  ].map((promotion, place) => ({
    id: place + 1,
    altText: promotion.title,
    isFeatured: place < 3,
    ...promotion,
  }));
}
