import type { Journey } from "../../../scripts/journey";

/** Stores and reads a secret of 1 MB while the page should go on answering. */
const secureStore: Journey = async ({ page, address }) => {
  await page.goto(address);
  await page.getByText("Gallery").tap();
  await page.getByRole("button", { name: "stores", exact: true }).tap();
  await page.getByRole("button", { name: "1 MB" }).tap();
  const pause = await page.getByLabel("Outcome").filter({ hasText: "ms" }).textContent();
  return [
    {
      name: "longest pause with a secret of 1 MB",
      value: Number.parseFloat(pause ?? ""),
      unit: "ms",
      limit: 50,
    },
  ];
};

export default secureStore;
