import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { loadLocalSettings, removeLocalKey, writeLocalBool } from "#/core/store/local_settings";
import { startAt } from "#/toolkit/testing";
import { DeepLinkService } from "./deep_links";
import { navigationInFront } from "./navigation_in_front";
import { navigationRoutes } from "./navigation_routes";

const followed = (path: string, data?: string) => ({
  "+clicked_branch_link": true,
  $deeplink_path: path,
  data,
});

beforeAll(loadLocalSettings);
beforeEach(async () => {
  await removeLocalKey("onboarding_status");
  await startAt("/home", navigationRoutes);
});

test("a marketing link waits for the end of the introduction, then shows its tab", async () => {
  const links = new DeepLinkService();
  links.onAttributionSession(followed("check_in", "x"));
  expect(navigationInFront()?.tabs.currentIndex).toBe(0);
  await writeLocalBool("onboarding_status", true);
  links.handlePendingDeepLink();
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(1);
  expect(links.linkData).toEqual({ data: "x" });
  links.onAttributionSession(followed("profile"));
  links.onAttributionSession({ $deeplink_path: "book_flight" });
  expect(links.target).toBe("check_in");
});

test("each tab gets what its own links say", async () => {
  const links = new DeepLinkService();
  const heard: string[] = [];
  links.onAttributionSession(followed("book_flight", "waiting"));
  links.follow("book_flight", (data) => heard.push(`book ${data}`));
  const stop = links.follow("check_in", (data) => heard.push(`check in ${data}`));
  links.onAttributionSession(followed("check_in", "K4TR7M"));
  links.onAttributionSession(followed("check_in", "K4TR7M"));
  links.onAttributionSession(followed("check_in"));
  stop();
  links.onAttributionSession(followed("check_in", "too late"));
  expect(heard).toEqual(["book waiting", "check in K4TR7M", "check in K4TR7M"]);
});

test("a link that arrives meanwhile isn't forgotten with the one before", async () => {
  await writeLocalBool("onboarding_status", true);
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const links = new DeepLinkService();
  links.onAttributionSession(followed("custom_tab", "none"));
  links.handlePendingCustomTabLink();
  links.onAttributionSession(followed("book_flight", "later"));
  vi.advanceTimersByTime(6000);
  expect(links.linkData).toEqual({ data: "later" });
  vi.useRealTimers();
});
