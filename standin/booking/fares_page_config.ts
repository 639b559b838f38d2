import type { Call } from "../core/call";
import { bookingSwitches } from "./booking_switches";
import type { PageDocuments } from "./page_documents";

const notice = {
  placeholderId: "busy-airports",
  type: "info",
  locale: {
    "en-GB": "Airports are busy these weeks. Please be there three hours before departure.",
    "fr-FR": "Les aéroports sont très fréquentés ces semaines. Arrivez trois heures avant le départ.",
  },
};

/** Between its banners, the page of fares can have a word from the airline. */
export default (call: Call): PageDocuments =>
  call.memory(bookingSwitches).topBanners
    ? {
        "flight-selection": {
          placeholderContent: { attributes: { middle: { attributes: { contents: [notice] } } } },
        },
      }
    : {};
