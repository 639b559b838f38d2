import { expect, test, vi } from "vitest";
import { type Locator, page, userEvent } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { linkRouter } from "#/core/link_target";
import { storedCountry } from "#/core/store/chosen_country";
import { textLinks } from "#/design/base/texts/text_links";
import { registerPushToken } from "#/notifications/hub/hub_service";
import { syncHubMessages } from "#/notifications/hub/hub_sync";
import { storedHubToken } from "#/notifications/hub/hub_tokens";
import { messageStore } from "#/notifications/hub/message_store";
import { homeInFront } from "#/pages/navigation/navigation_in_front";
import { navigationRoutes } from "#/pages/navigation/navigation_routes";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { HomeBannersCtrl } from "./banners/home_banners_ctrl";
import { detailRoutes } from "./details/detail_routes";
import { HomePromotionsCtrl } from "./promotions/home_promotions_ctrl";
import { fetchPromoBanners } from "./promotions/promo_banners";
import { promotionRoutes } from "./promotions/promotion_routes";
// The parts are fetched before the first test, which would wait for them too long on a slow machine.
import "./home_parts";

const button = (name: string | RegExp) => page.getByRole("button", { name }).first();
const goHome = () => startAt("/home", [...navigationRoutes, ...promotionRoutes, ...detailRoutes]);

async function press(control: Locator, keys = "{Enter}"): Promise<void> {
  // What lies in another tab can't be reached until that has come.
  await vi.waitFor(() => {
    (control.element() as HTMLElement).focus();
    expect(document.activeElement).toBe(control.element());
  });
  await userEvent.keyboard(keys);
}

test("a promotion can be found in its tab and read with the keys alone", async () => {
  await goHome();
  await press(button("home_promotion_view_all"));
  await arrivedAt("/home", "/promotion_list_page");
  await press(page.getByRole("tab", { name: "promotion_list_category_all" }), "{ArrowRight}{Enter}");
  const cards = page.getByRole("tabpanel", { name: "For members" }).getByRole("button");
  await expect.element(cards.first()).toHaveAccessibleName("Breakfast on board");
  await press(cards.nth(1));
  await arrivedAt("/home", "/promotion_list_page", "/detail_page");
  await expect.element(page.getByRole("article")).toHaveTextContent(/Two nights for the price of one/);
  await expect.element(button("Find a hotel")).toBeVisible();
});

test("what a promotion brings along never runs, neither on its card nor on its page", async () => {
  const run = "window.promotionRan = true";
  const description = `<p>Half price</p><script>${run}</script><img src=x onerror='${run}'>`;
  const listing = [{ id: 1, title: "Hotels", description, ctaText: "Find one", path: "https://a.example" }];
  await desk.arrange({ path: "*/banners/promo", body: { listing, tagging: [] } });
  await startAt("/promotion_list_page", [...promotionRoutes, ...detailRoutes]);
  await button(/Hotels/).click();
  await expect.element(page.getByRole("article")).toHaveTextContent(/Half price/);
  expect(window).not.toHaveProperty("promotionRan");
});

test("opened from a menu, the list of promotions asks for them, again after a failure", async () => {
  await desk.arrange({ path: "*/banners/promo", status: 503, once: true });
  await startAt("/promotion_list_page", promotionRoutes);
  const again = button("Try again");
  await expect.element(again).toBeVisible();
  expect(page.getByText("promotion_list_empty_title").elements()).toEqual([]);
  await again.click();
  await expect.element(button(/Winter sun/)).toBeVisible();
});

test("a banner leads where its button does, and the airline learns which one it was", async () => {
  const open = vi.fn();
  linkRouter.open = open;
  await goHome();
  await button("See flights").click();
  await expect.poll(() => open.mock.calls.map(([link]) => new URL(link).pathname)).toEqual(["/book_flight"]);
  await expect
    .poll(async () => JSON.stringify(await trackedEvents()))
    .toContain('"clickToken":"tapped-sale-SIN"');
});

test("a promotion of flights opens the search, filled in for those who live in the chosen country", async () => {
  storedCountry.write({ Code: "JP" });
  const open = vi.fn();
  linkRouter.open = open;
  await startAt("/promotion_list_page", [...promotionRoutes, ...detailRoutes]);
  await button(/Winter sun/).click();
  await expect.element(page.getByRole("article")).toHaveTextContent(/Tokyo to .* and back from JPY [\d,]+/);
  await button("Find a flight").click();
  const { pathname, searchParams } = new URL(open.mock.calls[0]?.[0]);
  expect(pathname).toBe("/book_flight");
  expect(JSON.parse(searchParams.get("data") ?? "")).toMatchObject({ ond: [{ origin: "NRT" }] });
});

test("a message offers people a flight away from where they live", async () => {
  storedCountry.write({ Code: "PT" });
  await fetchPromoBanners(new AbortController().signal);
  await storedHubToken.write((await registerPushToken(1, "push")) ?? "");
  await syncHubMessages();
  const { cta1Action = "" } = messageStore.messages.find(({ category }) => category === "Promos") ?? {};
  expect(JSON.parse(new URL(cta1Action).searchParams.get("data") ?? "")).toMatchObject({
    ond: [{ origin: "LIS", destination: "QVZ" }],
  });
});

test("a banner opens once for those who tap its picture and then its button", async () => {
  let close = () => {};
  const open = vi.fn(() => new Promise<void>((closed) => (close = closed)));
  linkRouter.open = open;
  await goHome();
  await expect.element(button("See flights")).toBeVisible();
  const tap = (name: string | RegExp) => (button(name).element() as HTMLElement).click();
  tap(/^Singapore is closer/);
  tap("See flights");
  expect(open).toHaveBeenCalledOnce();
  close();
  await vi.waitFor(() => {
    tap("See flights");
    expect(open).toHaveBeenCalledTimes(2);
  });
  close();
});

test("without a network the page says so, and what fails later leaves the old content", async () => {
  await desk.switch({ offline: true });
  await goHome();
  await expect.element(page.getByText("home_banner_info_no_internet")).toBeVisible();
  await expect.element(page.getByText("No internet", { exact: true })).toBeVisible();
  expect(page.getByText("home_promo_empty_title").elements()).toEqual([]);
  const scope = homeInFront()?.scope;
  const reload = () =>
    Promise.all([scope?.find(HomeBannersCtrl).reload(), scope?.find(HomePromotionsCtrl).reload()]);
  await desk.switch({ offline: false });
  expect(await reload()).toEqual([true, true]);
  await desk.arrange({ path: "/api/zq/mobile-app/banners/*", body: { message: "The service is busy" } });
  expect(await reload()).toEqual([false, false]);
  await expect.element(button("See flights")).toBeVisible();
  await expect.element(button(/Winter sun/)).toBeVisible();
});

test("links of a message are told without their query, and it can be deleted", async () => {
  await analyticsStep.run();
  const openPage = vi.spyOn(textLinks, "openPage").mockImplementation(() => {});
  await goHome();
  const address = "https://www.talvora.example/terms?booking=ABC123";
  const content = `<p>Read our <a href="${address}">terms</a></p>`;
  const answer = appNavigator.open("/detail_page", { title: "Delay", content, showMenu: true });
  await page.getByRole("link", { name: "terms" }).click();
  expect(openPage).toHaveBeenCalledWith(address);
  const events = async () => JSON.stringify(await trackedEvents());
  await expect.poll(events).toContain('"componentName":"terms"');
  expect(await events()).not.toContain("ABC123");
  await button("More").click();
  await button("Delete").click();
  expect(await answer).toBe("delete");
});

test.each([
  [{ action: "navigate", link: "/my_trips" }, 1],
  [{ action: "bookaflight" }, 1],
  [{ action: "navigate" }, 0],
  [{ link: "/my_trips" }, 0],
])("a message that leads to %j has %i buttons for it", async (ctaValue, count) => {
  await startAt("/home", [...navigationRoutes, ...detailRoutes]);
  void appNavigator.open("/detail_page", { title: "Delay", ctaLabel: "See more", ctaValue });
  await expect.element(page.getByText("Delay")).toBeVisible();
  expect(page.getByRole("button", { name: "See more" }).elements()).toHaveLength(count);
});
