import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The names of icons for screen readers. */
export default {
  en_GB: {
    fare_header_cart: "Cart",
    fare_train_and_flight: "Train and flight",
    fare_results_compare: "Compare fares",
    fare_results_filter: "Sort and filter",
    fare_ic_wifi: "Wi-Fi",
    fare_ic_plug: "Power sockets",
    fare_ic_tv: "Films and music",
  },
  fr_FR: {
    fare_header_cart: "Panier",
    fare_train_and_flight: "Train et avion",
    fare_results_compare: "Comparer les tarifs",
    fare_results_filter: "Trier et filtrer",
    fare_ic_wifi: "Wi-Fi",
    fare_ic_plug: "Prises électriques",
    fare_ic_tv: "Films et musique",
  },
} satisfies TranslationTables;
