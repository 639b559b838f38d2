import { expect, test } from "vitest";
import { getAnalyticsUserInfo } from "#/analytics/edge/edge_identity";
import { AdobeLaunch } from "#/analytics/launch/adobe_launch";
import { desk } from "#standin/core/desk_client";
import { completeLogin } from "./complete_login";
import { logout } from "./logout";
import sessionTracking from "./session_tracking_step";

test("actions and events tell who is signed in, and nobody after the logout", async () => {
  sessionTracking.run();
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  expect(await AdobeLaunch.trackAction("offers")).toMatchObject({
    dateOfBirth: `${new Date().getFullYear() - 41}05170000`,
    tier: "GOLD",
  });
  expect(getAnalyticsUserInfo()).toMatchObject({ peloraID: "800214776", peloraMemberTier: "Gold" });
  await logout();
  expect(Object.keys((await AdobeLaunch.trackAction("offers")) ?? {})).not.toContain("tier");
  expect(getAnalyticsUserInfo()).not.toHaveProperty("peloraID");
});
