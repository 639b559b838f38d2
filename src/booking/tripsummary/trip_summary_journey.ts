import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Looks at the summary of nine people on four flights, with 60 extras, and insures them. */
const tripSummary: Journey = async ({ page, address }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "cart", exact: true }).tap();
  await page.getByRole("button", { name: "Nine people on four flights" }).tap();
  await page.getByRole("heading", { name: "Your flights" }).waitFor();
  const goBack = page.getByRole("button", { name: /^go back from/ }).last();
  await goBack.tap();
  const opener = page.getByRole("button", { name: "Its trip summary" });
  // Pictures and code come with the first visit.
  await opener.tap();
  await page.getByRole("radiogroup").waitFor();
  await page.waitForTimeout(1000);
  await goBack.tap();
  await opener.waitFor();

  const drawn = await page.evaluateHandle(() => {
    const measure = async () => {
      performance.clearResourceTimings();
      do await new Promise((frame) => requestAnimationFrame(frame));
      while (!document.querySelector("main[data-covered=false] ul"));
      const shownAt = await scheduler.postTask(() => performance.now(), { priority: "user-blocking" });
      const answers = performance
        .getEntriesByType("resource")
        .filter(({ name }) => /\/(orders|pages|static|booking)\//.test(name))
        .map((answer) => (answer as PerformanceResourceTiming).responseEnd);
      return shownAt - Math.max(...answers);
    };
    return { time: measure() };
  });
  const stands = await timeTap(opener, "h1", 1, "Trip summary");
  const content = await drawn.evaluate(({ time }) => time);
  const offer = page.getByRole("radio", { name: /^Premier cover/ });
  const marked = await timeTap(offer, "[data-selected=true]", 1, "Premier cover");
  return [
    { name: "the trip summary opened", value: stands, unit: "ms", limit: 100 },
    { name: "its content after the last answer", value: content, unit: "ms", limit: 100 },
    { name: "a tapped insurance", value: marked, unit: "ms", limit: 50 },
  ];
};

export default tripSummary;
