import type { BannerDisplay, BannerResponse } from "../../src/analytics/propositions/banner_response";
import { siteOf } from "../booking/site_address";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { pictureFile } from "../design/drawings";
import { WEB_HOST } from "../hosts";
import { partnerPage, siteAt } from "../web/hosted_page";
import { flightOffer } from "./flight_offers";
import { homeSwitches } from "./home_switches";
import { inLanguageOf } from "./local_content";

/** Banners by where they stand, and those that fill the screen. */
export const service = new Service();

service.gateway.get("/api/zq/mobile-app/banners/v2/:placement", (call): BannerResponse => {
  const { homeBanners } = call.memory(homeSwitches);
  const placement = call.param("placement");
  if (placement === "pelora") return memberOffers(call);
  if (placement !== "main") fail(404, "404", `No banners stand at "${placement}"`);
  const count = { several: 4, one: 1, none: 0 }[homeBanners];
  return chosen(mainBanners(call).slice(0, count));
});

service.gateway.get("/api/zq/mobile-app/banners/full", (call): BannerResponse => {
  const { fullScreenBanner: kind } = call.memory(homeSwitches);
  if (kind === "none") return { contents: [] };
  const say = inLanguageOf(call);
  return chosen([
    {
      bannerId: `lounges-${kind}`,
      pageTitle: say(["News", "Actualités"]),
      bannerUrl: kind === "without a picture" ? undefined : `${siteOf(call)}/pictures/city.webp`,
      primaryMessage: say(["A new lounge in Singapore", "Un nouveau salon à Singapour"]),
      secondaryMessage: say([
        "Showers, quiet rooms and breakfast from five in the morning.",
        "Douches, espaces calmes et petit-déjeuner dès cinq heures.",
      ]),
      ctaText: say(["Look inside", "Découvrir"]),
      targetUrl: webPage(call, "/lounges/singapore"),
      action: { type: kind === "without a picture" ? "auto" : kind, durationSeconds: 5, frequency: 2 },
    },
  ]);
});

function mainBanners(call: Call): BannerDisplay[] {
  const say = inLanguageOf(call);
  const pictures = `${siteOf(call)}/pictures`;
  const { destination, city, fare, link } = flightOffer(call, ["SIN", "LIS", "QVZ"]);
  return [
    {
      bannerId: `sale-${destination}`,
      videoUrl: `${siteOf(call)}/videos/waves.mp4`,
      bannerUrl: `${pictures}/coast.webp`,
      primaryMessage: say([`${city} is closer than you think`, `${city}, plus près que jamais`]),
      secondaryMessage: fare,
      ctaText: say(["See flights", "Voir les vols"]),
      targetUrl: link,
    },
    {
      bannerId: "trips",
      bannerUrl: `${pictures}/slow/mountains.webp`,
      primaryMessage: say(["Your next journey", "Votre prochain voyage"]),
      secondaryMessage: say(["Its flights, and what has changed.", "Ses vols, et ce qui a changé."]),
      ctaText: say(["My trips", "Mes voyages"]),
      targetUrl: "/my_trips",
    },
    {
      bannerId: "bags",
      bannerUrl: `${pictures}/city.webp`,
      primaryMessage: say(["One bag more", "Un bagage de plus"]),
      secondaryMessage: say(["What you may take along.", "Ce que vous pouvez emporter."]),
      targetUrl: webPage(call, "/baggage"),
    },
    {
      bannerId: "cars",
      bannerUrl: `${pictures}/mountains.webp`,
      primaryMessage: say(["A car at the airport", "Une voiture à l'aéroport"]),
      secondaryMessage: say(["Three days for the price of two.", "Trois jours pour le prix de deux."]),
      ctaText: say(["See cars", "Voir les voitures"]),
      targetUrl: partnerPage(call, "/cars"),
    },
  ];
}

/** Offers for members. The last of four comes without the decision behind it. */
function memberOffers(call: Call): BannerResponse {
  const { memberOffers } = call.memory(homeSwitches);
  const count = { one: 1, none: 0 }[memberOffers as string] ?? 4;
  const { config, scopes = [], ...answer } = chosen(memberBanners(call).slice(0, count));
  const duration = memberOffers === "four, for no readable time" ? "a while" : config?.duration;
  return { ...answer, config: { ...config, duration }, scopes: scopes.slice(0, 3) };
}

function memberBanners(call: Call): BannerDisplay[] {
  const say = inLanguageOf(call);
  const pictures = `${siteOf(call)}/pictures`;
  return [
    {
      bannerId: "double-points",
      bannerUrl: `${pictures}/mountains.webp`,
      primaryMessage: say(["Twice the points", "Deux fois plus de points"]),
      secondaryMessage: say([
        "Take somebody along: each of you earns their own.",
        "Voyagez à deux : chacun gagne les siens.",
      ]),
      ctaText: say(["Book a flight", "Réserver un vol"]),
      targetUrl: "/book_flight",
    },
    {
      bannerId: "hotels",
      bannerUrl: `${pictures}/city.webp`,
      primaryMessage: say(["Points while you sleep", "Des points en dormant"]),
      ctaText: say(["Find a hotel", "Trouver un hôtel"]),
      targetUrl: partnerPage(call, "/hotels"),
    },
    {
      bannerId: "thanks",
      bannerUrl: `${pictures}/coast.webp`,
      primaryMessage: say(["Good to have you with us", "Ravis de vous compter parmi nous"]),
      secondaryMessage: say(["Bring your friends, too.", "Faites venir vos amis, eux aussi."]),
      ctaText: say(["Invite and earn", "Invitez et gagnez"]),
      targetUrl: "/invite_earn",
    },
    {
      bannerId: "lounges",
      bannerUrl: `${pictures}/raised/${pictureFile("lounge")}`,
      primaryMessage: say(["A quiet hour before your flight", "Une heure de calme avant le vol"]),
      ctaText: say(["See our lounges", "Voir nos salons"]),
      targetUrl: webPage(call, "/lounges"),
    },
  ];
}

/** A page of the airline's site, in the app. The bar above it has no name for whoever comes from a banner, so the page says its own. */
export const webPage = (call: Call, path: string): string =>
  `${siteAt(call, WEB_HOST, "/webview")}?url=${encodeURIComponent(siteAt(call, WEB_HOST, `${path}?from=banner`))}`;

/** An answer with banners. Each comes with the decision behind it, by whose tokens the reports are counted. */
export function chosen(displays: readonly BannerDisplay[]): BannerResponse {
  const scopeOf = ({ bannerId }: BannerDisplay) => `app-${bannerId}`;
  return {
    config: { type: "carousel", name: "home", template: "banner", duration: "PT8S" },
    contents: displays.map((display) => ({ display, scopeId: scopeOf(display) })),
    targetDetails: {},
    scopes: displays.map((display) => ({
      id: `decision-${display.bannerId}`,
      scopeId: scopeOf(display),
      scopeDetails: {
        decisionProvider: "TGT",
        correlationID: `${display.bannerId}:0`,
        characteristics: {
          eventToken: `shown-${display.bannerId}`,
          stateToken: null,
          displayToken: null,
          clickToken: `tapped-${display.bannerId}`,
        },
      },
    })),
  };
}
