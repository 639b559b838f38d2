import type { PageDocuments } from "./page_documents";

/** The page of fares has a word from the airline between its banners. */
export default {
  "flight-selection": {
    placeholderContent: {
      attributes: {
        middle: {
          attributes: {
            contents: [
              {
                placeholderId: "busy-airports",
                type: "info",
                locale: {
                  "en-GB": "Airports are busy these weeks. Please be there three hours before departure.",
                  "fr-FR":
                    "Les aéroports sont très fréquentés ces semaines. Arrivez trois heures avant le départ.",
                },
              },
            ],
          },
        },
      },
    },
  },
} satisfies PageDocuments;
