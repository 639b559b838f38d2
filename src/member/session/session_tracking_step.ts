import { updateEdgeIdentityMap } from "#/analytics/edge/edge_identity";
import { memberContext } from "#/analytics/member_context";
import { trackPageView } from "#/analytics/tracking";
import type { StartStep } from "#/toolkit/start_step";
import { tierCode } from "./profile_readers";
import { onProfileRefreshed, onSignedIn, onSignedOut } from "./session_events";
import { SessionManager } from "./session_manager";

const fetchOffers = async () =>
  (await import("#/analytics/launch/adobe_launch")).AdobeLaunch.trackAction("targetProfile");

/** The airline's offers and reports follow who is signed in. */
export default {
  name: "session_tracking",
  after: "",
  firstPageWaits: true,
  run: () => {
    memberContext.read = () => {
      const { profile } = SessionManager;
      return { peloraId: profile.id, dateOfBirth: profile.DATE_OF_BIRTH_1, tier: tierCode(profile) };
    };
    onProfileRefreshed(({ membershipNumber = "", tierName }) =>
      updateEdgeIdentityMap(membershipNumber, tierName),
    );
    onSignedIn(() => {
      trackPageView("/login", { subSection: "Login Success" });
      void fetchOffers();
    });
    onSignedOut(({ membershipNumber = "" }) => {
      void updateEdgeIdentityMap(membershipNumber, undefined, true);
      void fetchOffers();
    });
  },
} satisfies StartStep;
