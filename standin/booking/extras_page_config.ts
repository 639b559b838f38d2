import type { PageDocuments } from "./page_documents";

const isShown = { shouldDisplay: true };

/** People can hold their booking for a while. That only shows with the summary of the trip before payment. */
export default {
  "extra-service": {
    timeToThink: isShown,
    mealTeaser: isShown,
    header: { attributes: { shoppingCartIcon: isShown } },
  },
} satisfies PageDocuments;
