import { onSignedOut } from "#/member/session/session_events";
import type { StartStep } from "#/toolkit/start_step";

/** The airline's sites forget a member together with the app. */
export default {
  name: "site_cookies",
  after: "",
  firstPageWaits: true,
  run: () => {
    onSignedOut(async () => (await import("./site_cookies")).removeSiteCookies());
  },
} satisfies StartStep;
