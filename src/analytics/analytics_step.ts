import { webIdentityParams } from "#/core/http/api_headers";
import { backButtonTaps } from "#/design/base/bars/back_button_taps";
import { appNavigator } from "#/toolkit/navigator";
import { PageEntry } from "#/toolkit/stack_entry";
import type { StartStep } from "#/toolkit/start_step";
import { CommonMV, siteSectionOf } from "./common_mv";
import { configureCampaign } from "./edge/campaign_configuration";
import { restoreEdgeIdentity } from "./edge/edge_identity";
import { trackBackButton } from "./tracking";
import { captureUnknownRoute } from "./unknown_route";
import { buildWebIdentityQuery } from "./web_identity";

/** The whole of tracking is needed with the first page, so nothing is loaded later. */
export default {
  name: "analytics",
  after: "package_info",
  firstPageWaits: true,
  run: async () => {
    appNavigator.stack.observe(CommonMV);
    appNavigator.onUnknownRoute = captureUnknownRoute;
    backButtonTaps.tell = (page) => {
      if (page instanceof PageEntry) trackBackButton(page.name, siteSectionOf(page));
    };
    await restoreEdgeIdentity();
    Object.assign(webIdentityParams, buildWebIdentityQuery());
    configureCampaign();
  },
} satisfies StartStep;
