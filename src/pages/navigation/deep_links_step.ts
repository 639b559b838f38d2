import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

/** Marketing links lead on from the home page. */
export default {
  name: "deep_links",
  after: "",
  firstPageWaits: false,
  run: () => afterFirstPage(async () => (await import("./deep_links")).deepLinks.listen()),
} satisfies StartStep;
