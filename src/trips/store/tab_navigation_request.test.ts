import { observe } from "mobx";
import { expect, test } from "vitest";
import { currentTabRequest, TabNavigationRequest } from "./tab_navigation_request";

test("every request is heard, also one like the last, and a page leaves its own alone", () => {
  const heard: string[] = [];
  const stop = observe(currentTabRequest, ({ newValue }) => {
    const pages = ["/home", "/my_trips"].filter((route) => newValue.concernsTripsOf(route));
    heard.push(pages.join());
  });
  for (const from of ["/my_trips", "/my_trips", "booking_bridge"])
    currentTabRequest.set(new TabNavigationRequest({ name: "trips", from }));
  currentTabRequest.set(new TabNavigationRequest({ from: "booking_bridge" }));
  stop();
  expect(heard).toEqual(["/home", "/home", "/home,/my_trips", ""]);
});
