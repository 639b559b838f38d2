import { observe } from "mobx";
import { expect, test } from "vitest";
import { latestTripsChange, TripsChange } from "./trips_change";

test("every change is heard, also one like the last, and a page leaves its own alone", () => {
  const heard: string[] = [];
  const stop = observe(latestTripsChange, ({ newValue }) => {
    const pages = ["/home", "/my_trips"].filter((route) => newValue.concerns(route));
    heard.push(pages.join());
  });
  for (const from of ["/my_trips", "/my_trips", "booking_bridge"])
    latestTripsChange.set(new TripsChange(from));
  stop();
  expect(heard).toEqual(["/home", "/home", "/home,/my_trips"]);
});
