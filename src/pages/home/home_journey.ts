import type { Page } from "playwright-core";
import { comeAsRegular, type Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

export async function signIn(page: Page): Promise<void> {
  await page.getByRole("button", { name: "Sign in or join" }).tap();
  const form = page.frameLocator("iframe").first();
  await form.getByLabel("Password").fill("any");
  await form.getByRole("button", { name: "Continue" }).click();
  await form.getByLabel("One-time code").fill("123456");
  await form.getByRole("button", { name: "Sign in" }).click();
  await page.getByText("Welcome, Ms Imogen").waitFor();
  // The next start keeps the place free that the next flight has taken up by then.
  await page.getByText(/^Next flight in/).waitFor();
  await page.waitForTimeout(500);
}

/** A member starts the app again, and taps a tab while the page is still coming. */
const home: Journey = async ({ page, address }) => {
  await comeAsRegular(page);
  await page.goto(address);
  await page.getByRole("button", { name: "Let's go" }).tap();
  await signIn(page);

  await page.reload({ waitUntil: "commit" });
  const start = await page.evaluate(async () => {
    const frame = () => new Promise((shown) => requestAnimationFrame(shown));
    const whenSeen = async (isSeen: () => unknown) => {
      while (!isSeen()) await frame();
      return performance.now();
    };
    const isGreeted = () =>
      document.body?.textContent.includes("Imogen") &&
      document.querySelector("[data-anchor=quick_menu]") &&
      !document.getElementById("launch_screen");
    const greeted = await whenSeen(isGreeted);
    const scripts = performance.getEntriesByType("resource").filter(({ name }) => name.endsWith(".js"));
    const texts = ["See flights", "Find a flight", "Read more"];
    const whole = await whenSeen(() => texts.every((text) => document.body.textContent.includes(text)));
    let moved = 0;
    new PerformanceObserver((list) => {
      for (const shift of list.getEntries()) moved += (shift as PerformanceEntry & { value: number }).value;
    }).observe({ type: "layout-shift", buffered: true });
    await new Promise((done) => setTimeout(done, 1000));
    // Files that the browser had kept since the first start are listed without a size.
    const sizes = await Promise.all(
      scripts.map(async ({ name }) => (await (await fetch(name)).arrayBuffer()).byteLength),
    );
    return { greeted, scripts: sizes.reduce((sum, size) => sum + size), whole, moved };
  });

  await page.reload({ waitUntil: "commit" });
  await page.getByText("Welcome, Ms Imogen").waitFor();
  const tab = await timeTap(page.getByRole("button", { name: "My trips", exact: true }), "h1", 2);
  return [
    {
      name: "a member greeted, with the shortcuts, after a restart",
      value: start.greeted,
      unit: "ms",
      limit: 850,
    },
    // 5 kB of these are the gallery and the names of files, which people never get.
    { name: "scripts loaded by then", value: start.scripts / 1000, unit: "kB", limit: 455 },
    { name: "the whole home page", value: start.whole, unit: "ms", limit: 2000 },
    { name: "moved meanwhile", value: start.moved * 100, unit: "%", limit: 0.1 },
    { name: "another tab meanwhile", value: tab, unit: "ms", limit: 100 },
  ];
};

export default home;
