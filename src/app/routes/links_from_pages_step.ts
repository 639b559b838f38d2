import { linkRouter } from "#/core/link_target";
import type { StartStep } from "#/toolkit/start_step";

/** Lets all features open links that lead to pages of others. */
export default {
  name: "link_router",
  after: "",
  firstPageWaits: true,
  run: () => {
    linkRouter.open = async (link, options) => (await import("./link_router")).openLinkTarget(link, options);
  },
} satisfies StartStep;
