import type { ComponentType } from "react";
import { afterEach, beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { RootApp } from "#/app/root/root_app";
import { allRoutes } from "#/app/routes/route_table";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { loadGalleryTexts, turn } from "./gallery_switches";

const pages = import.meta.glob<ComponentType>("/src/**/*_gallery.tsx", { import: "default" });

beforeEach(() => page.viewport(360, 640));
afterEach(() => {
  turn("Large type", false);
  turn("Second language", false);
});

/** Looks at a page with type of usual size, and then twice as large. */
async function expectAllWhole(): Promise<void> {
  for (const isLarge of [false, true]) {
    turn("Large type", isLarge);
    await expect.poll(layoutFaults).toEqual([]);
  }
}

test.each(Object.entries(pages))("words and buttons are whole on a small phone in %s", async (_, load) => {
  const [View] = await Promise.all([load(), loadGalleryTexts()]);
  await startAt("/gallery", [...allRoutes.values()], <RootApp />);
  void appNavigator.replace("/gallery_entry", { title: "Page", draw: () => <View /> });
  await arrivedAt("/gallery_entry");
  await expectAllWhole();
  // French words are longer.
  turn("Second language", true);
  await expect.poll(layoutFaults).toEqual([]);
});

test("words and buttons are whole on a small phone from the first launch to the chosen fare", async () => {
  const button = (name: string | RegExp) => page.getByRole("button", { name }).first();
  const dialog = page.getByRole("dialog");
  await startAt("/first_launch", [...allRoutes.values()], <RootApp />);
  await appNavigator.replaceAll("/updater", {});
  await expectAllWhole();
  await button("Let's go").click();
  await arrivedAt("/home");
  await expect.element(button(/Find a flight/)).toBeInTheDocument();
  await expectAllWhole();
  document.querySelector<HTMLElement>("[data-anchor=flight_booking]")?.click();

  for (const [end, airport] of [
    ["Input Depart", "QVZ"],
    ["Input Arrival", "LHR"],
  ] as const) {
    await button(end).click();
    await expectAllWhole();
    await dialog.getByRole("textbox").fill(airport);
    await dialog.getByRole("button", { name: new RegExp(`${airport}$`) }).click();
    await arrivedAt("/home");
  }
  await button("Travel date").click();
  await expectAllWhole();
  for (const place of [10, 17]) document.querySelectorAll<HTMLElement>("[data-day]:enabled")[place]?.click();
  await button("Choose").click();
  await arrivedAt("/home");
  await expectAllWhole();

  await button("Search flights").click();
  await expect.element(button(/Select fare family/)).toBeVisible();
  await expectAllWhole();
  await button(/Select fare family/).click();
  await button("Economy Flex").click();
  await expect.element(button("Continue")).toBeVisible();
  await expectAllWhole();
}, 120_000);
