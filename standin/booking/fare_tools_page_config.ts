import type { Call } from "../core/call";
import type { PageDocuments } from "./page_documents";
import { siteOf } from "./site_address";

/** Everything that people can do with the flights found, beyond choosing one. */
export default (call: Call): PageDocuments => {
  const teaser = (upsellFareCategory: string, excludeFareCategories: string[], picture: string) => ({
    attributes: {
      upsellFareCategory,
      excludeFareCategories,
      backgroundImage: `${siteOf(call)}/pictures/${picture}.webp`,
    },
  });
  return {
    "flight-selection": {
      modifySearchPanel: { isEnabled: true },
      compareFareFeature: { isEnabled: true },
      grid7x7CalendarMatrix: { isEnabled: true },
      upsellTeaser: {
        isEnabled: true,
        attributes: { eco: teaser("FLEX", ["VALUE"], "coast"), business: teaser("FLEX", [], "city") },
      },
    },
  };
};
