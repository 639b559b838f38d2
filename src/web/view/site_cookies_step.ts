import { onSignedOut } from "#/member/session/session_events";
import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

/** The airline's sites forget a member together with the app, and also when that has ended with a web page open. */
export default {
  name: "site_cookies",
  after: "",
  firstPageWaits: false,
  run: () => {
    onSignedOut(async () => (await import("./site_cookies")).forgetMemberOnSites());
    afterFirstPage(async () => (await import("./site_cookies")).removeUnusedSiteCookies());
  },
} satisfies StartStep;
