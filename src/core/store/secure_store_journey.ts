import type { Journey } from "#scripts/journey";

/** Stores and reads a secret of 1 MB while the page should go on answering. */
const secureStore: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "stores", exact: true }).tap();
  // Inside the page, since waiting from outside would keep it busy, too.
  const pause = await page.getByRole("button", { name: "1 MB" }).evaluate(async (button: HTMLElement) => {
    const outcome = button.parentElement?.querySelector("output[aria-label=Outcome]") as HTMLElement;
    button.click();
    while (!outcome.textContent) await new Promise((shown) => requestAnimationFrame(shown));
    return Number.parseFloat(outcome.textContent);
  });
  return [{ name: "longest pause with a secret of 1 MB", value: pause, unit: "ms", limit: 50 }];
};

export default secureStore;
