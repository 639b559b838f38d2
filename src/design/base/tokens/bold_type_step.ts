import type { StartStep } from "#/toolkit/start_step";

/**
 * The first page has nothing bold. Fetched only when the first bold heading is drawn, the font comes a picture late, and the
 * browser lays that page out twice.
 */
export default {
  name: "bold_type",
  after: "",
  firstPageWaits: false,
  run: () => {
    requestIdleCallback(() => void document.fonts.load("bold 1em Montserrat"));
  },
} satisfies StartStep;
