import type { StartStep } from "../../toolkit/start_step";

/** The airline's offers and reports follow who is signed in. */
export default {
  name: "session_tracking",
  after: "api_services",
  firstPageWaits: false,
  run: async () => {
    const [{ AdobeLaunch }, { trackPageView }, { onSignedIn, onSignedOut }] = await Promise.all([
      import("../../analytics/launch/adobe_launch"),
      import("../../analytics/tracking"),
      import("./session_events"),
    ]);
    onSignedIn(() => {
      trackPageView("/login", { subSection: "Login Success" });
      void AdobeLaunch.trackAction("targetProfile");
    });
    onSignedOut(() => void AdobeLaunch.trackAction("targetProfile"));
  },
} satisfies StartStep;
