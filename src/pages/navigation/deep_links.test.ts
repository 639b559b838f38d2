import { beforeEach, expect, test, vi } from "vitest";
import { removeLocalKey, writeLocalBool } from "#/core/store/local_settings";
import { followBrowserLink } from "#/platform/deep_links";
import { startAt } from "#/toolkit/testing";
import { deepLinks } from "./deep_links";
import deepLinksStep from "./deep_links_step";
import { navigationInFront } from "./navigation_in_front";
import { navigationRoutes } from "./navigation_routes";

/**
 * Follows a link, and ends once the app knows: the first one may be there before anybody listens, as one that starts the app.
 */
async function follow(path: string, data: string): Promise<void> {
  followBrowserLink({ "+clicked_branch_link": true, $deeplink_path: path, data });
  await expect.poll(() => deepLinks.linkData).toEqual({ data });
}

deepLinksStep.run();

beforeEach(async () => {
  await removeLocalKey("onboarding_status");
  deepLinks.clearPendingDeepLink();
  await startAt("/home", navigationRoutes);
});

test("a marketing link waits for the end of the introduction, then shows its tab", async () => {
  await follow("check_in", "x");
  expect(navigationInFront()?.tabs.currentIndex).toBe(0);
  await writeLocalBool("onboarding_status", true);
  deepLinks.handlePendingDeepLink();
  await expect.poll(() => navigationInFront()?.tabs.currentIndex).toBe(1);
  expect(deepLinks.linkData).toEqual({ data: "x" });
  followBrowserLink({ "+clicked_branch_link": true, $deeplink_path: "profile" });
  followBrowserLink({ $deeplink_path: "book_flight" });
  expect(deepLinks.target).toBe("check_in");
});

test("each tab gets what its own links say", async () => {
  const heard: string[] = [];
  await follow("book_flight", "waiting");
  const stops = [
    deepLinks.follow("book_flight", (data) => heard.push(`book ${data}`)),
    deepLinks.follow("check_in", (data) => heard.push(`check in ${data}`)),
  ];
  await follow("check_in", "K4TR7M");
  await follow("check_in", "K4TR7M");
  followBrowserLink({ "+clicked_branch_link": true, $deeplink_path: "check_in" });
  for (const stop of stops) stop();
  await follow("check_in", "too late");
  expect(heard).toEqual(["book waiting", "check in K4TR7M", "check in K4TR7M"]);
});

test("a link to a web page opens that over the home page, once", async () => {
  const opened = vi.fn();
  vi.spyOn(window, "open").mockReturnValue({ location: { replace: opened } } as never);
  await writeLocalBool("onboarding_status", true);
  await follow("custom_tab", JSON.stringify({ url: "https://www.talvora.example/sale" }));
  await expect
    .poll(() => opened)
    .toHaveBeenCalledExactlyOnceWith(expect.stringContaining("https://www.talvora.example/sale"));
});

test("a link that arrives meanwhile isn't forgotten with the one before", async () => {
  await writeLocalBool("onboarding_status", true);
  await follow("custom_tab", "none");
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  deepLinks.handlePendingCustomTabLink();
  followBrowserLink({ "+clicked_branch_link": true, $deeplink_path: "book_flight", data: "later" });
  vi.advanceTimersByTime(6000);
  expect(deepLinks.linkData).toEqual({ data: "later" });
});
