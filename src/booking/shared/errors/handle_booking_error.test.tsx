import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { currentBookingState } from "#/booking/engine/current_booking";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { handleBookingError } from "./handle_booking_error";

const PASSENGERS = "/booking_passengers_info";
const FARES = "/booking_flight_fare_selection";
const EXIT = "/exit_booking_error_page";

beforeEach(async () => {
  await startBookingWithCart();
  await startAt("/home", emptyPages("/home", FARES, PASSENGERS, "/cart_page", EXIT));
  void appNavigator.open(FARES, { itineraryIndex: 0 });
  void appNavigator.open(PASSENGERS, {});
  await arrivedAt("/home", FARES, PASSENGERS);
});

const fail = (code: string) =>
  handleBookingError({ code }, { route: PASSENGERS, pageTitle: "Passengers", endingCodes: ["700315"] });

test.each([
  ["600040", "the booking goes on in the web", true],
  ["700315", "nobody can book these flights any more", false],
])("after %s, %s", async (code, _, goesOn) => {
  expect(fail(code)).toBeUndefined();
  await arrivedAt("/home", EXIT);
  const { bookingRefxRedirectorReq } = (appNavigator.stack.pages.at(-1)?.args ?? {}) as {
    bookingRefxRedirectorReq?: object;
  };
  expect(bookingRefxRedirectorReq !== undefined).toBe(goesOn);
});

test("when the session has ended, people start again at fares that open another", async () => {
  expect([fail("700230"), fail("700230")]).toMatchObject([{ code: "700230" }, { code: "700230" }]);
  const again = page.getByRole("dialog").getByRole("button");
  await expect.element(again).toBeInTheDocument();
  appNavigator.back();
  await again.click();
  await arrivedAt("/home", FARES);
  expect(currentBookingState()).toMatchObject({ cartId: undefined, sessionNeedsInit: true });
});

test("other failures are only told, and none leads people away from another page", async () => {
  expect(fail("504")).toMatchObject({ code: "504" });
  void appNavigator.open("/cart_page", {});
  await arrivedAt("/home", FARES, PASSENGERS, "/cart_page");
  for (const code of ["600040", "700315", "700230"]) expect(fail(code)).toMatchObject({ code });
  await arrivedAt("/home", FARES, PASSENGERS, "/cart_page");
  expect(page.getByRole("dialog").elements()).toHaveLength(0);
});
