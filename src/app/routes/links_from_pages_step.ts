import { linkRouter } from "#/core/link_target";
import { loadOnce } from "#/toolkit/load_once";
import { appNavigator } from "#/toolkit/navigator";
import type { StartStep } from "#/toolkit/start_step";

const loadRouter = loadOnce(() => import("./link_router"));

/** Lets all features open links that lead to pages of others. */
export default {
  name: "link_router",
  after: "",
  firstPageWaits: true,
  run: () => {
    appNavigator.backToHome = async (goBack) => (await import("./lead_home")).leadHome({}, goBack);
    linkRouter.open = async (link, options) => (await loadRouter()).openLinkTarget(link, options);
  },
} satisfies StartStep;
