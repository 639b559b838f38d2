import type { Journey } from "#scripts/journey";

/** Reads what the gallery measured inside the browser. */
const timings: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByText("timings").tap();
  await page.getByText("Measure").tap();
  const rows = page.locator("tr");
  await rows.first().waitFor();
  return rows.evaluateAll((elements) =>
    elements.map((row) => ({
      name: row.querySelector("th")?.textContent ?? "",
      value: Number(row.dataset.value),
      unit: "ms" as const,
      limit: Number(row.dataset.limit),
    })),
  );
};

export default timings;
