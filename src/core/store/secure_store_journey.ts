import type { Journey } from "#scripts/journey";

/** Stores and reads a secret of 1 MB while the page should go on answering. */
const secureStore: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "stores", exact: true }).tap();
  const button = page.getByRole("button", { name: "1 MB" });
  await button.tap();
  // Inside the page, since waiting from outside would keep it busy, too.
  const pause = await button.evaluate(async ({ parentElement }) => {
    const outcome = parentElement?.querySelector("output[aria-label=Outcome]") as HTMLElement;
    while (!outcome.textContent) await new Promise((shown) => requestAnimationFrame(shown));
    return Number.parseFloat(outcome.textContent);
  });
  return [{ name: "longest pause with a secret of 1 MB", value: pause, unit: "ms", limit: 50 }];
};

export default secureStore;
