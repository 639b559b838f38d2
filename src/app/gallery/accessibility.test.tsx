import axe from "axe-core";
import type { ComponentType } from "react";
import { expect, test } from "vitest";
import { RootApp } from "#/app/root/root_app";
import { allRoutes } from "#/app/routes/route_table";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, startAt } from "#/toolkit/testing";
import { loadGalleryTexts } from "./gallery_switches";

const pages = import.meta.glob<ComponentType>("/src/**/*_gallery.tsx", { import: "default" });

const rules: axe.RunOptions = {
  runOnly: ["wcag2a", "wcag2aa", "wcag21a", "wcag21aa", "wcag22aa"],
  // Some controls are called by another name than stands on them.
  rules: { "label-content-name-mismatch": { enabled: false } },
};

test.each(Object.entries(pages))("everybody can use %s", async (_, load) => {
  const [View] = await Promise.all([load(), loadGalleryTexts()]);
  await startAt("/gallery", [...allRoutes.values()], <RootApp />);
  void appNavigator.replace("/gallery_entry", { title: "Page", draw: () => <View /> });
  await arrivedAt("/gallery_entry");
  const { violations } = await axe.run(document, rules);
  const problems = violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary}`),
  );
  expect(problems.join("\n\n")).toBe("");
  expect(bareKeys()).toEqual([]);
});

/**
 * The keys that people read in place of texts that neither the airline sends nor the app has. Of pictures, only screen readers
 * say them.
 */
function bareKeys(): readonly string[] {
  const names = [...document.querySelectorAll("[aria-label]")].map(({ ariaLabel }) => ariaLabel);
  return [document.body.textContent, ...names].join("\n").match(/\b[a-z]+(_[a-zA-Z0-9]+){2,}\b/g) ?? [];
}
