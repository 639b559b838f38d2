import type { Journey } from "#scripts/journey";
import { timeTap } from "#scripts/time_tap";

/** Reads all about an order of nine people on four flights, with 60 extras. */
const priceDetails: Journey = async ({ page, address }) => {
  await page.goto(`${address}#gallery`);
  await page.getByRole("button", { name: "price details", exact: true }).tap();
  await page.getByRole("button", { name: "Nine people on four flights" }).tap();
  const tab = (name: string) => page.getByRole("tab", { name });
  const close = async () => {
    await page.getByRole("button", { name: "close Trip details" }).tap();
    await page.locator("[role=tabpanel]").first().waitFor({ state: "detached" });
  };
  // The answers have to come the first time.
  for (const [name, content] of [
    ["Baggage", "1 piece"],
    ["Conditions", "Economy Flex"],
  ] as const) {
    await tab(name).tap();
    await page.locator("[role=tabpanel]", { hasText: content }).first().waitFor();
  }
  await close();
  const open = (awaited: string) => timeTap(page.getByRole("button", { name: "On their page" }), awaited);
  const stands = await open("[role=tab]");
  await close();
  const drawn = await open("[role=tabpanel] button[aria-expanded]");
  const baggage = await timeTap(tab("Baggage"), "[role=tabpanel] h3");
  const conditions = await timeTap(tab("Conditions"), "[role=tabpanel] button[aria-pressed=true]");
  const refund = page.getByRole("button", { name: "Refund", exact: true }).last();
  const category = await timeTap(refund, "[role=tabpanel] button[aria-pressed=true]", 1, "Refund");
  return [
    { name: "the price details opened", value: stands, unit: "ms", limit: 100 },
    { name: "the price of 60 extras drawn", value: drawn, unit: "ms", limit: 200 },
    { name: "the baggage of nine people shown", value: baggage, unit: "ms", limit: 100 },
    { name: "the conditions of four flights shown", value: conditions, unit: "ms", limit: 100 },
    { name: "another category of conditions", value: category, unit: "ms", limit: 100 },
  ];
};

export default priceDetails;
