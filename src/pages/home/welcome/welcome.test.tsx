import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { globalActions } from "#/core/global_actions";
import { StartupFlags } from "#/core/startup_flags";
import { removeLocalKey } from "#/core/store/local_settings";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { browserPermissions } from "#/platform/device_permissions";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import texts from "#standin/home/home.en_GB.json";
// The parts are fetched before the first test, which would wait for them too long on a slow machine.
import "#/pages/home/home_parts";
import "./tour";
import styles from "./tour.module.css";
import "./welcome_ctrl";

const all = [...navigationRoutes, ...emptyPages("/login")];

/** Waits for a step of the tour, and until the one before has gone: its buttons may have the same names. */
async function step(title: string): Promise<void> {
  await expect.element(page.getByRole("dialog", { name: title })).toBeVisible();
  await expect.poll(() => page.getByRole("dialog").elements()).toHaveLength(1);
}

beforeEach(async () => {
  await removeLocalKey("onboarding_status");
  setTranslations("app", { en_GB: texts });
});

test("a new phone meets questions, the tour and a banner, one after the other", async () => {
  await removeLocalKey("forground_location_permission_popup");
  await removeLocalKey("location_permission_popup");
  const startGeofences = vi.fn();
  globalActions["geofences:start"] = startGeofences;
  browserPermissions.add("location").add("background_location");
  await desk.switch({ fullScreenBanner: "manual" });

  await startAt("/home", all);
  await step("May we know where you are?");
  await button("Yes, please").click();
  await step("At the airport, too?");
  await button("Yes, please").click();
  await step("Welcome aboard");
  expect(startGeofences).toHaveBeenCalledOnce();
  await button("Show me").click();
  await step("Everything else");
  appNavigator.back();
  await step("Welcome aboard");
  appNavigator.back();
  await button("Show me").click();
  await button("Next").click();
  await step("Where next?");
  await button("Next").click();
  await button("Done").click();
  await expect.element(page.getByText("A new lounge in Singapore")).toBeVisible();
});

test("who leaves in the middle of the tour gets it again", async () => {
  await startAt("/home", all);
  await button("Show me").click();
  await step("Everything else");
  void appNavigator.replaceAll("/home");
  await step("Welcome aboard");
});

test("the card of a step stands whole in large type, even where its control is", async () => {
  const control = document.createElement("div");
  control.dataset.anchor = "quick_menu";
  control.style.cssText = "position: fixed; top: 300px; width: 50px; height: 50px";
  document.body.append(control);
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  try {
    await startAt("/home", all);
    await step("Welcome aboard");
    const title = page.getByRole("heading", { name: "Welcome aboard" });
    await expect.element(title).toBeInViewport({ ratio: 1 });
    await expect.element(button("Show me")).toBeInViewport({ ratio: 1 });
  } finally {
    control.remove();
    document.documentElement.style.fontSize = "";
    await page.viewport(390, 844);
  }
});

test("what the tour has brought into sight goes back after its step", async () => {
  const scroller = document.createElement("div");
  scroller.style.cssText = "position: fixed; top: 0; height: 200px; overflow-y: auto";
  scroller.innerHTML = '<div style="height: 500px"></div><div data-anchor="quick_menu">Shortcuts</div>';
  document.body.append(scroller);
  try {
    await startAt("/home", all);
    await step("Welcome aboard");
    await expect.poll(() => scroller.scrollTop).toBeGreaterThan(0);
    await button("Show me").click();
    await expect.poll(() => scroller.scrollTop).toBe(0);
  } finally {
    scroller.remove();
  }
});

test("the light follows what it is on, such as the menu in a bar that moves when its page has scrolled", async () => {
  const control = document.createElement("div");
  control.dataset.anchor = "quick_menu";
  control.style.cssText = "position: fixed; top: 38px; width: 50px; height: 50px; transition: top 300ms";
  document.body.append(control);
  try {
    await startAt("/home", all);
    await step("Welcome aboard");
    const top = () => document.querySelector(`.${styles.light}`)?.getBoundingClientRect().top;
    await expect.poll(top).toBe(30);
    control.style.top = "10px";
    await expect.poll(top).toBe(2);
  } finally {
    control.remove();
  }
});

test("the page that a link opens comes first", async () => {
  // The link comes with the start. Given to a page that stands already, it may come after the tour.
  StartupFlags.pendingAppLink = "https://www.talvora.localhost/login";
  const home = startAt("/home", all);
  await arrivedAt("/home", "/login");
  expect(appNavigator.stack.entries).toHaveLength(2);
  appNavigator.back();
  await home;
  await step("Welcome aboard");
});

test("who refuses notifications isn't asked again in the same visit", async () => {
  const refuse = vi.spyOn(Notification, "requestPermission").mockResolvedValue("denied");
  await startAt("/home", all);
  await step("Welcome aboard");
  void appNavigator.replaceAll("/home");
  await expect.poll(() => page.getByRole("dialog").elements()).toHaveLength(0);
  await step("Welcome aboard");
  expect(refuse).toHaveBeenCalledOnce();
});

test("a question that people only close isn't asked again, and the next one isn't asked either", async () => {
  await removeLocalKey("forground_location_permission_popup");
  await removeLocalKey("location_permission_popup");
  await startAt("/home", all);
  await step("May we know where you are?");
  appNavigator.back();
  await step("Welcome aboard");
  void appNavigator.replaceAll("/home");
  await step("Welcome aboard");
});
