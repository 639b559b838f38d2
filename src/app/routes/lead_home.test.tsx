import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import type { CreatedOrder } from "#/booking/model/order";
import { makeOrder } from "#/booking/payment/make_order";
import { payForOrder } from "#/booking/payment/pay_for_order";
import { startBookingToPay } from "#/booking/payment/testing";
import { settings } from "#/core/settings";
import { readChosenCountry } from "#/core/store/chosen_country";
import { contactRoutes } from "#/support/contact/contact_routes";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { hostedPage } from "#/web/view/testing";
import { WebViewCtrl } from "#/web/view/web_view_ctrl";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { desk } from "#standin/core/desk_client";
import { confirmHome } from "./lead_home";
import { takeLinkAnswer } from "./link_answers";

const PASSENGERS = "/booking_passengers_info";

beforeEach(async () => {
  const names = ["/home", PASSENGERS, "/booking_confirmation_page"];
  await startAt("/home", [...emptyPages(...names), ...webViewRoutes, ...contactRoutes]);
});

test("whom a link leads home after paying reads the confirmation, for which the airline is asked once", async () => {
  const booking = await startBookingToPay();
  await makeOrder(booking);
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  const ended = payForOrder(booking.createdOrder as CreatedOrder, { route: PASSENGERS });
  await arrivedAt("/home", PASSENGERS, "/webview");
  const asked = async (end: string) => (await desk.log()).filter(({ path }) => path.endsWith(end)).length;
  await (await hostedPage()).getByRole("button", { name: "Pay, and tell the app nothing" }).click();
  await expect.poll(() => asked("/paid")).toBe(1);
  void confirmHome(() => appNavigator.closeUntil("/home"));
  await page.getByRole("dialog").getByRole("button", { name: "booking_confirmation_confirm" }).click();
  expect(await ended).toEqual({ ending: "elsewhere" });
  await arrivedAt("/home", "/booking_confirmation_page");
  expect(await asked("/confirmation")).toBe(1);
});

test("a link home asks whoever has entered something on the way there", async () => {
  void appNavigator.open("/contact_pelora", {});
  await arrivedAt("/home", "/contact_pelora");
  const lead = async (label: string) => {
    void confirmHome(() => appNavigator.closeUntil("/home"));
    await page.getByRole("dialog").getByRole("button", { name: label }).click();
  };
  await page.getByRole("textbox", { name: "contact_us_subject" }).fill("A lost bag");
  // The question of the way back is there already, and holds for the link, too.
  appNavigator.back();
  await expect.element(page.getByRole("dialog")).toBeVisible();
  await lead("alert_negative");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await arrivedAt("/home", "/contact_pelora");
  await lead("alert_positive");
  await arrivedAt("/home");
});

test("a link home asks whoever has entered something on a page of the web", async () => {
  void appNavigator.open("/webview", { url: `${settings.webSite}/links`, title: "Links" });
  await arrivedAt("/home", "/webview");
  await (await hostedPage()).getByLabelText("A form").fill("Ada Marsh");
  const { scope } = appNavigator.stack.pages.at(-1) ?? expect.fail();
  await expect.poll(() => scope.find(WebViewCtrl)?.hasEntries).toBe(true);
  void confirmHome(() => appNavigator.closeUntil("/home"));
  await page.getByRole("dialog").getByRole("button", { name: "alert_positive" }).click();
  await arrivedAt("/home");
});

test("who chooses a country by a link in the middle of a booking may stay there", async () => {
  await startBookingToPay();
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", PASSENGERS);
  const answer = async (label: string) => {
    await takeLinkAnswer("/country_setting", { Code: "NO", Name: "Norway" });
    await page.getByRole("dialog").getByRole("button", { name: label }).click();
  };
  await answer("booking_cancel");
  await expect.poll(() => page.getByRole("dialog").elements()).toEqual([]);
  await arrivedAt("/home", PASSENGERS);
  expect(readChosenCountry().Code).toBe("NO");
  await answer("booking_confirmation_confirm");
  await arrivedAt("/home");
});
