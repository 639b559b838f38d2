import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Starts the app and goes on to the check-in tab. */
const checkInTab: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  const ready = page.getByRole("button", { name: "Let's go" });
  await ready.waitFor();
  const atStart = await page.evaluate(() =>
    performance
      .getEntriesByType("resource")
      .filter(({ name }) => name.includes("/check_in_"))
      .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).decodedBodySize / 1000, 0),
  );
  await ready.tap();
  const tab = page.getByRole("navigation").getByRole("button", { name: "Check in" });
  await tab.waitFor();
  // The tabs come once the start is over.
  await page.waitForFunction(() =>
    performance.getEntriesByType("resource").some(({ name }) => name.includes("/check_in_tab_page")),
  );
  await page.waitForLoadState("networkidle");
  return [
    { name: "check-in code at the start", value: atStart, unit: "kB", limit: 0 },
    {
      name: "the check-in tab",
      value: await timeTap(tab, "form [role=tabpanel] input", 2),
      unit: "ms",
      limit: 100,
    },
  ];
};

export default checkInTab;
