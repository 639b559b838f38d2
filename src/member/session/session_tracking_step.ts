import { trackPageView } from "#/analytics/tracking";
import type { StartStep } from "#/toolkit/start_step";
import { onSignedIn, onSignedOut } from "./session_events";

const fetchOffers = async () =>
  (await import("#/analytics/launch/adobe_launch")).AdobeLaunch.trackAction("targetProfile");

/** The airline's offers and reports follow who is signed in. */
export default {
  name: "session_tracking",
  after: "",
  firstPageWaits: true,
  run: () => {
    onSignedIn(() => {
      trackPageView("/login", { subSection: "Login Success" });
      void fetchOffers();
    });
    onSignedOut(() => void fetchOffers());
  },
} satisfies StartStep;
