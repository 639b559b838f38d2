import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";

/**
 * The airline's sites and the folder for opened documents forget a member together with the app, and the sites also when it has closed
 * in between.
 */
export default {
  name: "site_cookies",
  after: "",
  firstPageWaits: false,
  run: () => {
    onSignedIn(async () => (await import("./site_cookies")).noteMember());
    onSignedOut(async () => (await import("./site_cookies")).forgetMemberOnSites());
    onSignedOut(async () => (await import("#/platform/file_download")).deleteFiles());
    afterFirstPage(async () => (await import("./site_cookies")).removeUnusedSiteCookies());
  },
} satisfies StartStep;
